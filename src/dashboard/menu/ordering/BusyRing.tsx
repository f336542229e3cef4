import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { css, useReducedMotion } from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';

import { colors } from '@/ui/theme/theme';

const SIZE = 26;
const RADIUS = SIZE / 2 - 1;

interface BusyRingProps {
  /** Shown inside the ring. */
  children: ReactNode;
  isBusy: boolean;
}

/** A spinner around a number that is being saved. */
export function BusyRing({ children, isBusy }: BusyRingProps) {
  const isStill = useReducedMotion();
  return (
    <View style={styles.place}>
      {children}
      {isBusy && (
        <Animated.View
          accessibilityLabel="Saving"
          accessibilityRole="progressbar"
          style={[styles.ring, !isStill && motion.turn]}
        >
          <Svg height={SIZE} width={SIZE}>
            <Circle
              cx={SIZE / 2}
              cy={SIZE / 2}
              fill="none"
              r={RADIUS}
              stroke={colors.secondary.s900}
              strokeDasharray={`${RADIUS * 2} ${RADIUS * 5}`}
              strokeLinecap="round"
              strokeWidth={2}
            />
          </Svg>
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { alignItems: 'center', height: SIZE, justifyContent: 'center', width: SIZE },
  ring: { inset: 0, position: 'absolute' },
});

const motion = css.create({
  turn: {
    animationDuration: 900,
    animationIterationCount: 'infinite',
    animationName: { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '360deg' }] } },
    animationTimingFunction: 'linear',
  },
});
