import Svg, { Circle, G, Path, Rect } from 'react-native-svg';

import { colors } from '../theme/theme';

interface LogoProps {
  /** At least 20. */
  height?: number;
}

/** The product's name, with a lidded bowl for its first letter. */
export function Logo({ height = 24 }: LogoProps) {
  return (
    <Svg
      accessibilityLabel="Orvane"
      accessibilityRole="image"
      fill="none"
      height={height}
      strokeLinecap="round"
      strokeLinejoin="round"
      viewBox="0 0 132 36"
      width={(height * 132) / 36}
    >
      <Bowl color={colors.primary.p500} />
      <G stroke={colors.secondary.s900} strokeWidth={4.3}>
        <Path d="M40.2 14.2v16.7M40.2 21.4c.5-4.3 3-7.1 6.9-7.2" />
        <Path d="M53.4 14.2l6.5 16.5 6.5-16.5" />
        <Circle cx={79.4} cy={22.6} r={8.3} />
        <Path d="M87.7 14.2v16.7" />
        <Path d="M95.7 14.2v16.7M95.7 21.8c0-4.9 2.9-7.6 6.8-7.6s6.7 2.7 6.7 7.4v9.3" />
        <Path d="M115.9 22.1h13c0-4.7-2.8-7.9-6.6-7.9-4 0-6.9 3.4-6.9 8.3s3 8.4 7.2 8.4c2.5 0 4.4-1 5.8-2.8" />
      </G>
    </Svg>
  );
}

/** The bowl alone, white on its red tile. */
export function LogoMark({ height = 20 }: LogoProps) {
  return (
    <Svg
      accessibilityLabel="Orvane"
      accessibilityRole="image"
      fill="none"
      height={height}
      strokeLinecap="round"
      viewBox="0 0 48 48"
      width={height}
    >
      <Rect fill={colors.primary.p500} height={48} rx={12} width={48} />
      <G transform="translate(6.4 4.2) scale(.98)">
        <Bowl color={colors.secondary.s0} />
      </G>
    </Svg>
  );
}

function Bowl({ color }: { color: string }) {
  return (
    <>
      <Path d="M6.3 14.2a12.4 12.4 0 0 1 23.4 0" stroke={color} strokeWidth={4.6} />
      <Path d="M3.4 20.6h29.2c0 6-5.6 12.6-14.6 12.6S3.4 26.6 3.4 20.6z" fill={color} />
    </>
  );
}
