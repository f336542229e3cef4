import { QuestionIcon } from 'phosphor-react-native/src/icons/Question';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { useCalendarFiltersState } from '@/dashboard/common/useCalendarFiltersState';
import { FilterButton } from '@/dashboard/menu/filters/modal/FilterButton';
import { VIEW_BY_MENU_TYPE } from '@/dashboard/state/constants/calendarConstants';
import { OvButton } from '@/ui/buttons/OvButton';
import { colors } from '@/ui/theme/theme';
import { DatePickerButton } from './date_picker/DatePickerButton';
import { LocationSelectionTab } from './days/LocationSelectionTab';
import { useWeekdaySelectionState } from './days/useWeekdaySelectionState';
import { WeekNavigator } from './days/WeekNavigator';
import { WeeksAndDaysSelector } from './days/WeeksAndDaysSelector';
import { DayName } from './weekly/DayHeaderContent';
import { WeekSelector } from './weekly/WeekSelector';

/** Selects week, location and day. */
export const WeekdayAndDateSelectorWrapper = memo(function WeekdayAndDateSelectorWrapper({
  shouldShowNoDefaultScheduleConfigured,
}: {
  shouldShowNoDefaultScheduleConfigured: boolean;
}) {
  const [isLoadingWeek, setIsLoadingWeek] = useState(false);
  const {
    assignedLocations,
    dispatchFilter,
    filters,
    hideFilters,
    isCalendarWeeklyView,
    menusViewType,
    showLocationFilter,
  } = useCalendarFiltersState();
  const weekDaySelectionState = useWeekdaySelectionState({
    isActive: !isCalendarWeeklyView && !shouldShowNoDefaultScheduleConfigured,
  });
  if (shouldShowNoDefaultScheduleConfigured) return null;
  const { daysInCurrentWeek, selectedDate } = weekDaySelectionState;
  // The arrows move only the strip: the meals below it are still those of the selected day.
  const isDayOutOfSight = !isCalendarWeeklyView && !daysInCurrentWeek.includes(selectedDate);
  return (
    <>
      <View style={styles.row}>
        <WeekNavigator
          isCalendarWeeklyView={isCalendarWeeklyView}
          isLoadingWeek={isLoadingWeek}
          setIsLoadingWeek={setIsLoadingWeek}
          weekDaySelectionState={weekDaySelectionState}
        />
        <View style={styles.icons}>
          {!isCalendarWeeklyView && (
            <DatePickerButton
              date={weekDaySelectionState.selectedDate}
              onDateChange={weekDaySelectionState.onDateChange}
            />
          )}
          {!hideFilters && <FilterButton />}
          <OvButton
            accessibilityLabel="Guide to the calendar"
            height={36}
            width={44}
            onClick={() => navigate(PAGE_NAME.userGuide, { screen: PAGE_NAME.calendar })}
          >
            <QuestionIcon color={colors.secondary.s900} size={22} />
          </OvButton>
        </View>
      </View>
      {menusViewType === VIEW_BY_MENU_TYPE.locations && showLocationFilter && (
        <LocationSelectionTab
          assignedLocations={assignedLocations}
          isCalendarWeeklyView={isCalendarWeeklyView}
          onSelect={(location) => dispatchFilter('selectedLocation', location)}
          selectedLocation={filters.selectedLocation}
        />
      )}
      {isCalendarWeeklyView ? (
        <WeekSelector />
      ) : (
        <WeeksAndDaysSelector isLoadingWeek={isLoadingWeek} weekDaySelectionState={weekDaySelectionState} />
      )}
      {isDayOutOfSight && (
        <View style={styles.day}>
          <DayName day={selectedDate} />
        </View>
      )}
    </>
  );
});

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: -8,
    paddingLeft: 2,
    paddingRight: 5,
  },
  icons: { flexDirection: 'row' },
  day: { marginTop: 4, paddingHorizontal: 16 },
});
