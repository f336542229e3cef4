import { StyleSheet } from 'react-native';

import type { PendingTransactionMeal } from '@/dashboard/data/orders/invoicesRecords';
import { Text } from '@/ui/Text';
import { tableStyles } from '../table/tableStyles';
import { TransactionRow, TransactionRowCell } from '../table/TransactionRow';
import { ColumnHeader } from '../table/TransactionTable';
import { MealCells, OfficeTable, type OfficeTableState } from './OfficeTable';

interface PendingTransactionsProps extends OfficeTableState {
  meals: PendingTransactionMeal[];
  onOpen: (meal: PendingTransactionMeal) => void;
}

export function PendingTransactions({ meals, onOpen, ...table }: PendingTransactionsProps) {
  return (
    <OfficeTable
      {...table}
      emptyMessage="No future meals currently scheduled."
      headings={
        <>
          <ColumnHeader
            columnHeaderTextStyle={tableStyles.centred}
            columnName="#EMP"
            style={styles.employees}
          />
          <ColumnHeader
            columnHeaderTextStyle={tableStyles.centred}
            columnName="#ITEMS"
            style={styles.items}
          />
        </>
      }
      rows={meals.map((meal, index) => (
        <PendingTransactionRow
          isLastRow={index === meals.length - 1}
          key={meal.id}
          meal={meal}
          onOpen={onOpen}
        />
      ))}
      title="Meals in Progress"
    />
  );
}

interface PendingTransactionRowProps extends Pick<PendingTransactionsProps, 'onOpen'> {
  isLastRow: boolean;
  meal: PendingTransactionMeal;
}

function PendingTransactionRow({ isLastRow, meal, onOpen }: PendingTransactionRowProps) {
  const employees = meal.userOrders?.length ?? 0;
  return (
    <TransactionRow isLastRow={isLastRow} onClick={() => onOpen(meal)}>
      <MealCells date={meal.time} meal={meal} />
      <TransactionRowCell style={styles.employees}>
        <Text accessibilityLabel={`Employees: ${employees}`} style={[tableStyles.plain, tableStyles.centred]}>
          {employees}
        </Text>
      </TransactionRowCell>
      <TransactionRowCell style={styles.items}>
        <Text
          accessibilityLabel={`Items: ${meal.numItemsOrdered}`}
          style={[tableStyles.plain, tableStyles.centred]}
        >
          {meal.numItemsOrdered}
        </Text>
      </TransactionRowCell>
    </TransactionRow>
  );
}

const styles = StyleSheet.create({ employees: { width: '13%' }, items: { width: '15%' } });
