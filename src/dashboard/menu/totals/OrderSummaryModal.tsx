import { ScrollView, StyleSheet, View } from 'react-native';

import { closeOrderSummaryModal, selectOrderSummary } from '@/dashboard/data/orders/orderSummarySlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { OrderSummary } from './OrderSummary';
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
      {isLoadingOrderSummary && (
        <View style={styles.loading}>
          <Loading size="small" />
        </View>
      )}
      {isFailed && <Text style={styles.failure}>The summary of your orders could not be loaded.</Text>}
      {!isLoadingOrderSummary && (
        <ScrollView contentContainerStyle={styles.summary} showsVerticalScrollIndicator={false}>
          <OrderSummary {...summary} />
        </ScrollView>
      )}
    </BottomDrawer>
  );
}

const styles = StyleSheet.create({
  loading: { height: 120 },
  failure: {
    ...textStyles.paragraph,
    alignSelf: 'center',
    color: colors.secondary.s700,
    maxWidth: 220,
    paddingTop: 48,
    textAlign: 'center',
  },
  summary: { paddingBottom: 32, paddingTop: 8 },
});
