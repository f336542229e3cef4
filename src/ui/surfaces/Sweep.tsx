import { type ReactNode, useEffect, useState } from 'react';
import { AccessibilityInfo, Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';

import { getApplicationWindow } from '../theme/applicationWindow';

export interface SweepProps {
  children: ReactNode;
  /** Of one run, in milliseconds. */
  duration: number;
  style: StyleProp<ViewStyle>;
}

/**
 * Moves a light as wide as the window from left to right, again and again. Draws nothing if the user wants less motion.
 * Uses React Native's own animations, so that the first screen needn't load the animation library.
 */
export function Sweep({ children, duration, style }: SweepProps): ReactNode {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const timing = { duration, easing: Easing.inOut(Easing.ease), toValue: 1, useNativeDriver: true };
    const sweep = Animated.loop(Animated.timing(progress, timing));
    let isShown = true;
    void AccessibilityInfo.isReduceMotionEnabled().then((isReduced) => {
      if (isShown && !isReduced) sweep.start();
    });
    return () => {
      isShown = false;
      sweep.stop();
    };
  }, [duration, progress]);
  const { width } = getApplicationWindow();
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [-1.25 * width, width] });
  return <Animated.View style={[style, { transform: [{ translateX }] }]}>{children}</Animated.View>;
}
