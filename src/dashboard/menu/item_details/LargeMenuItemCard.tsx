import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { RestrictedSavorixViewWrapper } from '@/dashboard/common/accessWrappers';
import type { MenuItem } from '@/dashboard/state/records';
import { useV3Selector } from '@/dashboard/state/v3State';
import { HintedScrollView } from '@/ui/surfaces/HintedScrollView';
import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors, shadows } from '@/ui/theme/theme';
import { MenuItemAttribute } from '../card/MenuItemAttribute';
import { MenuItemBottomSection } from '../card/MenuItemBottomSection';
import { MenuItemCategoryAndWeight } from '../card/MenuItemCategoryAndWeight';
import { MenuItemCpAndCuisine } from '../card/MenuItemCpAndCuisine';
import { MenuItemImage } from '../card/MenuItemImage';
import { MenuItemName } from '../card/MenuItemName';
import { selectShowRatings } from '../card/menuItemRules';
import { MenuItemStatusPill } from '../card/MenuItemStatusPill';
import { SavorixChart } from '../card/SavorixChart';
import { useMenuItemCardState } from '../card/useMenuItemCardState';
import { NameOnItem } from '../ordering/NameOnItem';
import { LargeAllergenAndDietary } from './LargeAllergenAndDietary';

interface LargeMenuItemCardProps {
  isMealDetails: boolean;
  isPantrio: boolean;
  item: MenuItem;
  width: number;
}

/** One dish with all its details. */
export const LargeMenuItemCard = memo(function LargeMenuItemCard({
  isMealDetails,
  isPantrio,
  item,
  width,
}: LargeMenuItemCardProps) {
  const { isLocked, isSample } = useMenuItemCardState(item, isPantrio, isMealDetails);
  const showRatings = useV3Selector((state) => selectShowRatings(state, item, { isPantrio }));
  const backgroundColor = isSample ? colors.warning.w10 : colors.background.b0;
  return (
    <View style={[styles.card, { backgroundColor, width }]}>
      <HintedScrollView backgroundColor={backgroundColor} endSpace={24} style={styles.body}>
        <View style={styles.upwards}>
          <View style={styles.text}>
            <View style={styles.category}>
              <MenuItemCategoryAndWeight isLargeCard item={item} />
              <MenuItemAttribute isPantrio={isPantrio} item={item} />
            </View>
            <MenuItemName isLargeCard item={item} />
            <MenuItemCpAndCuisine isLargeCard item={item} />
            {Boolean(item.description) && <Text style={styles.description}>{item.description}</Text>}
            <LargeAllergenAndDietary item={item} />
            <MenuItemStatusPill isPantrio={isPantrio} item={item} size="large" style={styles.pills} />
            <RestrictedSavorixViewWrapper isPantrio={isPantrio} savorix={item.savorix}>
              <SavorixChart isLargeCard item={item} radius={65} style={styles.score} />
            </RestrictedSavorixViewWrapper>
          </View>
          <MenuItemImage isLargeCard isLocked={isLocked} item={item} />
        </View>
      </HintedScrollView>
      {/* Dishes served to everybody have neither price nor order. */}
      {(isPantrio || showRatings) && (
        <View style={styles.footer}>
          <MenuItemBottomSection isLargeCard isPantrio={isPantrio} item={item} />
          <NameOnItem isLargeCard item={item} />
        </View>
      )}
    </View>
  );
});

/** Placeholder for a card that is off the screen. */
export const LargeMenuItemEmptyCard = ({ width }: { width: number }) => (
  <View style={[styles.card, styles.empty, { width }]}>
    <Loading size="small" />
  </View>
);

const styles = StyleSheet.create({
  card: {
    backgroundColor: colors.background.b0,
    borderRadius: 16,
    marginHorizontal: 15,
    maxHeight: '100%',
    minHeight: '80%',
    overflow: 'hidden',
  },
  empty: { height: '100%' },
  body: { flexGrow: 1, flexShrink: 1 },
  // Screen readers hear the dish's name first, as on the small card.
  upwards: { flexDirection: 'column-reverse' },
  text: { paddingHorizontal: 20, rowGap: 10, zIndex: 1 },
  pills: { bottom: '100%', left: 20, marginBottom: -14, position: 'absolute' },
  score: { position: 'absolute', right: 20, top: -42 },
  category: { alignItems: 'center', columnGap: 5, flexDirection: 'row', marginTop: 24 },
  description: { color: colors.secondary.s700, lineHeight: 20 },
  footer: {
    backgroundColor: colors.background.b0,
    justifyContent: 'center',
    minHeight: 80,
    paddingHorizontal: 20,
    paddingVertical: 8,
    rowGap: 4,
    ...shadows.float,
  },
});
