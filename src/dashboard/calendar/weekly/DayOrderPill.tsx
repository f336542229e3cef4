import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';

import { getPluralText } from '@/core/values/texts';
import { selectWeeklyOrderTotal } from '@/dashboard/data/calendar/weeklyViewCalendarSelectors';
import { selectUserCompanyInfoAssignedLocations } from '@/dashboard/state/user/userSelectors';
import { useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { DailyOrderModal } from './DailyOrderModal';
import { selectDateWiseOrders } from './dayOrders';

/** After a failure the orders are unknown, and "0 Orders" could lead somebody to order twice. */
const selectIsShown = (state: V3State) =>
  selectWeeklyOrderTotal(state).error === null &&
  selectUserCompanyInfoAssignedLocations(state).some(({ isPantrioLocation }) => isPantrioLocation);

/** The number of the day's ordered dishes. A press lists where to pick them up. */
export function DayOrderPill({ day }: { day: string }) {
  const [isOpen, setIsOpen] = useState(false);
  const isShown = useV3Selector(selectIsShown);
  const isLoading = useV3Selector((state) => selectWeeklyOrderTotal(state).isLoading);
  const summary = useV3Selector((state) => selectDateWiseOrders(state)[day]);
  const isListOpen = isOpen && summary !== undefined;
  // Keep an open list while a failed load is repeated: the user may be reading it.
  if (!isShown && !isListOpen) return null;
  const count = summary?.ordersCount ?? 0;
  return (
    <>
      <Pressable
        accessibilityRole="button"
        hitSlop={7}
        onPress={() => setIsOpen(count > 0)}
        style={styles.pill}
      >
        <View style={[styles.badge, count > 0 && styles.darkBadge]}>
          {isLoading ? (
            <ActivityIndicator
              accessibilityLabel="Loading"
              color={colors.secondary.s500}
              style={styles.spinner}
            />
          ) : (
            <Text style={[styles.count, count > 0 && styles.countOnDark]}>{count}</Text>
          )}
        </View>
        <Text style={textStyles.caption}>{getPluralText(count, 'Orders', 'Order ')}</Text>
      </Pressable>
      <DailyOrderModal isVisible={isListOpen} onClose={() => setIsOpen(false)} orders={summary?.orders} />
    </>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    borderColor: colors.secondary.s300,
    borderRadius: 15,
    borderWidth: 1.1,
    columnGap: 5,
    flexDirection: 'row',
    height: 30,
    paddingLeft: 3,
    width: 76,
  },
  badge: {
    alignItems: 'center',
    backgroundColor: colors.background.b100,
    borderRadius: 11,
    height: 22,
    justifyContent: 'center',
    width: 22,
  },
  darkBadge: { backgroundColor: colors.secondary.s900 },
  spinner: { transform: [{ scale: 0.65 }] },
  count: { ...textStyles.captionStrong, color: colors.secondary.s600 },
  countOnDark: { color: colors.secondary.s0 },
});
