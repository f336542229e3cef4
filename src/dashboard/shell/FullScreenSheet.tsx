import { XIcon } from 'phosphor-react-native/src/icons/X';
import { type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { OvButton } from '@/ui/buttons/OvButton';
import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { colors } from '@/ui/theme/theme';

interface FullScreenSheetProps {
  isVisible: boolean;
  /** For screen readers. */
  label: string;
  /** The cross. The hardware back button does nothing. */
  onClose: () => void;
  children: ReactNode;
}

/** A full-screen drawer that only its own content can close. */
export function FullScreenSheet({ isVisible, label, onClose, children }: FullScreenSheetProps) {
  const top = use(SafeAreaInsetsContext)?.top ?? 0;
  return (
    <BottomDrawer
      height="100%"
      hideCloseButton
      ignoresBackButton
      isVisible={isVisible}
      label={label}
      onClose={onClose}
      style={styles.sheet}
    >
      <View style={[styles.content, { paddingTop: top }]}>{children}</View>
      <OvButton
        accessibilityLabel="Close"
        height={40}
        onClick={onClose}
        style={[styles.close, { top: top + 12 }]}
        width={40}
      >
        <XIcon color={colors.secondary.s900} size={20} />
      </OvButton>
    </BottomDrawer>
  );
}

const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: 0, borderTopRightRadius: 0, maxHeight: '100%' },
  content: { flex: 1 },
  close: { backgroundColor: colors.secondary.s0, borderRadius: 20, position: 'absolute', right: 12 },
});
