import { ScrollView, StyleSheet } from 'react-native';

import { closeOrderSummaryModal, selectOrderSummary } from '@/dashboard/data/orders/orderSummarySlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { OrderSummary } from './OrderSummary';
import { OrderSummaryFailure, OrderSummaryLoading } from './OrderSummaryStates';
import { selectSelectedDateOrderSummary } from './orderTotals';

/** The summary of one day, over the Orders tab. */
export function OrderSummaryModal() {
  const dispatch = useV3Dispatch();
  const { isLoadingOrderSummary, isModalVisible, selectedDate } = useV3Selector(selectOrderSummary);
  // Read here and not in the drawer, so that the drawer isn't empty while it closes.
  const summary = useV3Selector(selectSelectedDateOrderSummary);
  const isFailed = !isLoadingOrderSummary && selectedDate === null;
  return (
    <BottomDrawer
      isVisible={isModalVisible}
      label="Order summary"
      onClose={() => dispatch(closeOrderSummaryModal())}
    >
      {isLoadingOrderSummary && <OrderSummaryLoading />}
      {isFailed && <OrderSummaryFailure />}
      {!isLoadingOrderSummary && (
        <ScrollView contentContainerStyle={styles.summary} showsVerticalScrollIndicator={false}>
          <OrderSummary {...summary} />
        </ScrollView>
      )}
    </BottomDrawer>
  );
}

const styles = StyleSheet.create({
  summary: { paddingBottom: 32, paddingTop: 8 },
});
