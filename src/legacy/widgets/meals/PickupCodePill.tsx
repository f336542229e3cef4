/*
 * Draws a short code in a black pill with rounded corners, in a normal or a small size.
 */
import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

/** The code on the label of a box. */
export function PickupCodePill({ code, isSmall }: { code: string; isSmall?: boolean }) {
  // The small styles come last and override only what they name: the pill's minimum width falls
  // from 54 to 0 and it no longer shrinks, but its background and padding stay.
  return (
    <View style={[styles.pill, isSmall && styles.smallPill]}>
      <Text style={[styles.code, isSmall && styles.smallCode]}>{code}</Text>
    </View>
  );
}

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
  smallPill: { flexShrink: 0, minWidth: 0 },
  smallCode: { ...textStyles.captionStrong, lineHeight: 20 },
});
