import { useIsFocused } from '@react-navigation/native';
import { ScrollView, StyleSheet, View } from 'react-native';

import { DATE_FORMATS, formatDate } from '@/core/values/dates';
import {
  selectUpcomingOrders,
  setPickupCodesModalVisibility,
} from '@/dashboard/data/orders/upcomingOrdersSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { LocationOrdersHeader } from '../LocationOrdersHeader';
import { formatMealTime } from '../OrderTime';
import { OrderItem } from './OrderItem';

/** The boxes of one order, each with the name and the code on its label. */
export function PickupCodesModal() {
  const dispatch = useV3Dispatch();
  const isFocused = useIsFocused();
  const {
    isPickupCodesModalVisible,
    orderDetailsForPickupCodesModal: order,
    pickupCodesBoxInfo,
  } = useV3Selector(selectUpcomingOrders);
  return (
    <BottomDrawer
      height="60%"
      isVisible={isPickupCodesModalVisible && isFocused}
      onClose={() => dispatch(setPickupCodesModalVisibility(false))}
      title="Pickup Codes"
    >
      {order && (
        <ScrollView
          bounces={false}
          contentContainerStyle={styles.content}
          showsVerticalScrollIndicator={false}
        >
          <Text style={styles.day}>{formatDate(order.orderDate, DATE_FORMATS.ddddMMDD)}</Text>
          <LocationOrdersHeader
            locationName={order.locationName}
            mealType={order.mealType}
            time={formatMealTime(order.mealTime, order.timezone)}
          />
          <View style={styles.card}>
            <OrderItem isInDrawer order={order} />
          </View>
          {pickupCodesBoxInfo.map(({ boxName, pickupCode }, index) => (
            <View accessible key={index} style={[styles.box, index > 0 && styles.separator]}>
              <View style={styles.label}>
                <Text style={styles.number}>{`BOX ${index + 1}`}</Text>
                <Text style={textStyles.heading}>{boxName}</Text>
              </View>
              <View style={styles.pill}>
                <Text style={styles.code}>{pickupCode}</Text>
              </View>
            </View>
          ))}
        </ScrollView>
      )}
    </BottomDrawer>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: 24 },
  day: { ...textStyles.heading, paddingBottom: 4, paddingHorizontal: 16, paddingTop: 16 },
  card: { paddingVertical: 12 },
  box: {
    alignItems: 'center',
    columnGap: 12,
    flexDirection: 'row',
    marginHorizontal: 16,
    paddingVertical: 12,
  },
  separator: { borderTopColor: colors.secondary.s200, borderTopWidth: 1 },
  label: { flex: 1, rowGap: 2 },
  number: { ...textStyles.captionStrong, color: colors.secondary.s600, letterSpacing: 0.5 },
  pill: { backgroundColor: colors.secondary.s900, borderRadius: 18, minWidth: 76, paddingHorizontal: 16 },
  code: { ...textStyles.subtitle, color: colors.secondary.s0, lineHeight: 36, textAlign: 'center' },
});
