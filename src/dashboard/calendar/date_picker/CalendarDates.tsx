import { StyleSheet, View } from 'react-native';

import { WEEKDAYS_SHORT } from '@/dashboard/state/constants/menuConstants';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { NoServiceAvailable } from '../days/NoServiceAvailable';
import { CIRCLE, DatesInCircle, HATCH } from './DatesInCircle';
import { type DotList, getMealServiceDotList } from './monthRules';
import type { DatePickerState } from './useDatePicker';

/** Always six weeks high, so that the arrows above stay in place when the month changes. */
const GRID_HEIGHT = 6 * 50;

/** After a failed load nothing is known of a day, so it can be chosen. */
const unknownDay: DotList = { dayOffSchedule: false, dots: [], noService: false };

/** The month's grid. It is laid out week by week, which is the order in which a screen reader should read it. */
export function CalendarDates({ picker }: { picker: DatePickerState }) {
  const { handleDaySelection, hasFailed, isLoading, selectedDateString, services, weeks } = picker;
  const bands = WEEKDAYS_SHORT.map(
    (name) =>
      (name === 'Sat' && picker.isSaturdayHasNoService) || (name === 'Sun' && picker.isSundayHasNoService),
  );
  return (
    <View style={styles.month}>
      <View aria-hidden style={styles.labels}>
        {WEEKDAYS_SHORT.map((name) => (
          <Text key={name} style={styles.label}>
            {name}
          </Text>
        ))}
      </View>
      <View style={styles.grid}>
        <View style={styles.bands}>
          {WEEKDAYS_SHORT.map((name, column) => (
            <View key={name} style={styles.column}>
              {bands[column] && (
                <NoServiceAvailable {...HATCH} containerStyle={styles.band} size={GRID_HEIGHT} />
              )}
            </View>
          ))}
        </View>
        {weeks.map((week) => (
          <View key={week[0]?.date} style={styles.week}>
            {week.map((day, column) => (
              <DatesInCircle
                key={day.date}
                {...day}
                {...(hasFailed ? unknownDay : getMealServiceDotList({ ...services, date: day.date }))}
                isInBand={bands[column] === true}
                isLoading={isLoading}
                isSelected={day.date === selectedDateString}
                onSelect={handleDaySelection}
              />
            ))}
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  month: { paddingBottom: 8, paddingHorizontal: 6 },
  labels: { flexDirection: 'row', paddingBottom: 6, paddingTop: 12 },
  label: { ...textStyles.label, color: colors.secondary.s600, flex: 1, textAlign: 'center' },
  grid: { height: GRID_HEIGHT },
  bands: { flexDirection: 'row', inset: 0, position: 'absolute' },
  column: { alignItems: 'center', flex: 1 },
  band: { borderRadius: 8, width: CIRCLE },
  week: { flex: 1, flexDirection: 'row' },
});
