/*
 * Draws a short code in light text on a dark, rounded background.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

/** A box's code, as its label shows it. */
export function PickupCodePill({ code }: { code: string }) {
  return (
    <View style={styles.pill}>
      <Text style={styles.code}>{code}</Text>
    </View>
  );
}

/**
 * `flex-start` keeps the pill from stretching across a column, while `minWidth` gives short codes
 * a common width of 54.
 */
const styles = StyleSheet.create({
  pill: {
    alignSelf: 'flex-start',
    backgroundColor: colors.black,
    borderRadius: 4,
    flexShrink: 1,
    minWidth: 54,
    paddingHorizontal: 6,
  },
  code: { ...textStyles.strong, color: colors.bgUnshaded, fontSize: 15, lineHeight: 24, textAlign: 'center' },
});
