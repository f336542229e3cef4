import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

interface MealOptionPillProps {
  mealType: string;
  /** Null for a meal that is the only one of its day and type. */
  number: number | null | undefined;
  /** Its place and its dark ground. */
  containerStyle: StyleProp<ViewStyle>;
}

export function MealOptionPill({ mealType, number, containerStyle }: MealOptionPillProps) {
  if (number == null) return null;
  return (
    <View style={containerStyle}>
      <Text style={styles.text}>{`${mealType.toUpperCase()} OPT ${number}`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  text: { ...textStyles.bold, color: colors.bgUnshaded, fontSize: 11, lineHeight: 13, textAlign: 'center' },
});
