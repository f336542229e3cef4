import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { logout } from '../../core/logout';
import { setAuthState } from '../../core/storage';
import { Logo } from '../../ui/Logo';
import { BUTTON_TYPES, OvButton } from '../../ui/OvButton';
import { colors } from '../../ui/theme';

/** Stands in for the dashboard. */
export function DashboardShell() {
  useEffect(() => void setAuthState(true), []);
  return (
    <View style={styles.page}>
      <Logo height={40} />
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
    gap: 32,
    justifyContent: 'center',
  },
});
