import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';

import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';

interface SurveyStepHeadingProps {
  heading: string;
  textStyle?: StyleProp<TextStyle>;
}

export function SurveyStepHeading({ heading, textStyle }: SurveyStepHeadingProps) {
  return (
    <Text accessibilityRole="header" aria-live="polite" style={[styles.heading, textStyle]}>
      {heading}
    </Text>
  );
}

const styles = StyleSheet.create({
  heading: { ...textStyles.display, marginBottom: 16, marginTop: 20, textAlign: 'center' },
});
