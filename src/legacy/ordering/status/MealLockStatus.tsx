import { ClockIcon } from 'phosphor-react-native/src/icons/Clock';
import { LockSimpleIcon } from 'phosphor-react-native/src/icons/LockSimple';
import { StyleSheet, View } from 'react-native';

import { type DateInput, timeZoneAwareTime } from '@/core/values/dates';
import type { MealOrderingState } from '@/dashboard/state/rules/mealLocks';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { OrderCountdown, type OrderCountdownVariant } from './OrderCountdown';

interface MealLockStatusProps {
  meal: MealOrderingState;
  isDelivered?: boolean;
  isLocked?: boolean;
  isOpenForOrders?: boolean;
  isOpenForLastMinOrders?: boolean;
  isSample?: boolean;
  locksSoon?: boolean;
  lockTime?: DateInput | null;
  lastMinuteEndTime?: DateInput | null;
  timezone: string;
  orderCountDownVariant: OrderCountdownVariant;
  /** The banner about the location's capacity is shown instead. */
  showLocationOrderLimitsBanner?: boolean;
}

function getStripColor({
  isSample,
  locksSoon,
  isLocked,
  isOpenForLastMinOrders,
}: MealLockStatusProps): string {
  if (isSample) return '#eae9ff';
  if (locksSoon) return '#ffb878';
  if (isLocked) return '#ffed9c';
  return isOpenForLastMinOrders ? '#ffbfbf' : '#dbf1c1';
}

/** Shown below a meal's picture: the time until the deadline, or the reason why the meal can't be ordered. */
export function MealLockStatus(status: MealLockStatusProps) {
  const { isDelivered, isLocked, isOpenForLastMinOrders, isOpenForOrders, isSample } = status;
  if ((isDelivered && !isOpenForLastMinOrders) || status.showLocationOrderLimitsBanner) return null;
  if (isOpenForOrders && !isSample) {
    return (
      <View style={styles.countdown}>
        <OrderCountdown meal={status.meal} variant={status.orderCountDownVariant} />
      </View>
    );
  }
  const Icon = isLocked || isSample ? LockSimpleIcon : ClockIcon;
  return (
    <View style={[styles.strip, { backgroundColor: getStripColor(status) }]}>
      <Icon color={colors.dark_charcoal} size={16} />
      <StripText {...status} />
    </View>
  );
}

function StripText({
  isLocked,
  isOpenForLastMinOrders,
  isSample,
  lastMinuteEndTime,
  lockTime,
  timezone,
}: MealLockStatusProps) {
  if (isSample) return <Text style={styles.text}>Orders cannot be placed for sample meals</Text>;
  if (isLocked) return <Text style={styles.text}>No more orders can be placed</Text>;
  const deadline = timeZoneAwareTime({
    time: isOpenForLastMinOrders ? lastMinuteEndTime : lockTime,
    timezone,
  });
  return (
    <Text style={styles.text}>
      Ordering ends on <Text style={textStyles.bold}>{deadline.format('ddd, M/D [at] h:mm A')}</Text>
    </Text>
  );
}

const styles = StyleSheet.create({
  countdown: { marginHorizontal: 7, marginTop: -10 },
  strip: {
    alignItems: 'center',
    columnGap: 6,
    flexDirection: 'row',
    justifyContent: 'center',
    minHeight: 36,
    paddingHorizontal: 12,
    paddingVertical: 6,
  },
  text: { flexShrink: 1, fontSize: 13 },
});
