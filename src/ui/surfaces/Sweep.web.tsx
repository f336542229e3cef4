import { StyleSheet, View } from 'react-native';

import type { SweepProps } from './Sweep';

const isMotionReduced = () => matchMedia('(prefers-reduced-motion: reduce)').matches;

// The first screen has a placeholder, and wouldn't need the animation library for anything else.
export function Sweep({ children, duration, style }: SweepProps) {
  if (isMotionReduced()) return null;
  return <View style={[style, styles.sweep, { animationDuration: `${duration}ms` }]}>{children}</View>;
}

// React Native doesn't know these properties.
const animation: object = {
  animationIterationCount: 'infinite',
  animationKeyframes: {
    from: { transform: 'translateX(-125%)' },
    to: { transform: 'translateX(100%)' },
  },
  animationTimingFunction: 'ease-in-out',
};

const styles = StyleSheet.create({ sweep: animation });
