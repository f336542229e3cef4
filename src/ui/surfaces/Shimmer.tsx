import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { getApplicationWindow } from '../theme/applicationWindow';
import { addOpacityToColor, colors } from '../theme/theme';
import { HorizontalGradient } from './HorizontalGradient';
import { Sweep } from './Sweep';

interface ShimmerProps {
  colors?: readonly [string, string, ...string[]];
  /** Duration of one sweep in milliseconds. */
  duration?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The colour below the moving light. */
export const SHIMMER_GROUND = colors.productType.pantrio100;

const DEFAULT_COLORS = [SHIMMER_GROUND, colors.info.i25] as const;
const SWEEP_MS = 1500;

/** A placeholder for loading content: light runs over the shape given by `style`. */
export function Shimmer({
  colors: tones = DEFAULT_COLORS,
  duration = SWEEP_MS,
  style,
  children,
}: ShimmerProps) {
  return (
    <View style={[{ backgroundColor: tones[0] }, style, styles.clipped]}>
      <Sweep duration={duration} style={styles.light}>
        <HorizontalGradient colors={tones} from={0.2692} style={styles.fill} to={1.5949} />
        {/* Ends with the colour it starts with; otherwise the layer's edge would be visible. */}
        <HorizontalGradient colors={tones} from={1} style={styles.front} to={-0.814} />
      </Sweep>
      {children}
    </View>
  );
}

/** The colour of a plain shape under a `Sheen`. */
export const SHAPE_COLOR = colors.info.i25;

const CLEAR = addOpacityToColor(colors.background.b0, 0);
const SHEEN = [CLEAR, addOpacityToColor(colors.background.b0, 0.7), CLEAR] as const;

/**
 * One light that moves over its whole parent. For a placeholder of many shapes, draw plain views under this: it costs
 * much less than a `Shimmer` for each.
 */
export function Sheen({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.cover, style, styles.clipped]}>
      <Sweep duration={SWEEP_MS} style={styles.light}>
        <HorizontalGradient colors={SHEEN} style={styles.fill} />
      </Sweep>
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { inset: 0, pointerEvents: 'none', position: 'absolute', zIndex: 3 },
  clipped: { overflow: 'hidden' },
  // As wide as the window, because a narrow light would only flash on a small placeholder.
  light: {
    bottom: 0,
    left: 0,
    minWidth: getApplicationWindow().width,
    pointerEvents: 'none',
    position: 'absolute',
    top: 0,
    width: '100%',
  },
  fill: { flex: 1 },
  front: { bottom: 0, left: '100%', position: 'absolute', top: 0, width: 80 },
});
