import { type ReactNode, useEffect } from 'react';
import { AccessibilityInfo, type ColorValue, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import Animated, { Easing, FadeOut, Keyframe } from 'react-native-reanimated';

import { isIos } from '../theme/sizing';
import { colors, shadows } from '../theme/theme';

interface ToastProps {
  /** The message for screen readers. */
  announcement: string;
  backgroundColor?: ColorValue;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A short message that floats over a page. */
export function Toast({ announcement, backgroundColor = colors.background.b0, style, children }: ToastProps) {
  useEffect(() => {
    // iOS doesn't read out new content by itself. Delayed until the pressed button has announced its new state.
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
