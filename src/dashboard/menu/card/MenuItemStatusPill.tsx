import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useDishPage } from '@/dashboard/common/dishPage';
import { DASHBOARD_STATUES, type MenuStatusType } from '@/dashboard/state/constants/calendarConstants';
import type { MenuItem } from '@/dashboard/state/records';
import { getLastMinuteQuantityLeft } from '@/dashboard/state/rules/availability';
import { useV3Selector } from '@/dashboard/state/v3State';
import { colors } from '@/ui/theme/theme';
import { selectUserOrder } from '../ordering/orderingRules';
import { CpLevelMealStatus } from './CpLevelMealStatus';
import { ItemAvailabilityPill } from './ItemAvailabilityPill';
import { DeliveredPill, EndsInPill, ItemsLeftPill, type PillSize, SamplePill } from './itemPills';
import type { MenuItemPillState } from './menuItemRules';
import { useMenuItemPillState } from './useMenuItemPillState';

interface MenuItemStatusPillProps {
  isMealDetails?: boolean;
  isPantrio: boolean;
  item: MenuItem;
  size?: PillSize;
  style?: StyleProp<ViewStyle>;
}

/** The status of the dish: when ordering ends, how much is left, or where the meal is. */
export function MenuItemStatusPill({
  isMealDetails = false,
  isPantrio,
  item,
  size,
  style,
}: MenuItemStatusPillProps) {
  const state = useMenuItemPillState({ isMealDetails, isPantrio, item });
  const pills = getPills({ isMealDetails, isPantrio, item, size, state });
  return (
    pills && (
      <View
        style={[
          styles.backing,
          (isMealDetails || !isPantrio) && styles.atEnd,
          isMealDetails && styles.row,
          style,
        ]}
      >
        {pills}
      </View>
    )
  );
}

const MEAL_STATUS_TYPES: Partial<Record<string, MenuStatusType>> = {
  [DASHBOARD_STATUES.runningLate]: 'runningLate',
  [DASHBOARD_STATUES.inTransit]: 'inTransit',
  [DASHBOARD_STATUES.readyForDelivery]: 'inTransit',
  [DASHBOARD_STATUES.beingPrepped]: 'beingPrepped',
  [DASHBOARD_STATUES.orderPrep]: 'beingPrepped',
};

function getPills({
  isMealDetails = false,
  isPantrio,
  item,
  size,
  state,
}: MenuItemStatusPillProps & { state: MenuItemPillState }): ReactNode {
  if (isPantrio && state.isSample) return <SamplePill size={size} />;
  if (state.isDelivered) return <DeliveredPill size={size} />;
  if (state.showCpLevelStatus) {
    const type = MEAL_STATUS_TYPES[item.dashboardStatus ?? ''];
    return type && <CpLevelMealStatus size={size} type={type} />;
  }
  const { showEndsInPill, showItemAvailabilityPill, showLastMinuteItemsLeftPill } = state;
  if (!showEndsInPill && !showItemAvailabilityPill && !showLastMinuteItemsLeftPill) return null;
  return (
    <>
      {showLastMinuteItemsLeftPill && (
        <LastMinuteItemsLeftPill isMealDetails={isMealDetails} item={item} size={size} />
      )}
      {showItemAvailabilityPill && (
        <ItemAvailabilityPill
          itemAvailability={state.itemAvailability}
          mealType={item.mealType}
          size={size}
        />
      )}
      {showEndsInPill && <EndsInPill {...state} size={size} />}
    </>
  );
}

type LastMinuteItemsLeftPillProps = Pick<MenuItemStatusPillProps, 'isMealDetails' | 'item' | 'size'>;

/** The user's own new boxes are subtracted at once. */
function LastMinuteItemsLeftPill({ isMealDetails, item, size }: LastMinuteItemsLeftPillProps) {
  const page = useDishPage();
  const count = useV3Selector((state) =>
    getLastMinuteQuantityLeft({
      itemOrder: selectUserOrder(state, page, item),
      lastMinuteQuantityAvailable: item.lastMinuteQuantityAvailable,
    }),
  );
  return <ItemsLeftPill count={count} isMealDetails={isMealDetails} size={size} />;
}

const styles = StyleSheet.create({
  backing: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderRadius: 14,
    gap: 3,
    padding: 2,
  },
  atEnd: { alignItems: 'flex-end' },
  // A second pill that has no room beside the first hangs over the picture's upper edge.
  row: {
    alignSelf: 'flex-start',
    backgroundColor: colors.transparent,
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    padding: 0,
    paddingTop: 6,
  },
});
