import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { BUTTON_TYPES, OvButton, type OvButtonProps } from '@/ui/buttons/OvButton';
import { colors } from '@/ui/theme/theme';

/** The raised row of buttons at the foot of a rating drawer. */
export const FooterPanel = ({ children }: { children: ReactNode }) => (
  <View style={styles.panel}>{children}</View>
);

/** Takes its share of the row. */
export const FooterButton = (
  button: Pick<OvButtonProps, 'disabled' | 'isLoading' | 'label' | 'onClick' | 'variant'>,
) => <OvButton height={44} style={styles.button} variant={BUTTON_TYPES.primary} {...button} />;

const styles = StyleSheet.create({
  panel: {
    backgroundColor: colors.background.b0,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    boxShadow: '0px -8px 12px -4px rgba(26, 26, 26, 0.08)',
    flexDirection: 'row',
    gap: 8,
    padding: 16,
  },
  button: { flexGrow: 1, minWidth: 64, paddingHorizontal: 10 },
});
