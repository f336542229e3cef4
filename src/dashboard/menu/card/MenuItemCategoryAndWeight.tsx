import { StyleSheet, View } from 'react-native';

import { ITEM_PORTION_TIER_TYPES } from '@/dashboard/state/constants/menuConstants';
import type { MenuItem } from '@/dashboard/state/records';
import { getMenuItemCategoryType, getMenuItemPortionTier } from '@/dashboard/state/rules/menuItems';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';

interface MenuItemCategoryAndWeightProps {
  isLargeCard?: boolean;
  isMealDetails?: boolean;
  item: Pick<MenuItem, 'portionTier' | 'tags' | 'totalOunces'>;
}

export function MenuItemCategoryAndWeight({
  isLargeCard = false,
  isMealDetails = false,
  item,
}: MenuItemCategoryAndWeightProps) {
  const { portionTier, totalOunces } = item;
  const isPortionTold = isMealDetails && portionTier && portionTier !== ITEM_PORTION_TIER_TYPES.STANDARD;
  const kind = (
    <Text style={[styles.weight, isLargeCard && styles.large]}>
      <Text style={styles.category}>{getMenuItemCategoryType(item)}</Text>
      {totalOunces ? `  ${totalOunces}oz` : ''}
    </Text>
  );
  if (!isPortionTold) return kind;
  return (
    <View style={styles.row}>
      {kind}
      <View style={styles.portion}>
        <Text style={[styles.category, styles.tier]}>{getMenuItemPortionTier(item)}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  weight: { ...textStyles.caption, color: colors.secondary.s600, lineHeight: 16 },
  large: { fontSize: fontSizes.small, lineHeight: 18 },
  category: { ...textStyles.bold, color: colors.secondary.s600, letterSpacing: 0.5 },
  tier: { fontSize: fontSizes.xxsmall, letterSpacing: 0, lineHeight: 18 },
  portion: { backgroundColor: colors.background.b100, borderRadius: 10, paddingHorizontal: 5 },
});
