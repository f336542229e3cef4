import { Image } from 'expo-image';
import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, Ellipse, LinearGradient, Path, RadialGradient, Stop } from 'react-native-svg';

// The drawing's own size; it is stretched to the screen's width.
const WIDTH = 375;
const HEIGHT = 178;

/**
 * The centre, width and rotation in degrees of each picture. Each is required separately, so that only these are
 * bundled.
 */
const THINGS = [
  { picture: require('@lobehub/fluent-emoji-3d/assets/1f957.webp'), x: 66, y: 45, size: 96, lean: -2 },
  { picture: require('@lobehub/fluent-emoji-3d/assets/1f372.webp'), x: 334, y: 29, size: 84, lean: 0 },
  { picture: require('@lobehub/fluent-emoji-3d/assets/1f32e.webp'), x: 276, y: 71, size: 88, lean: 4 },
  { picture: require('@lobehub/fluent-emoji-3d/assets/1f35b.webp'), x: 180, y: 63, size: 136, lean: 0 },
  { picture: require('@lobehub/fluent-emoji-3d/assets/1f34b.webp'), x: 21, y: 99, size: 41, lean: -24 },
  { picture: require('@lobehub/fluent-emoji-3d/assets/1f345.webp'), x: 105, y: 113, size: 40, lean: -5 },
  { picture: require('@lobehub/fluent-emoji-3d/assets/1f33f.webp'), x: 231, y: 125, size: 44, lean: 28 },
  { picture: require('@lobehub/fluent-emoji-3d/assets/1f951.webp'), x: 352, y: 104, size: 51, lean: 0 },
];

const share = (part: number, whole: number) => `${(100 * part) / whole}%` as const;

/**
 * A drawing of a laid table at the end of signed-out screens. It fills the space below the form and is clipped at the
 * screen's end.
 */
export function SignInBackground() {
  // Browsers look up a gradient's id in the whole page, and the screen below has a drawing too.
  const id = useId();
  return (
    <View aria-hidden style={styles.rest}>
      <View style={styles.space} />
      <View style={styles.drawing}>
        <Svg height="100%" viewBox={`0 0 ${WIDTH} ${HEIGHT}`} width="100%">
          <Defs>
            <LinearGradient id={`table${id}`} x1="0" x2="0" y1="0" y2="1">
              <Stop offset="0" stopColor="#FFDDD4" />
              <Stop offset="1" stopColor="#FFECE3" />
            </LinearGradient>
            <RadialGradient id={`shade${id}`}>
              <Stop offset="0" stopColor="#8A3A2A" stopOpacity="0.36" />
              <Stop offset="1" stopColor="#8A3A2A" stopOpacity="0" />
            </RadialGradient>
          </Defs>
          <Path d={`M0 52Q187.5 -30 375 52V${HEIGHT}H0z`} fill={`url(#table${id})`} />
          {THINGS.map(({ x, y, size }) => (
            <Ellipse
              cx={x + size * 0.08}
              cy={y + size * 0.43}
              fill={`url(#shade${id})`}
              key={x}
              rx={size * 0.5}
              ry={size * 0.1}
            />
          ))}
        </Svg>
        {THINGS.map(({ picture, x, y, size, lean }) => (
          <Image
            accessibilityLabel=""
            key={x}
            source={picture}
            style={[
              styles.thing,
              {
                transform: [{ rotate: `${lean}deg` }],
                left: share(x - size / 2, WIDTH),
                top: share(y - size / 2, HEIGHT),
                width: share(size, WIDTH),
              },
            ]}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  rest: {
    flexBasis: 0,
    flexGrow: 1,
    marginTop: 28,
    minHeight: 92,
    overflow: 'hidden',
  },
  // Moves the drawing to the end, but not beyond: an overflow is clipped at the bottom.
  space: { flexGrow: 1 },
  drawing: { aspectRatio: WIDTH / HEIGHT, flexShrink: 0, width: '100%' },
  thing: { aspectRatio: 1, position: 'absolute' },
});
