import { StyleSheet } from 'react-native';

import type { PendingTransactionMeal } from '@/dashboard/data/orders/invoicesRecords';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { tableStyles } from '../table/tableStyles';
import { TransactionRow, TransactionRowCell } from '../table/TransactionRow';
import { ColumnHeader, TableHeader } from '../table/TransactionTable';

type EmployeeOrder = NonNullable<PendingTransactionMeal['userOrders']>[number];

export const UserOrderHeadings = () => (
  <TableHeader>
    <ColumnHeader columnName="NAME" style={styles.name} />
    <ColumnHeader columnHeaderTextStyle={tableStyles.centred} columnName="QTY" style={styles.quantity} />
    <ColumnHeader columnName="ORDERED ITEMS" style={styles.items} />
  </TableHeader>
);

/** What one employee has ordered. */
export function OfficeTransactionDetailRow({
  isLastRow,
  order,
}: {
  isLastRow: boolean;
  order: EmployeeOrder;
}) {
  return (
    <TransactionRow isLastRow={isLastRow}>
      <TransactionRowCell style={styles.name}>
        <Text numberOfLines={2} style={tableStyles.strong}>
          {order.userName}
        </Text>
        <Text numberOfLines={1} style={styles.email}>
          {order.userEmail}
        </Text>
      </TransactionRowCell>
      <TransactionRowCell style={styles.quantity}>
        <Text
          accessibilityLabel={`Items: ${order.numItemsOrdered}`}
          style={[tableStyles.plain, tableStyles.centred]}
        >
          {order.numItemsOrdered}
        </Text>
      </TransactionRowCell>
      <TransactionRowCell style={styles.items}>
        {order.itemsOrdered.map((item, index) => (
          <OrderedItemRow item={item} key={index} />
        ))}
      </TransactionRowCell>
    </TransactionRow>
  );
}

const OrderedItemRow = ({ item }: { item: EmployeeOrder['itemsOrdered'][number] }) => (
  <Text numberOfLines={2} style={tableStyles.plain}>
    <Text style={textStyles.strong}>{item.quantity}x</Text> {item.name}
  </Text>
);

const styles = StyleSheet.create({
  name: { width: '30%' },
  quantity: { width: '15%' },
  items: { width: '55%' },
  email: { color: colors.secondary.s600, fontSize: fontSizes.xsmallMid },
});
