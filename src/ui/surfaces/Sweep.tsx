import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { css, useReducedMotion } from 'react-native-reanimated';

export interface SweepProps {
  children: ReactNode;
  /** Of one run, in milliseconds. */
  duration: number;
  style: StyleProp<ViewStyle>;
}

/** Moves a light from left to right, again and again. Nothing for people who have asked for less motion. */
export function Sweep({ children, duration, style }: SweepProps) {
  if (useReducedMotion()) return null;
  return (
    <Animated.View key={duration} style={[style, motion.sweep, { animationDuration: duration }]}>
      {children}
    </Animated.View>
  );
}

const motion = css.create({
  sweep: {
    animationIterationCount: 'infinite',
    animationName: {
      from: { transform: [{ translateX: '-125%' }] },
      to: { transform: [{ translateX: '100%' }] },
    },
    animationTimingFunction: 'ease-in-out',
  },
});
