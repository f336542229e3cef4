import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Figures } from '@/dashboard/data/preferences/figures';
import { GROUP_PREFERENCES_ALLERGEN_DIETARY_NUM } from '@/dashboard/data/preferences/preferencesConstants';
import type {
  LocationRestrictions,
  LocationRestrictionStat,
} from '@/dashboard/data/preferences/preferencesRecords';
import { getCompareRestrictions, getPercentageText } from '@/dashboard/data/preferences/preferencesRules';
import { ShrinkingText } from '@/ui/ShrinkingText';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { CardSwitch } from '../widgets/CardSwitch';
import { COMPARED_LABEL, FAILURE_TEXT, LOCATION_LABEL } from '../widgets/cardTexts';
import { AwaitedData, NoData } from '../widgets/NoData';

const OPTIONS = [
  { id: 'allergen', label: 'Allergens' },
  { id: 'dietary', label: 'Dietaries' },
] as const;

interface TopAllergenDietaryRestrictionsProps {
  restrictions: Figures<LocationRestrictions>;
  /** Null while nothing is compared. */
  compareRestrictions: Figures<LocationRestrictions> | null;
}

export function TopAllergenDietaryRestrictions({
  restrictions,
  compareRestrictions,
}: TopAllergenDietaryRestrictionsProps) {
  const [view, setView] = useState<keyof LocationRestrictions>('allergen');
  if (restrictions.status !== 'ready') return <AwaitedData height={300} status={restrictions.status} />;
  const { allergen, dietary } = restrictions.value;
  const rows = restrictions.value[view].slice(0, GROUP_PREFERENCES_ALLERGEN_DIETARY_NUM);
  const compared = compareRestrictions?.value?.[view];
  const hasTwoLists = compareRestrictions !== null && compareRestrictions.status !== 'loading';
  return (
    <>
      <CardSwitch
        onToggle={() => setView(view === 'allergen' ? 'dietary' : 'allergen')}
        options={OPTIONS}
        selected={view}
      />
      {allergen.length > 0 && dietary.length > 0 ? (
        <View style={styles.lists}>
          <RestrictionsList restrictions={rows} title={hasTwoLists ? LOCATION_LABEL : undefined} />
          {hasTwoLists && (
            <>
              <View style={styles.divider} />
              <RestrictionsList
                restrictions={compared && getCompareRestrictions(rows, compared)}
                title={COMPARED_LABEL}
              />
            </>
          )}
        </View>
      ) : (
        <NoData text="Rate some meals then come back to check these insights" />
      )}
    </>
  );
}

interface RestrictionsListProps {
  /** Missing when they couldn't be loaded. */
  restrictions: LocationRestrictionStat[] | undefined;
  /** Only one of two lists side by side has it. */
  title?: string;
}

function RestrictionsList({ restrictions, title }: RestrictionsListProps) {
  return (
    <View style={styles.list}>
      {title !== undefined && <ShrinkingText style={styles.title}>{title}</ShrinkingText>}
      {restrictions ? (
        restrictions.map((row) => (
          <Restriction isNarrow={title !== undefined} key={row.tag} restriction={row} />
        ))
      ) : (
        <NoData text={FAILURE_TEXT} />
      )}
    </View>
  );
}

function Restriction({ isNarrow, restriction }: { isNarrow: boolean; restriction: LocationRestrictionStat }) {
  const { tag, tag_count, tag_pct } = restriction;
  return (
    <View accessible style={[styles.row, !isNarrow && styles.wideRow]}>
      <Text style={styles.count}>{tag_count}</Text>
      <Text numberOfLines={1} style={[styles.tag, isNarrow && textStyles.caption]}>
        {tag} <Text style={styles.share}>{getPercentageText(tag_pct)}</Text>
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  lists: { columnGap: 6, flexDirection: 'row', marginBottom: 5, marginTop: 20 },
  list: { flex: 1, rowGap: 8 },
  divider: { backgroundColor: colors.secondary.s200, width: 1 },
  title: { ...textStyles.captionLabel, color: colors.secondary.s600, textAlign: 'center' },
  row: {
    alignItems: 'center',
    backgroundColor: colors.background.b100,
    borderRadius: 12,
    paddingHorizontal: 4,
    paddingVertical: 8,
  },
  wideRow: { columnGap: 12, flexDirection: 'row', paddingHorizontal: 12 },
  count: { ...textStyles.display, minWidth: 32, textAlign: 'center' },
  tag: { ...textStyles.label, flexShrink: 1, fontSize: 16, maxWidth: '100%' },
  share: { color: colors.secondary.s600, fontFamily: textStyles.body.fontFamily },
});
