import { useLayoutEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { FullWindowOverlay } from 'react-native-screens';

import type { OverlayWindowProps } from './OverlayWindow';

// iOS shows one system modal at a time and drops a second one, even while the first is closing. A view over the whole
// window has no such limit.
export function OverlayWindow({ onRequestClose, children }: OverlayWindowProps) {
  // This view doesn't take the focus from a field behind it, whose keyboard would cover the sheet.
  useLayoutEffect(() => Keyboard.dismiss(), []);
  return (
    <FullWindowOverlay>
      <GestureHandlerRootView style={styles.fill}>
        <View accessibilityViewIsModal onAccessibilityEscape={onRequestClose} style={styles.fill}>
          {children}
        </View>
      </GestureHandlerRootView>
    </FullWindowOverlay>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
