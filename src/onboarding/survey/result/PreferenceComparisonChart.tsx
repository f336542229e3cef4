import { StyleSheet, View } from 'react-native';

import { MIN_PREFERENCES_CHART } from '@/dashboard/data/preferences/preferencesConstants';
import { getTopPreferences } from '@/dashboard/data/preferences/topPreferences';
import type { SurveyResult } from '@/dashboard/data/survey/surveyRecords';
import { ChartKey } from '@/ui/charts/ChartKey';
import { HorizontalBarChart } from '@/ui/charts/HorizontalBarChart';
import { Text } from '@/ui/Text';
import { colors as legacyColors } from '@/ui/theme/legacyTheme';
import { colors, shadows, textStyles } from '@/ui/theme/theme';

const USER_COLOR = legacyColors.preference_will_like;
const LOCATION_COLOR = legacyColors.light_slate;

/** The user's strongest tastes, each above their location's. */
export function PreferenceComparisonChart({
  preferenceComparison: { user, location },
}: Pick<SurveyResult, 'preferenceComparison'>) {
  const compared = location.map(({ id, scaledPct }) => ({ id, scaled_pct: scaledPct }));
  const { comparedValues, labels, topValue, values } = getTopPreferences(user, compared);
  const mine = { color: USER_COLOR, name: 'you', values };
  const others = { color: LOCATION_COLOR, name: 'your location', values: comparedValues };
  return (
    <View style={styles.card}>
      <Text accessibilityRole="header" style={styles.title}>
        Your <Text style={styles.emphasis}>top 5</Text> taste preferences
      </Text>
      {user.length >= MIN_PREFERENCES_CHART ? (
        <>
          <View style={styles.key}>
            <ChartKey series={[mine, others]} />
          </View>
          <HorizontalBarChart
            axis={{ max: topValue, min: 0 }}
            barThickness={20}
            labels={labels}
            rowHeight={76}
            series={[mine, others]}
          />
        </>
      ) : (
        <View style={styles.noData}>
          <Text style={styles.noDataText}>Not enough data</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    ...shadows.rest,
    backgroundColor: colors.background.b0,
    borderRadius: 16,
    paddingBottom: 8,
    paddingHorizontal: 16,
    paddingTop: 30,
  },
  title: { ...textStyles.title, lineHeight: 25, textAlign: 'center', textTransform: 'uppercase' },
  emphasis: { color: USER_COLOR },
  key: { height: 32, justifyContent: 'center', marginTop: 10 },
  noData: { alignItems: 'center', height: 200, justifyContent: 'center' },
  noDataText: { ...textStyles.lead, color: colors.secondary.s600 },
});
