/** For administrators: who has ordered in one of the office's meals. Works before and after the meal is billed. */

import { FlatList, StyleSheet, View } from 'react-native';

import { navigate } from '@/core/navigation/navigation';
import { DATE_FORMATS } from '@/core/values/dates';
import { cents_to_dollars_display } from '@/core/values/money';
import type { BilledOrder, EmployeeOrder, TransactionMeal } from '@/dashboard/data/orders/invoicesRecords';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { selectIsPantrioAdmin } from '../state/app/user';
import {
  openOfficeTransactionsTransactionDetailModal,
  openPendingTransactionModal,
} from '../state/payments/paymentHistoryOperations';
import { selectOfficeTransactionsState } from '../state/payments/paymentHistorySlice';
import { useLegacySelector } from '../state/store';
import { PillButton } from '../widgets/buttons/PillButton';
import { type Column, TableHeadings, TableRow, tableStyles } from '../widgets/table';
import { DetailHead, detailStyles, MissingDetail, useOpenedTransaction } from './detailParts';
import { itemText, mealDateText } from './paymentTexts';

/**
 * Typed for the plain order, so that the billed and the pending table can share it. Name and email
 * are each held to one line, so a long one is cut instead of making its row taller.
 */
const NAME: Column<EmployeeOrder> = {
  title: 'Employee Name',
  flex: 2,
  cell: ({ isGuest, userEmail, userName }) => (
    <>
      <Text numberOfLines={1} style={textStyles.label}>
        {isGuest && <Text style={textStyles.captionStrong}>[GUEST] </Text>}
        {userName}
      </Text>
      <Text numberOfLines={1} style={styles.email}>
        {userEmail}
      </Text>
    </>
  ),
};

/**
 * Shared by both tables as well. The number also picks the noun: 1 gives "1 Item" and 3 gives "3
 * Items".
 */
const QUANTITY: Column<EmployeeOrder> = {
  title: 'Itm Qty',
  align: 'right',
  flex: 0.95,
  cell: ({ numItemsOrdered }) => `${numItemsOrdered} ${itemText(numItemsOrdered)}`,
};

const BILLED_COLUMNS: Column<BilledOrder>[] = [
  NAME,
  { title: 'Total', align: 'center', cell: ({ userTotal }) => cents_to_dollars_display(userTotal) },
  {
    title: 'Subsidized Amount',
    align: 'center',
    flex: 1.2,
    cell: ({ subsidizedAmount }) => cents_to_dollars_display(subsidizedAmount),
  },
  QUANTITY,
];

/**
 * Leaves out the two money columns, because they read fields of a billed order. The spread copies
 * NAME with a flex of 4 and leaves the shared object as it is for the billed table.
 */
const PENDING_COLUMNS = [{ ...NAME, flex: 4 }, QUANTITY];

export function OfficeTransactionDetails() {
  // Dispatches the opening of the transaction and returns the route's id. The result arrives
  // through the store, which the selectors below read.
  const transactionId = useOpenedTransaction(openOfficeTransactionsTransactionDetailModal);
  const isAdmin = useLegacySelector(selectIsPantrioAdmin);
  const detail = useLegacySelector(
    (state) => selectOfficeTransactionsState(state).pastTransactionDetailModal,
  );
  const { hasFailed, transaction } = detail;
  // The opening runs in an effect, after the first render, so the store can still hold the meal
  // opened before. With 7 in the store and 9 in the route, nothing is drawn until the ids agree,
  // and meal 7 never shows on the page of meal 9. This return has to stay below the hooks, which
  // React must call in the same order on each render.
  if (!isAdmin || detail.transactionId !== transactionId) return null;
  if (!transaction) return <MissingDetail hasFailed={hasFailed} />;
  return <MealOrders columns={BILLED_COLUMNS} meal={transaction.meal} orders={transaction.userOrders} />;
}

export function PendingTransactionDetails() {
  // The route's parameter is named transactionId, but the list of pending meals fills it with the
  // meal's id, as there is no billed transaction yet.
  const mealId = useOpenedTransaction(openPendingTransactionModal);
  const isAdmin = useLegacySelector(selectIsPantrioAdmin);
  const office = useLegacySelector(selectOfficeTransactionsState);
  const { meal: openedMeal, mealId: openedId } = office.pendingTransactionDetailModal;
  if (!isAdmin || openedId !== mealId) return null;
  // If the page opens before the list has loaded, it waits for the list.
  const meal = openedMeal ?? office.pendingTransactions.find(({ id }) => id === mealId);
  // The meal is neither opened nor in the list. While the list is loading it may still turn up, so
  // a spinner is shown. Once the list is no longer busy, its absence counts as a failure.
  if (!meal) return <MissingDetail hasFailed={!office.pendingTransactionBusy} />;
  // The number of items decides between orders and notice. With 0 items the notice appears above
  // an empty list. The fallback to an empty array is needed because userOrders is optional.
  const hasOrders = meal.numItemsOrdered > 0;
  return (
    <MealOrders
      columns={PENDING_COLUMNS}
      meal={meal}
      notice={hasOrders ? undefined : 'No user orders for this meal.'}
      orders={(hasOrders && meal.userOrders) || []}
    />
  );
}

/**
 * Order ties the columns to the rows, so TypeScript checks that the cells read fields which the
 * given orders have.
 */
interface MealOrdersProps<Order> {
  columns: Column<Order>[];
  meal: TransactionMeal;
  orders: Order[];
  /** Shown instead of the orders. */
  notice?: string;
}

function MealOrders<Order>({ columns, meal, notice, orders }: MealOrdersProps<Order>) {
  // Title and column headings are the list's header, so they scroll away with the orders. The
  // button is outside the list and stays in place below it.
  return (
    <View style={detailStyles.page}>
      <FlatList
        data={orders}
        ListFooterComponent={notice ? <Text style={[tableStyles.empty, styles.notice]}>{notice}</Text> : null}
        ListHeaderComponent={
          <>
            <DetailHead
              date={{ label: 'Order Date', value: mealDateText(meal, DATE_FORMATS.MMDDYY) }}
              subject={{ label: `${meal.mealType} • Meal ID: ${meal.id}`, value: meal.vendor }}
            />
            <TableHeadings columns={columns} />
          </>
        }
        renderItem={({ item }) => <TableRow columns={columns} isBand row={item} />}
        showsVerticalScrollIndicator={false}
        tabIndex={0}
      />
      <PillButton
        isOutlined
        label="View Order"
        onPress={() => navigate('PantrioMealDetails', { mealId: meal.id })}
        style={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  email: { color: colors.medium_slate, fontSize: 11 },
  notice: { marginTop: 48 },
  button: { borderColor: colors.brand_base, marginVertical: 12 },
});
