import { StyleSheet } from 'react-native';

import { CustomDropDown } from '@/ui/fields/CustomDropDown';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import type { CalendarInterval } from './intervals';
import { useToday } from './useToday';

interface IntervalSelectorProps {
  selectedInterval: { start?: string | null; end?: string | null };
  generateIntervals: (today: string) => CalendarInterval[];
  handlePicker: (interval: { start: string; end: string }) => void;
}

const valueOf = ({ value }: CalendarInterval) => value;

/** A calendar's picker of the upcoming meals or a month. It takes the room that its row leaves. */
export function IntervalSelector({
  selectedInterval,
  generateIntervals,
  handlePicker,
}: IntervalSelectorProps) {
  const intervals = generateIntervals(useToday());
  const selected = intervals.find(
    ({ start, end }) => start === selectedInterval.start && end === selectedInterval.end,
  );
  const onIntervalSelect = (value: string) => {
    const picked = intervals.find((interval) => interval.value === value);
    if (picked) handlePicker({ start: picked.start, end: picked.end });
  };
  return (
    <CustomDropDown
      containerStyle={styles.container}
      data={intervals}
      inputContainerStyle={styles.field}
      labelExtractor={valueOf}
      onChangeText={onIntervalSelect}
      style={styles.text}
      value={selected?.value ?? ''}
      valueExtractor={valueOf}
    />
  );
}

const styles = StyleSheet.create({
  container: { flex: 1 },
  field: {
    backgroundColor: colors.bgUnshaded,
    borderColor: colors.gray_tone,
    borderRadius: 8,
    borderWidth: 1,
    minHeight: 44,
  },
  text: { ...textStyles.strong, marginLeft: 15 },
});
