import { StyleSheet, View } from 'react-native';

import type { WorkDay } from '@/dashboard/state/user/scheduleSettings';
import { OutlinedTabSelector } from '@/ui/surfaces/OutlinedTabSelector';
import { colors, fontSizes } from '@/ui/theme/theme';
import { RangeForm } from '../RangeDrawer';
import { parseTime, type TimeParts, writeTimeParts } from './officeTimes';
import { END_OF_DAY, START_OF_DAY, useTimeSelection } from './useTimeSelection';

const show = (time: TimeParts, defaultValue: TimeParts) => ({
  text: writeTimeParts(time) ?? 'Select Time',
  value: parseTime(time.hour ? time : defaultValue),
});

interface TimeSelectionProps {
  onClose: () => void;
  /** Two nulls for the whole day. */
  onSave: (startTime: string | null, endTime: string | null) => void;
  workDay: WorkDay;
}

export function TimeSelection({ onClose, onSave, workDay }: TimeSelectionProps) {
  const times = useTimeSelection({ workDay });
  return (
    <>
      <View style={styles.allDay}>
        <OutlinedTabSelector
          borderWidth={times.isAllDay ? 2 : 1}
          height={40}
          inactiveColor={colors.secondary.s300}
          isSelected={times.isAllDay}
          onClick={times.handleIsAllDay}
          text="All Day"
          textStyle={[styles.label, !times.isAllDay && styles.unselected]}
          width={150}
        />
      </View>
      <RangeForm
        end={{ ...show(times.endTime, END_OF_DAY), label: 'Time Off', onChange: times.handleEndTimeChange }}
        error={times.hasErrors}
        isIncomplete={times.emptyInput}
        mode="time"
        onCancel={onClose}
        onSave={() => onSave(times.formattedStartTime, times.formattedEndTime)}
        start={{
          ...show(times.startTime, START_OF_DAY),
          label: 'Time In',
          onChange: times.handleStartTimeChange,
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  allDay: {
    borderBottomColor: colors.secondary.s200,
    borderBottomWidth: 1,
    marginHorizontal: 16,
    paddingVertical: 16,
  },
  label: { fontSize: fontSizes.default },
  unselected: { color: colors.secondary.s600 },
});
