import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

import { arcPath } from '@/ui/charts/arcs';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { SCORE_BANDS } from './scoreBands';

export interface NeedleGaugeOptions {
  /** From 0 to 100. Without one the gauge is grey and reads "N/A". */
  score: number | null | undefined;
  fontSize: number;
  /** Shows the figure below the dial instead of in its middle. */
  isScoreBelow?: boolean;
}

// The dial is drawn around the origin, with an outer radius of 50.
const THICKNESS = 8;
const RADIUS = 50 - THICKNESS / 2;
/** The height divided by the width. It is less than 1, because the dial is open at the bottom. */
const HEIGHT = 0.76;
const GAP_DEGREES = 1.2;
const NEEDLE = 'M -4 0 L 0 -37 L 4 0 Z';
/** Only the needle's tip is drawn, because the figure is in the middle. */
const NEEDLE_TIP = 'M -5 -27 L 0 -40 L 5 -27 Q 0 -28.5 -5 -27 Z';

const toAngle = (score: number) => -120 + 2.4 * Math.max(0, Math.min(score, 100));

/** Each band has two segments, so that the gaps mark every ten points. */
const SEGMENTS = SCORE_BANDS.flatMap((color) => [color, color]).map((color, index) => ({
  color,
  path: arcPath(RADIUS, toAngle(index * 10) + GAP_DEGREES, toAngle(index * 10 + 10) - GAP_DEGREES),
}));

/** A Savorix score on a dial of five coloured bands. The dial is three quarters as high as it is wide. */
export function NeedleGauge({
  score,
  fontSize,
  isScoreBelow,
  width,
}: NeedleGaugeOptions & { width: number }) {
  const figure = score ?? 'N/A';
  const lineHeight = Math.round(fontSize * 1.2);
  const place = isScoreBelow
    ? { marginTop: -width * 0.1 }
    : ({ position: 'absolute', top: (width - lineHeight) / 2 } as const);
  return (
    <View
      accessibilityLabel={`Savorix Score ${figure}`}
      accessibilityRole="image"
      accessible
      style={[styles.gauge, { width }]}
    >
      <Svg height={width * HEIGHT} viewBox={`-50 -50 100 ${100 * HEIGHT}`} width={width}>
        {SEGMENTS.map(({ color, path }) => (
          <Path
            d={path}
            fill="none"
            key={path}
            stroke={score == null ? colors.preference_null : color}
            strokeWidth={THICKNESS}
          />
        ))}
        {score != null && (
          <Path
            d={isScoreBelow ? NEEDLE : NEEDLE_TIP}
            fill={colors.medium_slate}
            transform={`rotate(${toAngle(score)})`}
          />
        )}
        {score != null && isScoreBelow && (
          <Circle fill={colors.bgUnshaded} r={4} stroke={colors.medium_slate} strokeWidth={3} />
        )}
      </Svg>
      <Text numberOfLines={1} style={[styles.figure, { fontSize, lineHeight }, place]}>
        {figure}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  gauge: { alignItems: 'center' },
  figure: { ...textStyles.label, color: colors.medium_slate },
});
