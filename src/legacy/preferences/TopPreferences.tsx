import { StyleSheet, View } from 'react-native';

import { MIN_PREFERENCES_CHART } from '@/dashboard/data/preferences/preferencesConstants';
import type { LocationTagPreference, TagPreference } from '@/dashboard/data/preferences/preferencesRecords';
import { getTopPreferences } from '@/dashboard/data/preferences/topPreferences';
import { ChartKey } from '@/ui/charts/ChartKey';
import { HorizontalBarChart } from '@/ui/charts/HorizontalBarChart';
import { Card } from '@/ui/surfaces/LegacyCard';
import { colors } from '@/ui/theme/legacyTheme';
import type { Page } from '../state/preferences/preferencesPage';
import { selectComparedTags, selectTags } from '../state/preferences/preferencesSelectors';
import { FailureLine } from '../widgets/FailureLine';
import { CardHeader } from '../widgets/headers';
import { Placeholder } from '../widgets/Placeholder';
import { MARGIN } from '../widgets/spacing';
import { EmptyBox } from './sectionParts';
import { useFigures } from './useFigures';

const CHARTS = [
  { category: 'cuisine', title: 'Top Cuisine Preferences' },
  { category: 'taste', title: 'Top Taste Preference' },
  { category: 'protein', title: 'Top Protein Preferences' },
  { category: 'starch', title: 'Top Starch Preferences' },
] as const;

/** The four charts at the end of both pages. */
export function TopPreferenceCards({ page }: { page: Page }) {
  const main = useFigures((state) => selectTags(state, page));
  const compared = useFigures((state) => selectComparedTags(state, page));
  return CHARTS.map(({ category, title }) => (
    <Card key={category}>
      {main.status === 'ready' ? (
        <>
          <CardHeader style={styles.title}>{title}</CardHeader>
          <TopPreferences
            comparePreferences={compared?.value?.[category]}
            comparison={compared?.status}
            mainPreferences={main.value[category]}
            owner={page === 'individualPreferences' ? 'me' : 'my location'}
          />
        </>
      ) : (
        <Placeholder hasFailed={main.status === 'failed'} isNull title={title} />
      )}
    </Card>
  ));
}

interface TopPreferencesProps {
  mainPreferences: TagPreference[];
  /** The user or location that the main bars belong to. */
  owner: string;
  /** Undefined without a comparison. */
  comparison: 'loading' | 'failed' | 'ready' | undefined;
  comparePreferences: LocationTagPreference[] | undefined;
}

/** Wide enough for "Mediterranean" on one line. */
const LABEL_WIDTH = 96;
/** High enough for a second bar, so that nothing moves when the comparison has loaded. */
const ROW_HEIGHT = 56;

function TopPreferences({ mainPreferences, owner, comparison, comparePreferences }: TopPreferencesProps) {
  if (mainPreferences.length < MIN_PREFERENCES_CHART)
    return <EmptyBox height={250}>Not enough data</EmptyBox>;
  const { comparedValues, labels, topValue, values } = getTopPreferences(
    mainPreferences,
    comparePreferences ?? [],
  );
  const main = { color: colors.preference_will_like, name: owner, values };
  const compared = { color: colors.light_slate, name: 'selected location', values: comparedValues };
  return (
    <View style={styles.chart}>
      {comparison && <ChartKey series={[main, compared]} />}
      {comparison === 'failed' && <FailureLine canPull style={styles.failure} />}
      <HorizontalBarChart
        axis={{ max: topValue, min: 0 }}
        barThickness={20}
        labels={labels}
        labelWidth={LABEL_WIDTH}
        rowHeight={ROW_HEIGHT}
        scale={{ scaleEnd: topValue }}
        series={comparePreferences ? [main, compared] : [main]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  title: { paddingBottom: 8 },
  chart: { paddingBottom: MARGIN, paddingHorizontal: MARGIN, rowGap: 6 },
  failure: { justifyContent: 'flex-start' },
});
