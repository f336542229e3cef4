import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { StyleSheet, View } from 'react-native';

import { WEEKDAYS } from '@/dashboard/state/constants/menuConstants';
import type { AssignedLocation } from '@/dashboard/state/records';
import type { WorkDay } from '@/dashboard/state/user/scheduleSettings';
import { Text } from '@/ui/Text';
import { colors, shadows, textStyles } from '@/ui/theme/theme';
import { LocationPicker } from '../LocationPicker';
import { getWeekdayPosition } from '../scheduleForm';
import { OfficeTimings } from './OfficeTimings';
import type { DaysInOfficeOperations } from './useDaysInOfficeSelection';

interface WorkDayScheduleDetailsCardProps extends Omit<DaysInOfficeOperations, 'onWeekdayClick'> {
  assignedLocations: AssignedLocation[];
  primaryLocationId: number;
  workDay: WorkDay;
}

export function WorkDayScheduleDetailsCard({
  assignedLocations,
  primaryLocationId,
  workDay,
  onWorkDayLocationChange,
  onWorkDayOfficeTimingChange,
}: WorkDayScheduleDetailsCardProps) {
  const weekday = WEEKDAYS[getWeekdayPosition(workDay.dayOfWeek)] ?? '';
  return (
    <View style={styles.card}>
      <Text style={textStyles.heading}>{weekday}</Text>
      <LocationPicker
        assignedLocations={assignedLocations}
        icon={<LocationIcon isPrimaryLocation={workDay.locationId === primaryLocationId} />}
        label={`Location on ${weekday}`}
        locationId={workDay.locationId}
        onChange={(locationId) => onWorkDayLocationChange({ locationId, workDay })}
        renderLabel={({ locationId, locationNameToDisplay }) => (
          <View style={styles.option}>
            <LocationIcon isPrimaryLocation={locationId === primaryLocationId} />
            <Text style={styles.optionText}>{locationNameToDisplay}</Text>
          </View>
        )}
      />
      <OfficeTimings onChange={onWorkDayOfficeTimingChange} weekday={weekday} workDay={workDay} />
    </View>
  );
}

/** The dot marks the primary location. */
function LocationIcon({ isPrimaryLocation }: { isPrimaryLocation: boolean }) {
  return (
    <View style={styles.icon}>
      <MapPinIcon color={colors.secondary.s900} size={18} />
      {isPrimaryLocation && <View style={styles.dot} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    backgroundColor: colors.background.b0,
    borderRadius: 20,
    gap: 8,
    marginTop: 12,
    padding: 12,
    ...shadows.touch,
  },
  option: { alignItems: 'center', columnGap: 12, flexDirection: 'row' },
  optionText: { ...textStyles.lead, flexShrink: 1 },
  icon: { alignItems: 'center', height: 20, justifyContent: 'center', width: 16 },
  dot: {
    backgroundColor: colors.primary.p500,
    borderRadius: 3,
    height: 5,
    position: 'absolute',
    right: -2,
    top: 0,
    width: 5,
  },
});
