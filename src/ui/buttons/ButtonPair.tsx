import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { colors } from '../theme/theme';
import { BUTTON_TYPES, OvButton } from './OvButton';

interface ButtonPairProps {
  cancelLabel?: string;
  confirmLabel: string;
  isConfirmDisabled?: boolean;
  onConfirm: () => void;
  onCancel?: () => void;
  height?: number;
  /** For the end of a drawer: a line above, and padding on all sides. */
  isDrawerFooter?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** "Cancel" and the confirming button, side by side at the end of a dialog or drawer. */
export function ButtonPair({
  cancelLabel = 'Cancel',
  confirmLabel,
  isConfirmDisabled = false,
  onConfirm,
  onCancel,
  height = 48,
  isDrawerFooter = false,
  style,
}: ButtonPairProps) {
  return (
    <View style={[styles.row, isDrawerFooter && styles.drawerFooter, style]}>
      <OvButton
        height={height}
        label={cancelLabel}
        onClick={onCancel}
        style={styles.button}
        variant={BUTTON_TYPES.outline}
      />
      <OvButton
        disabled={isConfirmDisabled}
        height={height}
        label={confirmLabel}
        onClick={onConfirm}
        style={styles.button}
        variant={BUTTON_TYPES.primary}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { columnGap: 12, flexDirection: 'row' },
  drawerFooter: { borderTopColor: colors.secondary.s200, borderTopWidth: 1, padding: 16 },
  button: { flex: 1 },
});
