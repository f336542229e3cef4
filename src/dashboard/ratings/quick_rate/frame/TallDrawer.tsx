import { type ReactNode, use } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { useOverlayScene } from '@/ui/overlays/overlayMotion';
import { useKeyboardOverlap } from '@/ui/overlays/useKeyboardOverlap';

const UNCOVERED = 60;

interface TallDrawerProps {
  children: ReactNode;
  isVisible: boolean;
  label: string;
  onClose: () => void;
}

/** A drawer that leaves only a strip of the screen uncovered. Its content brings the close button. */
export function TallDrawer({ children, ...drawer }: TallDrawerProps) {
  const { height } = useWindowDimensions();
  return (
    <BottomDrawer {...drawer} height="100%" hideCloseButton style={{ maxHeight: height - UNCOVERED }}>
      <AboveKeyboard>{children}</AboveKeyboard>
    </BottomDrawer>
  );
}

/** Shortens the content. Lifting the whole sheet would push its title under the status bar. */
function AboveKeyboard({ children }: { children: ReactNode }) {
  const overlap = useKeyboardOverlap(useOverlayScene().height);
  const bottomInset = use(SafeAreaInsetsContext)?.bottom ?? 0;
  return (
    <View style={[styles.content, { paddingBottom: Math.max(0, overlap - bottomInset) }]}>{children}</View>
  );
}

const styles = StyleSheet.create({ content: { flex: 1 } });
