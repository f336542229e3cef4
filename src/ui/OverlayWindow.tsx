import type { ReactNode } from 'react';
import { Modal, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

export interface OverlayWindowProps {
  /** What a screen reader calls the layer. */
  label?: string;
  /** The system's wish to close: the hardware back button, Escape, a screen reader's gesture. */
  onRequestClose: () => void;
  children: ReactNode;
}

/** A layer above the whole application that takes the focus and gives it back. Any number may lie above each other. */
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
