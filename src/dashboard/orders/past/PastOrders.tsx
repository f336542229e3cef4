import { StyleSheet, View } from 'react-native';

import type { PastOrderGroup } from '@/dashboard/data/orders/ordersFormatters';
import { colors } from '@/ui/theme/theme';
import { CONTROLS_HEIGHT } from '../ControlStrip';
import { DayRowHeader } from '../DayRowHeader';
import { groupByMealTypeAndLocation } from '../grouping';
import { LocationOrdersHeader } from '../LocationOrdersHeader';
import { MonthPicker } from '../MonthPicker';
import { formatMealTime } from '../OrderTime';
import { ReloadableList } from '../ReloadableList';
import { WeekList } from '../WeekList';
import { Meal, type RateMeal } from './Meal';
import { usePastOrdersState } from './usePastOrdersState';

/** The meals of one month, each with its three faces. */
export function PastOrders() {
  const { hasFailed, isLoading, meals, rateMeal, refreshData, selectedMonthYear, selectMonth } =
    usePastOrdersState();
  return (
    <ReloadableList isLoading={isLoading}>
      <View style={styles.month}>
        <MonthPicker onChange={selectMonth} selected={selectedMonthYear} />
      </View>
      <WeekList
        days={meals}
        emptyText="You don't have orders for this month."
        hasFailed={hasFailed}
        interval={selectedMonthYear}
        isLoading={isLoading}
        onRefresh={refreshData}
        renderDay={(day, groups) => <PastDay day={day} groups={groups} key={day} onRate={rateMeal} />}
      />
    </ReloadableList>
  );
}

const hasPantrioMeal = ({ meals }: PastOrderGroup) => meals.some(({ isPantrio }) => isPantrio);

function PastDay({ day, groups, onRate }: { day: string; groups: PastOrderGroup[]; onRate: RateMeal }) {
  const blocks = groupByMealTypeAndLocation(groups, ({ location }) => location).flat();
  return (
    <View style={styles.day}>
      <DayRowHeader count={groups.length} day={day} showOrderSummaryButton={groups.some(hasPantrioMeal)} />
      {blocks.map((group) => (
        <View key={group.meals[0]?.meal} style={[styles.block, hasPantrioMeal(group) && styles.pantrio]}>
          <LocationOrdersHeader
            locationName={group.locationName}
            mealType={group.mealType}
            renderAddressDetailsOnNextLine
            time={formatMealTime(group.mealTime, group.addressTimezone)}
          />
          {group.meals.map((meal) => (
            <Meal key={meal.meal} meal={meal} onRate={onRate} />
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  month: { alignItems: 'flex-end', height: CONTROLS_HEIGHT, justifyContent: 'center', paddingHorizontal: 10 },
  day: { paddingBottom: 16, rowGap: 8 },
  block: {
    backgroundColor: colors.productType.refectra100,
    borderRadius: 16,
    marginHorizontal: 10,
    paddingBottom: 10,
    paddingTop: 12,
    rowGap: 8,
  },
  pantrio: { backgroundColor: colors.productType.pantrio100 },
});
