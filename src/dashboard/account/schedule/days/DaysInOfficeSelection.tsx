import { StyleSheet, View } from 'react-native';

import {
  MON_TO_SUN_WEEKDAY_DJANGO_INDEX,
  WEEKDAYS,
  WEEKDAYS_SUPER_SHORT,
} from '@/dashboard/state/constants/menuConstants';
import type { AssignedLocation } from '@/dashboard/state/records';
import { MY_SCHEDULE_SETTINGS_SECTION_DESCRIPTIONS } from '@/dashboard/state/user/scheduleSettings';
import { OutlinedTabSelector } from '@/ui/surfaces/OutlinedTabSelector';
import { Text } from '@/ui/Text';
import { getFontSize } from '@/ui/theme/sizing';
import { colors, textStyles } from '@/ui/theme/theme';
import { SettingsCard, useSettingsWidth } from '../SettingsCard';
import { type DaysInOffice, useDaysInOfficeSelection } from './useDaysInOfficeSelection';
import { WorkDayScheduleDetailsCard } from './WorkDayScheduleDetailsCard';

export function DaysInOfficeSelection({
  assignedLocations,
  ...days
}: DaysInOffice & { assignedLocations: AssignedLocation[] }) {
  const { primaryLocationId, workDays } = days;
  const chip = Math.floor(useSettingsWidth() * 0.13);
  const { onWeekdayClick, onWorkDayLocationChange, onWorkDayOfficeTimingChange } =
    useDaysInOfficeSelection(days);
  return (
    <SettingsCard
      description={MY_SCHEDULE_SETTINGS_SECTION_DESCRIPTIONS.myDefaultSchedule}
      title="My Default Schedule"
    >
      <Text accessibilityRole="header" style={textStyles.heading}>
        Days in Office
      </Text>
      <View style={styles.chips}>
        {WEEKDAYS_SUPER_SHORT.map((letters, position) => {
          const day = MON_TO_SUN_WEEKDAY_DJANGO_INDEX[position] ?? 0;
          const isSelected = workDays.some(({ dayOfWeek }) => dayOfWeek === day);
          return (
            <OutlinedTabSelector
              accessibilityLabel={`${letters}, ${WEEKDAYS[position]}`}
              borderWidth={isSelected ? 2 : 1}
              height={chip}
              inactiveColor={colors.secondary.s300}
              isSelected={isSelected}
              key={day}
              onClick={() => onWeekdayClick({ day, isSelected })}
              text={letters}
              textStyle={[styles.letters, !isSelected && styles.unselected]}
              width={chip}
            />
          );
        })}
      </View>
      {workDays.map((workDay) => (
        <WorkDayScheduleDetailsCard
          assignedLocations={assignedLocations}
          key={workDay.dayOfWeek}
          onWorkDayLocationChange={onWorkDayLocationChange}
          onWorkDayOfficeTimingChange={onWorkDayOfficeTimingChange}
          primaryLocationId={primaryLocationId}
          workDay={workDay}
        />
      ))}
    </SettingsCard>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', justifyContent: 'space-between', marginBottom: 4, marginTop: 12 },
  letters: { fontSize: getFontSize() },
  unselected: { color: colors.secondary.s600 },
});
