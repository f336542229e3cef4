import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { StyleSheet, View } from 'react-native';

import { NO_MEAL_SERVICES_TEXT } from '@/dashboard/common/sharedTexts';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { MissingMealNotice } from '../MissingMealNotice';
import { NoMealService } from '../NoMealService';
import { DayAccordion } from './DayAccordion';
import { useWeeklyViewWrapperState } from './useWeeklyViewWrapperState';
import { WeeklyViewLoader } from './WeeklyViewLoader';

/** The selected week: one section for each day with a meal. */
export function WeeklyViewWrapper() {
  const week = useWeeklyViewWrapperState();
  const { expandedDays, isAdminOfPTLocation, isLoading, locationName, toggleDayExpand } = week;
  if (week.isAwaited) return <WeeklyViewLoader isAdminOfPTLocation={isAdminOfPTLocation} />;
  if (week.noData && week.isIncomplete) return <MissingMealNotice />;
  if (week.noData) {
    const { weeklyViewLocation, weeklyViewSchedule } = NO_MEAL_SERVICES_TEXT;
    return <NoMealService message={week.isMyLocationsView ? weeklyViewLocation : weeklyViewSchedule} />;
  }
  const isAllDaysCollapsed = expandedDays.length === 0;
  return (
    <View style={styles.week}>
      <View style={styles.top}>
        {locationName !== undefined && <LocationName locationName={locationName} />}
        <OvButton
          borderColor={colors.secondary.s300}
          height={28}
          label={isAllDaysCollapsed ? 'Expand All' : 'Collapse All'}
          labelStyle={textStyles.captionLabel}
          onClick={isAllDaysCollapsed ? week.expandAllDays : week.collapseAllDays}
          style={styles.foldAll}
          variant={BUTTON_TYPES.outline}
          width={88}
        />
      </View>
      {week.isIncomplete && <MissingMealNotice />}
      {week.days.map((services) => (
        <DayAccordion
          {...services}
          isAdminOfPTLocation={isAdminOfPTLocation}
          isExpanded={expandedDays.includes(services.day)}
          isLoading={isLoading}
          key={services.day}
          toggleDayExpand={toggleDayExpand}
        />
      ))}
    </View>
  );
}

function LocationName({ locationName }: { locationName: string }) {
  return (
    <>
      <MapPinIcon color={colors.secondary.s900} size={20} />
      <Text style={styles.location}>{locationName}</Text>
    </>
  );
}

const styles = StyleSheet.create({
  week: { paddingBottom: 20 },
  top: { alignItems: 'center', columnGap: 8, flexDirection: 'row', minHeight: 44, paddingHorizontal: 16 },
  location: { ...textStyles.subtitle, flex: 1 },
  foldAll: { marginLeft: 'auto' },
});
