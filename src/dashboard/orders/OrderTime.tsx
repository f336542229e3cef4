import { ClockIcon } from 'phosphor-react-native/src/icons/Clock';
import { StyleSheet, View } from 'react-native';

import { formatDateWithTimezone, TIME_FORMATS } from '@/core/values/dates';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

/** The time on the clock where the meal is served. */
export const formatMealTime = (mealTime: string, timezone: string) =>
  formatDateWithTimezone({ date: mealTime, format: TIME_FORMATS.hmmA, timezoneValue: timezone });

export function OrderTime({ time }: { time: string }) {
  return (
    <View style={styles.row}>
      <ClockIcon color={colors.secondary.s700} size={14} />
      <Text style={styles.time}>{time}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', columnGap: 4, flexDirection: 'row' },
  time: { ...textStyles.captionLabel, color: colors.secondary.s700 },
});
