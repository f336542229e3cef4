import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { logout } from '../../core/logout';
import { setAuthState } from '../../core/storage';
import { Logo } from '../../ui/Logo';
import { BUTTON_TYPES, OvButton } from '../../ui/OvButton';
import { Text } from '../../ui/Text';
import { colors, fontFamilies, fontSizes } from '../../ui/theme';

/** Where people arrive whose company still has the older interface, until that interface is here. */
export function LegacyPlace() {
  useEffect(() => void setAuthState(true), []);
  return (
    <View style={styles.page}>
      <Logo height={40} />
      <Text accessibilityRole="header" style={styles.heading}>
        You are signed in.
      </Text>
      <Text style={styles.text}>Your company&apos;s meal calendar is not in this version yet.</Text>
      <OvButton
        height={48}
        label="Sign Out"
        onClick={() => void logout()}
        variant={BUTTON_TYPES.outline}
        width={200}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: 32,
  },
  heading: { fontFamily: fontFamilies.MetricSemibold, fontSize: fontSizes.xlarge, marginTop: 32 },
  text: {
    color: colors.secondary.s700,
    fontSize: fontSizes.default,
    lineHeight: 22,
    marginBottom: 24,
    marginTop: 8,
    maxWidth: 240,
    textAlign: 'center',
  },
});
