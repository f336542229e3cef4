import { StyleSheet, View } from 'react-native';

import type { SweepProps } from './Sweep';

const isMotionReduced = () => matchMedia('(prefers-reduced-motion: reduce)').matches;

// Uses a CSS animation, so that the first screen needn't load the animation library.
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
