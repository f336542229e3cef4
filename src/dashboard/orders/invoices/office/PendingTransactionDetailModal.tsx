import { FlatList, StyleSheet, View } from 'react-native';

import { DATE_FORMATS, formatDateWithTimezone } from '@/core/values/dates';
import { closePendingTransactionModal } from '@/dashboard/data/orders/invoicesOperations';
import type { PendingTransactionMeal } from '@/dashboard/data/orders/invoicesRecords';
import { selectOfficeTransactionsState } from '@/dashboard/data/orders/invoicesSelectors';
import { selectHeaderSelectedLocationId } from '@/dashboard/state/user/headerSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { useGotoMealDetailsPage } from '../../useGotoMealDetailsPage';
import { InfoBox } from '../table/InfoBox';
import { TableEmptyMessage } from '../table/TransactionTable';
import { OfficeTransactionDetailRow, UserOrderHeadings } from './OfficeTransactionDetailRow';

/** Who has ordered what for a meal in progress. */
export function PendingTransactionDetailModal() {
  const dispatch = useV3Dispatch();
  const gotoMealDetailsPage = useGotoMealDetailsPage();
  const { meal, visible } = useV3Selector(
    (state) => selectOfficeTransactionsState(state).pendingTransactionDetailModal,
  );
  const locationId = useV3Selector(selectHeaderSelectedLocationId);
  const close = () => dispatch(closePendingTransactionModal());
  const viewOrder = ({ mealType, time, timezone }: PendingTransactionMeal) => {
    close();
    if (locationId !== undefined) gotoMealDetailsPage({ locationId, mealTime: time, mealType, timezone });
  };
  const orders = meal?.userOrders ?? [];
  return (
    <BottomDrawer isVisible={visible} onClose={close} title="Orders Details">
      {meal && (
        <FlatList
          contentContainerStyle={styles.list}
          data={orders}
          ListHeaderComponent={
            <OfficeTransactionDetailsHeaderComponent meal={meal} onViewOrder={() => viewOrder(meal)} />
          }
          renderItem={({ index, item }) => (
            <OfficeTransactionDetailRow isLastRow={index === orders.length - 1} order={item} />
          )}
          showsVerticalScrollIndicator={false}
        />
      )}
    </BottomDrawer>
  );
}

interface HeaderProps {
  meal: PendingTransactionMeal;
  onViewOrder: () => void;
}

function OfficeTransactionDetailsHeaderComponent({ meal, onViewOrder }: HeaderProps) {
  const date = formatDateWithTimezone({
    date: meal.time,
    format: DATE_FORMATS.MMDDYY,
    timezoneValue: meal.timezone,
  });
  return (
    <>
      <View style={styles.facts}>
        <InfoBox label="DATE" value={date} width="24%" />
        <InfoBox label="MEAL ID" value={meal.id} width="24%" />
        <InfoBox label="MEAL TYPE" value={meal.mealType} width="24%" />
        <InfoBox label="CP NAME" value={meal.vendor} width="24%" />
      </View>
      <OvButton
        height={40}
        label="View Order"
        onClick={onViewOrder}
        style={styles.button}
        variant={BUTTON_TYPES.primary}
      />
      {meal.numItemsOrdered > 0 ? (
        <UserOrderHeadings />
      ) : (
        <TableEmptyMessage message="No user orders for this meal." />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: 40, paddingHorizontal: 10, paddingTop: 15 },
  facts: { flexDirection: 'row', justifyContent: 'space-between' },
  button: { marginVertical: 15 },
});
