import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

import { colors } from '@/ui/theme/theme';

interface GaugeChartProps {
  centerContent?: ReactNode;
  centerContentStyles?: StyleProp<ViewStyle>;
  emptyColor?: string;
  /** 0 to 100. */
  percentage?: number;
  /** In units of the drawing, which is shown at half its size. */
  radius?: number;
  strokeColor?: string;
  strokeToRadiusRatio?: number;
}

/** An arc that is open at the bottom and fills clockwise. */
export function GaugeChart({
  centerContent,
  centerContentStyles,
  emptyColor = '#E5EFF5',
  percentage = 40,
  radius = 70,
  strokeColor = colors.success.s100,
  strokeToRadiusRatio = 0.15,
}: GaugeChartProps) {
  const circumference = 2 * Math.PI * radius;
  const track = Math.trunc(0.65 * circumference);
  const fill = Math.trunc((track * percentage) / 100);
  const strokeWidth = radius * strokeToRadiusRatio;
  const ring = Math.trunc(radius - strokeWidth / 2);
  const arc = {
    cx: radius,
    cy: radius,
    fill: 'none',
    r: ring,
    strokeLinecap: 'round',
    strokeWidth,
    transform: `rotate(143 ${radius} ${radius})`,
  } as const;
  const disc = ring + 11;
  const inset = (disc - radius) / 2;
  return (
    <View
      style={[
        styles.disc,
        { borderRadius: Math.trunc(disc / 2), height: disc, width: disc },
        centerContentStyles,
      ]}
    >
      {centerContent}
      <Svg
        height={radius}
        style={[styles.arcs, { left: inset, top: inset }]}
        viewBox={`0 0 ${2 * radius} ${2 * radius}`}
        width={radius}
      >
        <Circle {...arc} stroke={emptyColor} strokeDasharray={`${track} ${circumference}`} />
        {/* A line of no length would still show its round end. */}
        {fill > 0 && (
          <Circle {...arc} stroke={strokeColor} strokeDasharray={`${fill} ${circumference - fill}`} />
        )}
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', backgroundColor: colors.background.b0, justifyContent: 'center' },
  arcs: { pointerEvents: 'none', position: 'absolute' },
});
