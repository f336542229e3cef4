import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { RestrictedSavorixViewWrapper } from '@/dashboard/common/accessWrappers';
import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import type { MenuItem } from '@/dashboard/state/records';
import { SHIMMER_GROUND } from '@/ui/surfaces/Shimmer';
import { colors } from '@/ui/theme/theme';
import { MenuItemAllergenAndDietary } from './MenuItemAllergenAndDietary';
import { MenuItemAttribute } from './MenuItemAttribute';
import { MenuItemBottomSection } from './MenuItemBottomSection';
import { MenuItemCategoryAndWeight } from './MenuItemCategoryAndWeight';
import { MenuItemCpAndCuisine } from './MenuItemCpAndCuisine';
import { MenuItemImage } from './MenuItemImage';
import { MenuItemName } from './MenuItemName';
import { MenuItemStatusPill } from './MenuItemStatusPill';
import { SavorixChart } from './SavorixChart';
import { useMenuItemCardState } from './useMenuItemCardState';

interface MenuItemCardProps {
  isPantrio?: boolean;
  /** The record stays the same while the dish doesn't change, so the card isn't redrawn. */
  item: MenuItem;
}

/** One dish in the list of its meal service. */
export const MenuItemCard = memo(function MenuItemCard({ isPantrio = false, item }: MenuItemCardProps) {
  const { hasOrders, isLocked, isSample, onMenuItemClick } = useMenuItemCardState(item, isPantrio);
  const track = useTrackAnalytics();
  const openDetails = () => {
    void track(V3_TRACKING_EVENTS.calendar.menuItemDetailedViewClick);
    onMenuItemClick();
  };
  return (
    <View style={[styles.card, isSample && styles.sample, hasOrders && styles.ordered]}>
      {/* Screen readers hear the dish's name before its heart, deadline and score, which lie above it. */}
      <Pressable accessible={false} onPress={openDetails} style={styles.upwards} tabIndex={-1}>
        <Facts isPantrio={isPantrio} item={item} openDetails={openDetails} />
        <MenuItemImage isLocked={isLocked} item={item} />
      </Pressable>
      <MenuItemBottomSection isPantrio={isPantrio} item={item} style={styles.bottom} />
    </View>
  );
});

interface FactsProps extends Required<MenuItemCardProps> {
  openDetails: () => void;
}

/** Most of the card. Orders don't redraw it. */
const Facts = memo(function Facts({ isPantrio, item, openDetails }: FactsProps) {
  return (
    <View style={styles.frame}>
      <View style={styles.category}>
        <MenuItemCategoryAndWeight item={item} />
        <MenuItemAttribute isPantrio={isPantrio} item={item} />
      </View>
      <View style={styles.title}>
        <MenuItemName item={item} onClick={openDetails} />
        <MenuItemCpAndCuisine item={item} />
      </View>
      <MenuItemAllergenAndDietary item={item} />
      <MenuItemStatusPill isPantrio={isPantrio} item={item} style={styles.pills} />
      <RestrictedSavorixViewWrapper isPantrio={isPantrio} savorix={item.savorix}>
        <SavorixChart item={item} style={styles.score} />
      </RestrictedSavorixViewWrapper>
    </View>
  );
});

/** Placeholder for a card that is off the screen or about to be drawn. It looks like a card whose picture is loading. */
export const EmptyMenuItemCard = () => (
  <View style={styles.card}>
    <View style={styles.pictureGround} />
  </View>
);

export const CARD_WIDTH = 248;
export const CARD_GAP = 10;

const styles = StyleSheet.create({
  card: {
    backgroundColor: colors.background.b0,
    borderColor: colors.background.b0,
    borderRadius: 8,
    borderWidth: 2,
    // The outline lies outside of the border, which shows only on an ordered dish.
    boxShadow: `0px 0px 0px 1px ${colors.secondary.s200}, 0px 6px 20px rgba(26, 26, 26, 0.07)`,
    height: 316,
    marginRight: CARD_GAP,
    overflow: 'hidden',
    width: CARD_WIDTH,
  },
  sample: { backgroundColor: colors.warning.w10, borderColor: colors.warning.w10 },
  ordered: { borderColor: colors.secondary.s900 },
  pictureGround: { backgroundColor: SHIMMER_GROUND, height: 130 },
  upwards: { flexDirection: 'column-reverse' },
  // Its pills lie on the picture.
  frame: { paddingHorizontal: 10, zIndex: 1 },
  pills: { bottom: '100%', left: 7, marginBottom: -12, position: 'absolute' },
  score: { position: 'absolute', right: 7, top: -34 },
  category: { alignItems: 'center', flexDirection: 'row', gap: 6, height: 16, marginTop: 15 },
  title: { height: 50 },
  bottom: { bottom: 7, left: 10, position: 'absolute', right: 8 },
});
