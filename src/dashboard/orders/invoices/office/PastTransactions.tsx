import { StyleSheet } from 'react-native';

import type { LocationTransaction } from '@/dashboard/data/orders/invoicesRecords';
import { centsToDollarsDisplay } from '@/ui/money';
import { Text } from '@/ui/Text';
import { tableStyles } from '../table/tableStyles';
import { TransactionRow, TransactionRowCell } from '../table/TransactionRow';
import { ColumnHeader } from '../table/TransactionTable';
import { MealCells, OfficeTable, type OfficeTableState } from './OfficeTable';

interface PastTransactionsProps extends OfficeTableState {
  transactions: LocationTransaction[];
}

export function PastTransactions({ transactions, ...table }: PastTransactionsProps) {
  return (
    <OfficeTable
      {...table}
      emptyMessage="This location has no transactions for this month."
      headings={
        <ColumnHeader columnHeaderTextStyle={tableStyles.right} columnName="SUBSIDY" style={styles.subsidy} />
      }
      rows={transactions.map((transaction, index) => (
        <PastTransactionRow
          isLastRow={index === transactions.length - 1}
          key={transaction.transactionId}
          transaction={transaction}
        />
      ))}
      title="Past Meals"
    />
  );
}

interface PastTransactionRowProps {
  isLastRow: boolean;
  transaction: LocationTransaction;
}

function PastTransactionRow({
  isLastRow,
  transaction: { amount, meal, transactionDate },
}: PastTransactionRowProps) {
  return (
    <TransactionRow isLastRow={isLastRow}>
      <MealCells date={transactionDate} meal={meal} />
      <TransactionRowCell style={styles.subsidy}>
        <Text style={[tableStyles.strong, tableStyles.right]}>{centsToDollarsDisplay(amount)}</Text>
      </TransactionRowCell>
    </TransactionRow>
  );
}

const styles = StyleSheet.create({ subsidy: { width: '28%' } });
