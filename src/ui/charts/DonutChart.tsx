import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { colors } from '../theme/theme';
import { arcPath } from './arcs';

interface DonutChartProps {
  radius?: number;
  /** The ring's thickness as a share of its radius. */
  strokeToRadiusRatio?: number;
  percentage?: number;
  strokeColor?: string;
  emptyColor?: string;
  /** Only the upper half, which fills from the left. */
  isHalf?: boolean;
  centerContent?: ReactNode;
}

/** A half ring's height as a share of its width, with room for its round ends. */
const HALF_HEIGHT = 0.6;

/** A ring that fills clockwise from the top. It's drawn `radius` wide. */
export function DonutChart({
  radius = 70,
  strokeToRadiusRatio = 0.4,
  percentage = 40,
  strokeColor = colors.success.s100,
  emptyColor = '#E5EFF5',
  isHalf = false,
  centerContent,
}: DonutChartProps) {
  const viewSize = radius * 2.5;
  const [start, sweep, height] = isHalf ? [-90, 180, HALF_HEIGHT] : [0, 360, 1];
  const upTo = (percent: number) => arcPath(radius, start, start + (sweep * Math.min(percent, 100)) / 100);
  const ring = { fill: 'none', strokeLinecap: 'round', strokeWidth: radius * strokeToRadiusRatio } as const;
  return (
    <View style={[styles.chart, isHalf && styles.half, { height: radius * height, width: radius }]}>
      <Svg
        height={radius * height}
        style={styles.ring}
        viewBox={`${-viewSize / 2} ${-viewSize / 2} ${viewSize} ${viewSize * height}`}
        width={radius}
      >
        <Path {...ring} d={upTo(100)} stroke={emptyColor} />
        {percentage > 0 && <Path {...ring} d={upTo(percentage)} stroke={strokeColor} />}
      </Svg>
      {centerContent}
    </View>
  );
}

const styles = StyleSheet.create({
  chart: { alignItems: 'center', justifyContent: 'center' },
  half: { justifyContent: 'flex-end' },
  ring: { position: 'absolute' },
});
