/*
 * Shows a meal's time and type on one line, parted by a thin vertical rule. MealTimeAndType draws
 * the type through MealType, which can also stand alone.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

/**
 * Later styles win, so on mealDetails the font size of 15 replaces the caption's. Without a page
 * the second entry is false, which React Native ignores.
 */
export function MealType({ mealType, page }: { mealType: string; page?: 'mealDetails' }) {
  return <Text style={[styles.type, page === 'mealDetails' && styles.large]}>{mealType}</Text>;
}

/** `time` is ready to show. */
export function MealTimeAndType({ time, mealType }: { time: string; mealType: string }) {
  return (
    <View style={styles.row}>
      <Text style={styles.time}>{time}</Text>
      <View style={styles.rule} />
      <MealType mealType={mealType} />
    </View>
  );
}

const styles = StyleSheet.create({
  type: { ...textStyles.captionStrong, color: colors.medium_slate, textTransform: 'capitalize' },
  large: { fontSize: 15 },
  row: { alignItems: 'center', columnGap: 8, flexDirection: 'row' },
  time: { ...textStyles.captionStrong, color: colors.medium_slate, flexShrink: 1 },
  rule: { backgroundColor: colors.light_slate, height: 12, width: 1 },
});
