import { memo } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { shallowEqual } from 'react-redux';

import { usePageSelector } from '@/dashboard/common/usePageContext';
import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import { MenuItemAllergenAndDietary } from '@/dashboard/menu/card/MenuItemAllergenAndDietary';
import { MenuItemAttribute } from '@/dashboard/menu/card/MenuItemAttribute';
import { MenuItemCategoryAndWeight } from '@/dashboard/menu/card/MenuItemCategoryAndWeight';
import { MenuItemCpAndCuisine } from '@/dashboard/menu/card/MenuItemCpAndCuisine';
import { MenuItemImage } from '@/dashboard/menu/card/MenuItemImage';
import { MenuItemName } from '@/dashboard/menu/card/MenuItemName';
import { MenuItemStatusPill } from '@/dashboard/menu/card/MenuItemStatusPill';
import { useMenuItemCardState } from '@/dashboard/menu/card/useMenuItemCardState';
import { OrderingComponent } from '@/dashboard/menu/ordering/OrderingComponent';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import type { MenuItem } from '@/dashboard/state/records';
import { colors } from '@/ui/theme/theme';
import { type MealItemCardState, selectCardState } from './mealItemCardState';
import { MenuItemBottomSectionMealDetails } from './MenuItemBottomSectionMealDetails';

export const CARD_GAP = 8;
export const getCardHeight = ({ showBottomSection }: MealItemCardState) => (showBottomSection ? 216 : 184);

interface MealItemCardProps {
  height: number;
  isVisibleOnScreen: boolean;
  /** The record stays the same while the dish doesn't change, so the card isn't redrawn. */
  item: MenuItem;
}

/**
 * One dish of the page. Far from the screen it is an empty frame of the same height, without a spinner: hundreds of
 * them would turn unseen and slow the scrolling down.
 */
export const MealItemCard = memo(function MealItemCard({
  height,
  isVisibleOnScreen,
  item,
}: MealItemCardProps) {
  const frame = [styles.card, { height }, item.isSample && styles.sample];
  return isVisibleOnScreen ? <FullCard frame={frame} item={item} /> : <View style={frame} />;
});

function FullCard({ frame, item }: { frame: StyleProp<ViewStyle>; item: MenuItem }) {
  const { isPantrio, showBottomSection, ...state } = usePageSelector(
    (store, page) => selectCardState(store, page, item),
    shallowEqual,
  );
  const { isLocked, onMenuItemClick } = useMenuItemCardState(item, isPantrio, true);
  const track = useTrackAnalytics();
  const handleMenuItemClick = () => {
    void track(V3_TRACKING_EVENTS.mealDetails.menuItemDetailedViewClick);
    onMenuItemClick();
  };
  return (
    <View style={[frame, state.hasOrders && styles.ordered]}>
      <Pressable accessible={false} onPress={handleMenuItemClick} style={styles.content} tabIndex={-1}>
        {/* Screen readers hear the dish's name before its deadline and score, which stand above it. */}
        <View style={styles.upwards}>
          <View style={styles.main}>
            <View style={styles.facts}>
              <View style={[styles.upwards, styles.title]}>
                <MenuItemName item={item} onClick={handleMenuItemClick} />
                <MenuItemAttribute isMealDetails isPantrio={isPantrio} item={item} />
              </View>
              <MenuItemCpAndCuisine isMealDetails item={item} style={styles.partner} />
              <MenuItemAllergenAndDietary isMealDetails item={item} />
            </View>
            <MenuItemImage isLocked={isLocked} isMealDetails item={item} />
          </View>
          <View style={styles.top}>
            <MenuItemCategoryAndWeight isMealDetails item={item} />
            <MenuItemStatusPill isMealDetails isPantrio={isPantrio} item={item} />
          </View>
        </View>
        {showBottomSection && <MenuItemBottomSectionMealDetails {...state} item={item} />}
      </Pressable>
      {/* Outside of the pressable, which would get the taps that a busy control ignores. */}
      {state.showOrderingComponent && (
        <View style={styles.control}>
          <OrderingComponent isMealDetails item={item} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    backgroundColor: colors.background.b0,
    borderColor: colors.secondary.s200,
    borderRadius: 8,
    borderWidth: 1.8,
    marginBottom: CARD_GAP,
  },
  sample: { backgroundColor: colors.warning.w10 },
  ordered: { borderColor: colors.secondary.s900 },
  content: { flex: 1, paddingHorizontal: 10 },
  upwards: { flexDirection: 'column-reverse' },
  title: { rowGap: 2 },
  top: {
    alignItems: 'center',
    borderBottomColor: colors.secondary.s200,
    borderBottomWidth: 1,
    flexDirection: 'row',
    height: 31,
    zIndex: 1,
  },
  main: { columnGap: 8, flexDirection: 'row', height: 146, paddingVertical: 7 },
  facts: { flex: 1, rowGap: 2 },
  partner: { flexGrow: 1 },
  control: {
    backgroundColor: colors.background.b0,
    borderRadius: 16,
    position: 'absolute',
    right: 14,
    top: 134,
  },
});
