import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';

interface Hatch {
  /** Size of the filled square; `containerStyle` may show less of it. */
  size: number;
  lineColor: string;
  lineWidth: number;
  /** Distance between two lines. */
  margin: number;
}

interface NoServiceAvailableProps extends Hatch {
  containerStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** One path for all lines: a week without service would otherwise have hundreds of elements. */
function getHatchPath({ lineWidth, margin, size }: Omit<Hatch, 'lineColor'>): string {
  const step = lineWidth + margin;
  const count = Math.ceil((2 * size) / step) + 1;
  return Array.from({ length: count }, (_, index) => {
    const x = index * step - margin - size;
    return `M${x} ${size}L${x + size} 0`;
  }).join('');
}

/** Hatching behind the children, for days without service. */
export function NoServiceAvailable({
  children,
  containerStyle,
  lineColor,
  ...hatch
}: NoServiceAvailableProps) {
  const { lineWidth, size } = hatch;
  return (
    <View style={[styles.box, { height: size, width: size }, containerStyle]}>
      <Svg height={size} style={styles.lines} width={size}>
        <Path d={getHatchPath(hatch)} stroke={lineColor} strokeWidth={lineWidth} />
      </Svg>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  lines: { left: 0, position: 'absolute', top: 0 },
});
