import { HeartIcon } from 'phosphor-react-native/src/icons/Heart';
import { use } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { getPluralText } from '@/core/values/texts';
import { ScrollToViewContext } from '@/dashboard/common/scrollToView';
import { useActiveProductType } from '@/dashboard/common/usePageContext';
import { SamplePill } from '@/dashboard/menu/card/itemPills';
import { PILL_HEIGHT, PILL_SLOP } from '@/dashboard/menu/filters/QuickFilterPill';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import { useV3Selector } from '@/dashboard/state/v3State';
import { noteChangeUnderFinger } from '@/ui/doubleTaps';
import { Card } from '@/ui/surfaces/Card';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import type { MenuEntries } from './AfterDeliveryView';
import { type CpFilterTag, selectCpFilterTags } from './cpFilterTags';

/** The partners of a delivered service. A tap scrolls to the partner's menu; it filters nothing. */
export function CPTagFilters({ itemRefs }: { itemRefs: MenuEntries }) {
  const tags = useV3Selector(selectCpFilterTags);
  const displayOrderQuantity = useActiveProductType() !== PRODUCT_TYPES.REFECTRA;
  const scrollToView = use(ScrollToViewContext);
  if (tags.length < 2) return null;
  return (
    <ScrollView bounces={false} horizontal showsHorizontalScrollIndicator={false}>
      <View accessibilityRole="toolbar" aria-label="Partners" collapsable={false} style={styles.row}>
        {tags.map((tag) => (
          <PartnerTag
            boxes={displayOrderQuantity ? tag.orderQuantity : 0}
            key={tag.value}
            onClick={() => {
              noteChangeUnderFinger();
              scrollToView(itemRefs.get(tag.value));
            }}
            tag={tag}
          />
        ))}
      </View>
    </ScrollView>
  );
}

interface PartnerTagProps {
  boxes: number;
  onClick: () => void;
  tag: CpFilterTag;
}

// Not an `OutlinedTabSelector`, which screen readers announce as one of several options.
const PartnerTag = ({ boxes, onClick, tag: { isFavorite, isSample, label, mealName } }: PartnerTagProps) => (
  <Card
    backgroundColor={isSample ? colors.warning.w10 : colors.background.b0}
    borderColor={boxes > 0 ? colors.secondary.s900 : colors.secondary.s300}
    borderRadius={20}
    hitSlop={PILL_SLOP}
    onClick={onClick}
    style={styles.tag}
  >
    <View style={styles.line}>
      <Text style={[styles.label, boxes > 0 && textStyles.strong]}>{label}</Text>
      {isFavorite && (
        <View accessibilityRole="image" aria-label="favorite" collapsable={false}>
          <HeartIcon color={colors.primary.p500} size={14} weight="fill" />
        </View>
      )}
    </View>
    <View style={styles.line}>
      {mealName ? <Text style={styles.mealName}>{mealName}</Text> : null}
      {isSample && <SamplePill style={styles.sample} />}
    </View>
    {boxes > 0 && (
      <View
        accessibilityRole="image"
        aria-label={`${boxes} ${getPluralText(boxes, 'boxes', 'box')} ordered`}
        collapsable={false}
        style={styles.badge}
      >
        <Text style={styles.count}>{boxes}</Text>
      </View>
    )}
  </Card>
);

const styles = StyleSheet.create({
  row: { columnGap: 8, flexDirection: 'row', paddingHorizontal: 16, paddingVertical: PILL_SLOP },
  tag: {
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: 0,
    minHeight: PILL_HEIGHT,
    paddingHorizontal: 14,
    paddingVertical: 4,
  },
  line: { alignItems: 'center', columnGap: 6, flexDirection: 'row' },
  label: { lineHeight: 18 },
  mealName: { color: colors.secondary.s600, fontSize: fontSizes.xxsmall, lineHeight: 12 },
  sample: { height: 16, width: 'auto' },
  badge: {
    alignItems: 'center',
    backgroundColor: colors.secondary.s900,
    borderRadius: 9,
    height: 18,
    justifyContent: 'center',
    minWidth: 18,
    paddingHorizontal: 4,
    position: 'absolute',
    right: -4,
    top: -PILL_SLOP,
  },
  count: { ...textStyles.strong, color: colors.secondary.s0, fontSize: fontSizes.xsmallMid, lineHeight: 14 },
});
