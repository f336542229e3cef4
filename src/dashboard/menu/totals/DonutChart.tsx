import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

import { colors } from '@/ui/theme/theme';

interface DonutChartProps {
  radius?: number;
  /** The ring's thickness as a share of its radius. */
  strokeToRadiusRatio?: number;
  percentage?: number;
  strokeColor?: string;
  emptyColor?: string;
  centerContent?: ReactNode;
}

/** A ring that fills clockwise from the top. It's drawn `radius` wide. */
export function DonutChart({
  radius = 70,
  strokeToRadiusRatio = 0.4,
  percentage = 40,
  strokeColor = colors.success.s100,
  emptyColor = '#E5EFF5',
  centerContent,
}: DonutChartProps) {
  const viewSize = radius * 2.5;
  const circumference = 2 * Math.PI * radius;
  const ring = {
    cx: viewSize / 2,
    cy: viewSize / 2,
    fill: 'none',
    r: radius,
    strokeWidth: radius * strokeToRadiusRatio,
  };
  return (
    <View style={[styles.chart, { height: radius, width: radius }]}>
      <Svg height={radius} style={styles.ring} viewBox={`0 0 ${viewSize} ${viewSize}`} width={radius}>
        <Circle {...ring} stroke={emptyColor} />
        {percentage > 0 && (
          <Circle
            {...ring}
            stroke={strokeColor}
            strokeDasharray={[circumference, circumference]}
            strokeDashoffset={circumference * (1 - percentage / 100)}
            strokeLinecap="round"
            transform={`rotate(-90 ${ring.cx} ${ring.cy})`}
          />
        )}
      </Svg>
      {centerContent}
    </View>
  );
}

const styles = StyleSheet.create({
  chart: { alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute' },
});
