import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

interface MealOptionPillProps {
  mealType: string;
  /** Null if the day has no other meal of this type. */
  number: number | null | undefined;
  /** Sets the position and the dark background. */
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
