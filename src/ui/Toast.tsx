import { type ReactNode, useEffect } from 'react';
import { AccessibilityInfo, type ColorValue, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import Animated, { Easing, FadeOut, Keyframe } from 'react-native-reanimated';

import { isIos } from './sizing';
import { colors, shadows } from './theme';

interface ToastProps {
  /** What it says, in words. */
  announcement: string;
  backgroundColor?: ColorValue;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A rounded message that floats over a page for a moment. */
export function Toast({ announcement, backgroundColor = colors.background.b0, style, children }: ToastProps) {
  useEffect(() => {
    // iOS doesn't read out what appears by itself. After the pressed button has told its new state.
    if (isIos()) AccessibilityInfo.announceForAccessibilityWithOptions(announcement, { queue: true });
  }, [announcement]);
  return (
    <Animated.View
      aria-live="polite"
      entering={RISE}
      exiting={FadeOut.duration(160)}
      style={[styles.toast, { backgroundColor }, style]}
    >
      {children}
    </Animated.View>
  );
}

const RISE = new Keyframe({
  0: { opacity: 0, transform: [{ translateY: 12 }] },
  100: { easing: Easing.out(Easing.cubic), opacity: 1, transform: [{ translateY: 0 }] },
}).duration(200);

const styles = StyleSheet.create({
  toast: { alignItems: 'center', borderRadius: 40, flexDirection: 'row', ...shadows.float },
});
