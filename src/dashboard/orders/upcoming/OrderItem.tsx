import { LockSimpleIcon } from 'phosphor-react-native/src/icons/LockSimple';
import { StyleSheet, View } from 'react-native';

import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import type { UpcomingOrder } from '@/dashboard/data/orders/ordersFormatters';
import { setPickupCodesModalVisibility } from '@/dashboard/data/orders/upcomingOrdersSlice';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import { optimizeCloudinaryHref } from '@/dashboard/state/dishImages';
import { useV3Dispatch } from '@/dashboard/state/v3State';
import { Image } from '@/ui/pictures/CachedImage';
import { Card } from '@/ui/surfaces/Card';
import { Text } from '@/ui/Text';
import { colors, fontFamilies, shadows, textStyles } from '@/ui/theme/theme';
import { formatMealTime, OrderTime } from '../OrderTime';
import { useGotoMealDetailsPage } from '../useGotoMealDetailsPage';
import { PickupCodesButton } from './PickupCodesButton';

interface OrderItemProps {
  /** The drawer of pickup codes shows the time and the codes by itself. */
  isInDrawer?: boolean;
  order: UpcomingOrder;
}

/** One ordered dish. It leads to its meal's details. */
export function OrderItem({ isInDrawer = false, order }: OrderItemProps) {
  const dispatch = useV3Dispatch();
  const track = useTrackAnalytics();
  const gotoMealDetailsPage = useGotoMealDetailsPage();
  const { cpName, imageUrl, isMealLocked, itemCategory, itemName, itemWeight, quantity } = order;
  const hasCodesButton = !isInDrawer && order.pickupCodes.length > 0;

  const open = () => {
    void track(V3_TRACKING_EVENTS.orders.ordersUpcomingItemClick);
    if (isInDrawer) dispatch(setPickupCodesModalVisibility(false));
    gotoMealDetailsPage(order);
  };

  return (
    <View>
      <Card borderRadius={16} height={80} onClick={open} style={styles.card}>
        <Image
          isOptimized
          priority="high"
          source={{ uri: optimizeCloudinaryHref(imageUrl, { crop: 'scale', width: 240 }) }}
          style={styles.picture}
        />
        <View style={styles.details}>
          <View style={styles.facts}>
            {!isInDrawer && <OrderTime time={formatMealTime(order.mealTime, order.timezone)} />}
            <Text numberOfLines={1} style={styles.weight}>
              <Text style={styles.category}>{itemCategory?.toUpperCase()}</Text>
              {itemWeight ? ` ${itemWeight}oz` : ''}
            </Text>
          </View>
          <Text numberOfLines={1} style={styles.name}>
            <Text style={styles.quantity}>{`${quantity}x`}</Text> {itemName}
          </Text>
          <Text numberOfLines={1} style={[styles.partner, hasCodesButton && styles.besideButton]}>
            {cpName}
          </Text>
        </View>
        {isMealLocked && (
          <View accessibilityLabel="Locked" accessibilityRole="image" collapsable={false} style={styles.lock}>
            <LockSimpleIcon color={colors.secondary.s900} size={18} weight="fill" />
          </View>
        )}
      </Card>
      {/* On the card but not in it: screen readers don't find a button inside another. */}
      {hasCodesButton && <PickupCodesButton order={order} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    borderWidth: 0,
    columnGap: 10,
    flexDirection: 'row',
    paddingLeft: 5,
    paddingRight: 12,
    ...shadows.rest,
  },
  picture: { borderRadius: 12, height: 70, width: 70 },
  lock: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderRadius: 13,
    height: 25,
    justifyContent: 'center',
    left: 1,
    position: 'absolute',
    top: 1,
    width: 25,
    ...shadows.touch,
  },
  details: { flex: 1 },
  facts: { alignItems: 'center', columnGap: 14, flexDirection: 'row' },
  weight: { ...textStyles.captionLabel, color: colors.secondary.s700, flexShrink: 1, lineHeight: 18 },
  category: { ...textStyles.bold, letterSpacing: 0.3 },
  name: { ...textStyles.strong, lineHeight: 22 },
  quantity: { fontFamily: fontFamilies.MetricBoldItalic },
  partner: { color: colors.secondary.s700, lineHeight: 24 },
  besideButton: { marginRight: 76 },
});
