import { StyleSheet, View } from 'react-native';

import { selectUserConsumption } from '@/dashboard/data/preferences/individualPreferencesSelectors';
import { ALLERGEN_TAG_ID, DIETARY_TAG_ID } from '@/dashboard/state/constants/menuConstants';
import type { DietaryRestriction } from '@/dashboard/state/records';
import { selectUserTasteProfile } from '@/dashboard/state/user/userSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';
import { Separator } from '@/ui/surfaces/Separator';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { DailyConsumptionSection } from '../widgets/DailyConsumptionSection';
import { FoldingPanel } from '../widgets/FoldingPanel';

export function UserPreferencesSection() {
  const dietaryAllergenInfo = useV3Selector(selectUserTasteProfile);
  const consumption = useV3Selector(selectUserConsumption);
  const tagsOf = (category: number) => dietaryAllergenInfo?.filter((tag) => tag.category === category) ?? [];
  return (
    <FoldingPanel label="Restrictions and portions">
      <Tags color={colors.warning.w10} tags={tagsOf(ALLERGEN_TAG_ID)} title="Allergens" />
      <Tags color={colors.success.s10} tags={tagsOf(DIETARY_TAG_ID)} title="Dietary Restrictions" />
      <Separator />
      <DailyConsumptionSection consumptionData={consumption} />
    </FoldingPanel>
  );
}

function Tags({ color, tags, title }: { color: string; tags: DietaryRestriction[]; title: string }) {
  return (
    <View>
      <Text accessibilityRole="header" style={textStyles.label}>
        {title}
      </Text>
      <View style={styles.pills}>
        {tags.map(({ id, name }) => (
          <Text key={id} style={[styles.pill, { backgroundColor: color }]}>
            {name}
          </Text>
        ))}
        {tags.length === 0 && <Text style={[styles.pill, styles.none]}>None</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 8 },
  pill: {
    ...textStyles.label,
    borderRadius: 15,
    lineHeight: 18,
    overflow: 'hidden',
    paddingHorizontal: 12,
    paddingVertical: 6,
  },
  none: { backgroundColor: colors.background.b100, color: colors.secondary.s700 },
});
