import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { resetDeeplinkObj } from '@/core/navigation/deepLinks';
import { Logo } from '../pictures/Logo';
import { Text } from '../Text';
import { colors, fontSizes } from '../theme/legacyTheme';

/** The screen for links to guest ordering, which phones don't offer. */
export function GuestOrderingInterstitial() {
  useEffect(() => void resetDeeplinkObj(), []);
  return (
    <View style={styles.page}>
      <Logo height={48} />
      <Text style={styles.text}>
        Sorry, Guest Ordering Registration is only available on Desktop Browser currently.
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    alignItems: 'center',
    backgroundColor: colors.tannish,
    flex: 1,
    gap: 32,
    justifyContent: 'center',
    paddingHorizontal: 32,
  },
  text: { fontSize: fontSizes.xlarge, lineHeight: 28, maxWidth: 240, textAlign: 'center' },
});
