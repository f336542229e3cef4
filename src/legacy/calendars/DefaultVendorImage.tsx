/*
 * Draws a light grey 90-by-90 square with a centred fork-and-knife icon, hidden from screen
 * readers. The exported size sets both height and width, so layouts around it can use the same
 * number.
 */
import { ForkKnife } from 'phosphor-react-native/src/icons/ForkKnife';
import { StyleSheet, View } from 'react-native';

import { colors } from '@/ui/theme/legacyTheme';

export const VENDOR_IMAGE_SIZE = 90;

/** Stands in for a culinary partner's missing picture. */
export function DefaultVendorImage() {
  return (
    <View aria-hidden style={styles.square}>
      <ForkKnife color={colors.light_slate} size={36} />
    </View>
  );
}

const styles = StyleSheet.create({
  square: {
    alignItems: 'center',
    backgroundColor: '#F3F3F3',
    height: VENDOR_IMAGE_SIZE,
    justifyContent: 'center',
    width: VENDOR_IMAGE_SIZE,
  },
});
