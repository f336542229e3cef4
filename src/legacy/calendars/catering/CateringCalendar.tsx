/*
 * Shows an interval selector and a "Today" button above a scrolling list of days. The state hook
 * supplies the meals and the interval, and the meals are grouped into days here. The days report
 * their positions to the scrolling hook, which the button then uses. All hooks run above the two
 * early returns, as React needs the same hooks on each render.
 */
import { StyleSheet, View } from 'react-native';

import { navigate } from '@/core/navigation/navigation';
import { Button } from '@/ui/buttons/Button';
import { Loading } from '@/ui/surfaces/Loading';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { DEEP_LINKS_BUTTON_TEXT } from '../../constants';
import { DeeplinksErrorView } from '../../focus/DeeplinksErrorView';
import { UNKNOWN_LOCATION_MESSAGE } from '../../focus/useProductScreen';
import { FailureLine } from '../../widgets/FailureLine';
import { RefreshControlScrollView } from '../../widgets/RefreshControlScrollView';
import { CARD_GAP, MARGIN } from '../../widgets/spacing';
import { generateCateringCalendarIntervals, isUpcomingInterval } from '../intervals';
import { IntervalSelector } from '../IntervalSelector';
import { useOfficeToday } from '../officeToday';
import { CalendarDay } from './CalendarDay';
import { groupMealsByDay } from './cateringDays';
import { useCalendarScrolling } from './useCalendarScrolling';
import { useCateringCalendarState } from './useCateringCalendarState';

/** The chosen office's catering meals, day by day. */
export function CateringCalendar() {
  const calendar = useCateringCalendarState();
  const { meals, selectedInterval } = calendar;
  const { scrollRef, scrollToDay, onDayLayout, onFocusedMealLayout } = useCalendarScrolling(meals);
  // The first meal's time zone stands for the whole list. Without meals this is the phone's date,
  // so it can change when they arrive.
  const today = useOfficeToday(meals?.[0]?.timezone.time_zone);
  const isUpcoming = isUpcomingInterval(selectedInterval);
  // The upcoming interval starts at the earliest date that can be today at an office, so it may
  // include this office's yesterday. With today at 2026-03-10, the day 2026-03-09 is dropped there
  // but stays when March is chosen. Comparing strings works because "YYYY-MM-DD" sorts by date.
  const days = groupMealsByDay(meals ?? []).filter(({ date }) => !isUpcoming || date >= today);

  if (calendar.isLocationUnknown) {
    return (
      <DeeplinksErrorView
        buttonHandler={() => navigate('CateringOverview')}
        buttonText={DEEP_LINKS_BUTTON_TEXT}
        errorMessage={UNKNOWN_LOCATION_MESSAGE}
      />
    );
  }
  if (selectedInterval.start === null) return <Loading />;

  // When all days are past, the last one is the target. An empty list has no target, and the
  // button then leaves the scroll position alone.
  const goToToday = () => {
    // If today has no meals, scroll to the next day with some.
    const nearest = days.find(({ date }) => date >= today) ?? days.at(-1);
    // Outside the interval there is no day to scroll to, so the upcoming meals are loaded instead.
    // Both ends count as inside: with March chosen, 2026-03-31 scrolls and 2026-04-01 switches.
    if (today < selectedInterval.start || today > selectedInterval.end) calendar.showUpcomingMeals();
    else if (nearest) scrollToDay(nearest.date);
  };

  // `days` is also empty while `meals` is null, so the notice about an empty range checks `meals`
  // too. Otherwise it would show beside the loading or failure line.
  return (
    <>
      {/* Outside the list, so that it stays visible when the list scrolls. */}
      <View style={styles.toolbar}>
        <IntervalSelector
          generateIntervals={generateCateringCalendarIntervals}
          handlePicker={calendar.handlePicker}
          selectedInterval={selectedInterval}
        />
        <Button
          buttonContainerStyle={styles.today}
          buttonText="Today"
          buttonTextStyle={styles.todayLabel}
          onClick={goToToday}
        />
      </View>
      <RefreshControlScrollView forwardedRef={scrollRef} refreshPage={calendar.refresh}>
        {!meals && (calendar.hasFailed ? <FailureLine canPull style={styles.notice} /> : <Loading />)}
        {meals && days.length === 0 && (
          <Text style={[styles.notice, styles.empty]}>No meals in the selected date range.</Text>
        )}
        {days.map((day) => (
          <CalendarDay
            day={day}
            key={day.date}
            onDayLayout={onDayLayout}
            onFocusedMealLayout={onFocusedMealLayout}
            onMealPress={calendar.navigateToMealDetails}
            shouldScrollToMeal={calendar.shouldScrollToMeal}
          />
        ))}
      </RefreshControlScrollView>
    </>
  );
}

const styles = StyleSheet.create({
  toolbar: {
    alignItems: 'center',
    columnGap: CARD_GAP,
    flexDirection: 'row',
    paddingBottom: 8,
    paddingHorizontal: MARGIN,
    paddingTop: CARD_GAP,
  },
  today: {
    backgroundColor: colors.bgUnshaded,
    borderColor: colors.gray_tone,
    borderRadius: 8,
    borderWidth: 1,
    height: 44,
    justifyContent: 'center',
    paddingHorizontal: MARGIN,
  },
  todayLabel: { ...textStyles.strong, color: colors.error },
  notice: { marginTop: 48 },
  empty: { ...textStyles.lead, color: colors.medium_slate, textAlign: 'center' },
});
