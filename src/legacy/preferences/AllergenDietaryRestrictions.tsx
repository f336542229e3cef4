/*
 * Shows the first few allergens or dietary restrictions of an office, with the count and share of
 * each, and puts those of a compared location beside them. Both sets of figures come from the
 * store through useFigures, and the chosen tab picks the same list from both. The card depends
 * only on the office's own figures, so without a comparison it shows bands of full width. Rows
 * chooses between the two layouts, and Band draws a restriction in either.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { GROUP_PREFERENCES_ALLERGEN_DIETARY_NUM } from '@/dashboard/data/preferences/preferencesConstants';
import type {
  LocationRestrictions,
  LocationRestrictionStat,
} from '@/dashboard/data/preferences/preferencesRecords';
import { getCompareRestrictions, getPercentageText } from '@/dashboard/data/preferences/preferencesRules';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { selectComparedRestrictions, selectRestrictions } from '../state/preferences/preferencesSelectors';
import { FailureLine } from '../widgets/FailureLine';
import { SectionHeader } from '../widgets/headers';
import { DefaultView } from '../widgets/Placeholder';
import { MARGIN } from '../widgets/spacing';
import { TAB_HEIGHT, TabHeader } from '../widgets/TabHeader';
import { EmptyBox, MY_LOCATION, SELECTED_LOCATION, SideLabel } from './sectionParts';
import { useFigures } from './useFigures';

const TABS = [
  { id: 'allergen', label: 'Allergens' },
  { id: 'dietary', label: 'Dietary' },
] as const;

/**
 * Used for the box without data and, together with the height of the tabs, for the placeholder, so
 * both take up about the same space.
 */
const EMPTY_HEIGHT = 300;

export function AllergenDietaryRestrictions() {
  const restrictions = useFigures(selectRestrictions);
  // A failure here only adds a line above the rows. The office's own restrictions stay visible.
  const compared = useFigures(selectComparedRestrictions);
  // The type limits the tab to the names of the lists in LocationRestrictions, so it can index
  // both sets of figures.
  const [tab, setTab] = useState<keyof LocationRestrictions>('allergen');
  // Undefined and empty mean different things below: without figures the placeholder is drawn,
  // while an empty list gives "Insufficient Data". The slice keeps the given order, as nothing is
  // sorted here.
  const rows = restrictions.value?.[tab].slice(0, GROUP_PREFERENCES_ALLERGEN_DIETARY_NUM);
  return (
    <>
      <SectionHeader>Top Allergen & Dietary Restrictions</SectionHeader>
      {rows ? (
        <Card style={styles.card}>
          <TabHeader activeTab={tab} setTab={setTab} tabs={TABS} />
          {rows.length === 0 ? (
            <EmptyBox height={EMPTY_HEIGHT}>Insufficient Data</EmptyBox>
          ) : (
            <View style={styles.table}>
              {compared?.status === 'failed' && <FailureLine canPull style={styles.failure} />}
              <Rows compared={compared?.value?.[tab]} rows={rows} />
            </View>
          )}
        </Card>
      ) : (
        <DefaultView hasFailed={restrictions.status === 'failed'} style={styles.placeholder} />
      )}
    </>
  );
}

interface RowsProps {
  rows: LocationRestrictionStat[];
  /** All restrictions of the compared location. Undefined until they have loaded. */
  compared: LocationRestrictionStat[] | undefined;
}

function Rows({ rows, compared }: RowsProps) {
  // Covers both having no comparison and one whose figures aren't there yet.
  if (!compared) return rows.map((item) => <Band item={item} key={item.tag} />);
  // Takes the other location's whole list, because a restriction among the first rows here may be
  // further down there. The result is read by index, so comparedRows[2] has to belong to rows[2].
  const comparedRows = getCompareRestrictions(rows, compared);
  // The headings are hidden from screen readers, because each band already names its side in its
  // own label.
  return (
    <>
      <View aria-hidden style={styles.pair}>
        {[MY_LOCATION, SELECTED_LOCATION].map((side) => (
          <View key={side} style={styles.heading}>
            <SideLabel>{side}</SideLabel>
          </View>
        ))}
      </View>
      {rows.map((item, index) => (
        <View key={item.tag} style={styles.pair}>
          <Band item={item} side="My location" />
          <Band item={comparedRows[index] ?? item} side="Selected location" />
        </View>
      ))}
    </>
  );
}

/** One restriction with its share. In a comparison, `side` names the location, and the share is below the name. */
function Band({ item: { tag, tag_count, tag_pct }, side }: { item: LocationRestrictionStat; side?: string }) {
  // Can be empty. The text for the share is then left out, and trim removes the space that would
  // end the label.
  const share = getPercentageText(tag_pct);
  // A screen reader gets the band as one element with one label. For the side "My location", the
  // tag "Nuts", a count of 4 and a share text of "20%", it is "My location, Nuts, 4 20%". Without
  // a side, filter drops the undefined entry and the label starts with the tag.
  return (
    <View
      accessibilityLabel={[side, tag, `${tag_count} ${share}`.trim()].filter(Boolean).join(', ')}
      accessibilityRole="image"
      accessible
      style={[styles.band, side !== undefined && styles.halfBand]}
    >
      <Text style={[styles.count, side !== undefined && styles.halfCount]}>{tag_count}</Text>
      <View style={side === undefined ? styles.line : styles.lines}>
        <Text style={[styles.tag, side !== undefined && styles.halfTag]}>{tag.toUpperCase()}</Text>
        {share !== '' && <Text style={styles.share}>{share}</Text>}
      </View>
    </View>
  );
}

/**
 * Used between the rows and between the halves of a pair, so a comparison has even gaps.
 */
const GAP = 6;

/**
 * The half styles follow the full ones in the style arrays, where later entries win, so they list
 * just what changes, such as a count of size 20 instead of 24.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  placeholder: { height: TAB_HEIGHT + EMPTY_HEIGHT },
  table: { padding: MARGIN, rowGap: GAP },
  failure: { marginBottom: GAP },
  pair: { columnGap: GAP, flexDirection: 'row' },
  heading: { alignItems: 'center', flex: 1 },
  band: {
    alignItems: 'center',
    backgroundColor: colors.bgShaded,
    borderRadius: 8,
    columnGap: 12,
    flexDirection: 'row',
    minHeight: 48,
    paddingHorizontal: 12,
    paddingVertical: 6,
  },
  halfBand: { columnGap: GAP, flex: 1, paddingHorizontal: GAP },
  count: { ...textStyles.label, color: colors.medium_slate, fontSize: 24, minWidth: 32, textAlign: 'center' },
  halfCount: { fontSize: 20, minWidth: 24 },
  line: {
    alignItems: 'center',
    columnGap: 8,
    flex: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  lines: { flex: 1 },
  tag: { ...textStyles.strong, flexShrink: 1 },
  halfTag: { fontSize: 11 },
  share: { ...textStyles.caption, color: colors.medium_slate },
});
