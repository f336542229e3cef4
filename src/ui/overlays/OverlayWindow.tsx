import type { ReactNode } from 'react';
import { Modal, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

export interface OverlayWindowProps {
  /** Label for screen readers. */
  label?: string;
  /** Called by the hardware back button, Escape and a screen reader's closing gesture. */
  onRequestClose: () => void;
  children: ReactNode;
}

/** A layer above the whole application that takes the focus and returns it when it closes. Layers can be stacked. */
export function OverlayWindow({ label, onRequestClose, children }: OverlayWindowProps) {
  return (
    <Modal
      accessibilityLabel={label}
      animationType="none"
      navigationBarTranslucent
      onRequestClose={onRequestClose}
      statusBarTranslucent
      transparent
    >
      <GestureHandlerRootView style={styles.fill}>{children}</GestureHandlerRootView>
    </Modal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
