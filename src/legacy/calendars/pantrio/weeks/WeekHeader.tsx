import { ScrollView, StyleSheet, View } from 'react-native';

import { navigate } from '@/core/navigation/navigation';
import { DATE_FORMATS, formatDate, getAllDaysInTheWeek } from '@/core/values/dates';
import { getPluralText } from '@/core/values/texts';
import { Button } from '@/ui/buttons/Button';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { SubsidyProgressBar } from '../../../ordering/subsidy/SubsidyProgressBar';
import { selectCalendarState, selectMealServicesOrders } from '../../../state/pantrio/pantrioSelectors';
import { getDateKey } from '../../../state/pantrio/rules/weeks';
import { useLegacySelector } from '../../../state/store';
import { NowPill, SubsidyUse, TitleRow, ToggleHeader } from './headerParts';

interface WeekHeaderProps {
  week: string;
  isCurrentWeek: boolean;
  isExpanded: boolean;
  onExpandToggle: () => void;
}

export function WeekHeader({ week, isCurrentWeek, isExpanded, onExpandToggle }: WeekHeaderProps) {
  const subsidyRules = useLegacySelector(
    (state) => selectCalendarState(state).subsidyAmountsUsedWeekly[week],
  );
  const title = `Week of ${formatDate(week, DATE_FORMATS.MMMDo)}`;
  return (
    <>
      <ToggleHeader
        isExpanded={isExpanded}
        onExpandToggle={onExpandToggle}
        style={styles.header}
        title={title}
      >
        <TitleRow>
          <Text accessibilityRole="header" style={textStyles.subtitle}>
            {title}
          </Text>
          {isCurrentWeek && <NowPill label="Current" />}
        </TitleRow>
        <View style={styles.row}>
          <Counts week={week} />
          <Button
            buttonContainerStyle={styles.orders}
            buttonText="View My Orders"
            buttonTextStyle={styles.ordersText}
            onClick={() => navigate('MyOrders', { date: week })}
          />
        </View>
      </ToggleHeader>
      {/* Outside the header, so that scrolling the bars never opens or closes the week. */}
      {subsidyRules && subsidyRules.length > 0 && (
        <SubsidyUse>
          <ScrollView
            contentContainerStyle={styles.bars}
            horizontal
            showsHorizontalScrollIndicator={false}
            tabIndex={0}
          >
            <SubsidyProgressBar backgroundColor={colors.bgUnshaded} height={40} subsidyRules={subsidyRules} />
          </ScrollView>
        </SubsidyUse>
      )}
    </>
  );
}

const mealsText = (count: number) => getPluralText(count, 'Meals', 'Meal');

function Counts({ week }: { week: string }) {
  const mealServicesOrders = useLegacySelector(selectMealServicesOrders);
  const services = getAllDaysInTheWeek(week).flatMap((day) => mealServicesOrders[getDateKey(day)] ?? []);
  // The list is empty if it failed to load. The empty view keeps the next button in its place.
  if (services.length === 0) return <View />;
  const ordered = services.filter(({ hasOrder }) => hasOrder).length;
  const missing = services.length - ordered;
  if (missing === 0 && ordered > 0) return <Text style={styles.count}>All meals ordered</Text>;
  return (
    <View style={styles.counts}>
      <Text style={styles.count}>
        <Text style={styles.missing}>{missing}</Text> {mealsText(missing)} missing selections
      </Text>
      <Text style={styles.count}>
        <Text style={textStyles.bold}>{ordered}</Text> {mealsText(ordered)} ordered
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { paddingBottom: 8, paddingHorizontal: 12, paddingTop: 12 },
  row: { alignItems: 'center', columnGap: 8, flexDirection: 'row', justifyContent: 'space-between' },
  counts: { flexShrink: 1 },
  count: { fontSize: 13, lineHeight: 18 },
  missing: { ...textStyles.bold, color: colors.brand_base_dark },
  orders: { height: 44, justifyContent: 'center' },
  ordersText: { ...textStyles.strong, color: colors.brand_base_dark, fontSize: 13 },
  bars: { columnGap: 8, flexGrow: 1, paddingBottom: 14, paddingHorizontal: 12, paddingTop: 6 },
});
