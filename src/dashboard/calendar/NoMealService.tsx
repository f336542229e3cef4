import type { ReactNode } from 'react';
import { type DimensionValue, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { Illustration, type IllustrationName } from '@/ui/pictures/Illustration';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface NoMealServiceProps {
  message: string;
  messageStyle?: StyleProp<TextStyle>;
  width?: DimensionValue;
  illustration?: IllustrationName;
  /** Under the message. */
  extraContent?: ReactNode;
}

/** Explains why there are no meals. */
export function NoMealService({
  message,
  messageStyle,
  width = TEXT_WIDTH,
  illustration = 'nothingFound',
  extraContent,
}: NoMealServiceProps) {
  return (
    <View style={styles.card}>
      <Illustration name={illustration} />
      <Text style={[styles.message, { width }, messageStyle]}>{message}</Text>
      {extraContent}
    </View>
  );
}

/** Chosen so that the usual sentences don't leave a single word on the last line. */
const TEXT_WIDTH = 240;

const styles = StyleSheet.create({
  card: { alignItems: 'center', marginVertical: 10, paddingHorizontal: 16, paddingVertical: 24 },
  message: {
    ...textStyles.title,
    color: colors.secondary.s900,
    lineHeight: 24,
    marginTop: 15,
    textAlign: 'center',
  },
});
