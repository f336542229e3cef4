import { StyleSheet, View } from 'react-native';

import type { Figures } from '@/dashboard/data/preferences/figures';
import {
  MIN_PREFERENCES_CHART,
  TOP_PREFERENCES_COUNT,
} from '@/dashboard/data/preferences/preferencesConstants';
import type {
  LocationTagPreference,
  PreferenceCategory,
  TagPreference,
} from '@/dashboard/data/preferences/preferencesRecords';
import { getTopPreferences } from '@/dashboard/data/preferences/topPreferences';
import { ChartKey } from '@/ui/charts/ChartKey';
import { HorizontalBarChart } from '@/ui/charts/HorizontalBarChart';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { FAILURE_TEXT } from './cardTexts';
import { AwaitedData, NoData } from './NoData';
import { SimpleCard } from './SimpleCard';

const CHARTS = [
  { category: 'taste', title: 'Top Taste Preferences' },
  { category: 'cuisine', title: 'Top Cuisine Preferences' },
  { category: 'protein', title: 'Top Protein Preferences' },
  { category: 'starch', title: 'Top Starch Preferences' },
] as const;

type Categories<Row> = Figures<Record<PreferenceCategory, Row[] | null>>;

interface TopPreferenceCardsProps {
  mainPreferences: Categories<TagPreference>;
  /** Null while nothing is compared. */
  comparePreferences: Categories<LocationTagPreference> | null;
  /** The main rows are the user's, not a location's. */
  hasUserPreferences?: boolean;
}

/** The four cards at the end of both pages. */
export function TopPreferenceCards(preferences: TopPreferenceCardsProps) {
  return CHARTS.map(({ category, title }) => (
    <SimpleCard key={category} title={title}>
      <TopPreferences {...preferences} category={category} />
    </SimpleCard>
  ));
}

const { green, grey } = colors.barBackground;
const BAR_THICKNESS = 15;
const ROW_HEIGHT = 32;
const COMPARED_ROW_HEIGHT = 48;
const RULER_HEIGHT = 32;
/** Holds "Mediterranean" on one line. */
const LABEL_WIDTH = 96;
const SCALE = { scaleEnd: 10 };

function TopPreferences({
  category,
  mainPreferences,
  comparePreferences,
  hasUserPreferences = false,
}: TopPreferenceCardsProps & { category: PreferenceCategory }) {
  if (mainPreferences.status !== 'ready') {
    return (
      <AwaitedData
        height={TOP_PREFERENCES_COUNT * ROW_HEIGHT + RULER_HEIGHT}
        status={mainPreferences.status}
      />
    );
  }
  const rows = mainPreferences.value[category] ?? [];
  const comparedRows = comparePreferences?.value?.[category];
  const isEnough = rows.length >= MIN_PREFERENCES_CHART;
  const { comparedValues, labels, topValue, values } = getTopPreferences(
    isEnough ? rows : [],
    comparedRows ?? [],
  );
  const main = { color: green, name: hasUserPreferences ? 'me' : 'my location', values };
  const compared = { color: grey, name: 'selected location', values: comparedValues };
  return (
    <>
      {!isEnough && <NoData text="Not enough data" />}
      {isEnough && comparePreferences && (
        <View style={styles.key}>
          <ChartKey series={[main, compared]} swatchHeight={BAR_THICKNESS} />
          {comparePreferences.status === 'failed' && (
            <Text style={textStyles.captionLabel}>{FAILURE_TEXT}</Text>
          )}
        </View>
      )}
      <HorizontalBarChart
        axis={{ max: topValue, min: 0 }}
        barThickness={BAR_THICKNESS}
        hasTracks
        labels={labels}
        labelWidth={LABEL_WIDTH}
        rowHeight={comparedRows ? COMPARED_ROW_HEIGHT : ROW_HEIGHT}
        scale={SCALE}
        series={comparedRows ? [main, compared] : [main]}
      />
    </>
  );
}

const styles = StyleSheet.create({ key: { marginBottom: 6, rowGap: 4 } });
