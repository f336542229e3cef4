import { StyleSheet } from 'react-native';

import { USER_TRANSACTION_STATUS, USER_TRANSACTION_STATUS_TEXT } from '@/core/enums';
import type { UserTransaction } from '@/dashboard/data/orders/invoicesRecords';
import { centsToDollarsDisplay } from '@/ui/money';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/theme';
import { tableStyles } from '../table/tableStyles';
import { TransactionRow, TransactionRowCell } from '../table/TransactionRow';
import { ColumnHeader, TableHeader } from '../table/TransactionTable';
import { formatChargeDate } from './invoiceTexts';

export const TransactionTableHeader = () => (
  <TableHeader>
    <ColumnHeader columnName="INVOICE ID" style={styles.id} />
    <ColumnHeader columnName="CHARGE DATE" style={styles.date} />
    <ColumnHeader columnName="TOTAL CHARGE" style={styles.total} />
    <ColumnHeader columnName="STATUS" style={styles.status} />
  </TableHeader>
);

interface TransactionProps {
  isLastRow: boolean;
  onOpen: (transaction: UserTransaction) => void;
  transaction: UserTransaction;
}

export function Transaction({ isLastRow, onOpen, transaction }: TransactionProps) {
  const { amount, chargeDate, status, transactionId } = transaction;
  return (
    <TransactionRow isLastRow={isLastRow} onClick={() => onOpen(transaction)}>
      <TransactionRowCell style={styles.id}>
        <Text accessibilityLabel={`Invoice ${transactionId}`} style={tableStyles.strong}>
          {transactionId}
        </Text>
      </TransactionRowCell>
      <TransactionRowCell style={styles.date}>
        <Text style={tableStyles.plain}>{formatChargeDate(chargeDate)}</Text>
      </TransactionRowCell>
      <TransactionRowCell style={styles.total}>
        <Text style={tableStyles.strong}>{centsToDollarsDisplay(amount)}</Text>
      </TransactionRowCell>
      <TransactionRowCell style={styles.status}>
        <Text style={[tableStyles.plain, status === USER_TRANSACTION_STATUS.failed && styles.failed]}>
          {USER_TRANSACTION_STATUS_TEXT[status]}
        </Text>
      </TransactionRowCell>
    </TransactionRow>
  );
}

const styles = StyleSheet.create({
  id: { width: '25%' },
  date: { width: '30%' },
  total: { width: '30%' },
  // "Pending" needs more than its share on a phone; the other columns give way.
  status: { minWidth: 58, width: '15%' },
  failed: { color: colors.primary.p700 },
});
