import { Image } from 'expo-image';
import { useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Defs, Ellipse, LinearGradient, RadialGradient, Stop } from 'react-native-svg';

interface Scene {
  /** The disc's colours, top and bottom. */
  disc: readonly [string, string];
  thing: number;
  companion: number;
  garnish: number;
  /** Rotation of the thing in degrees. */
  lean?: number;
}

const GREEN = ['#E2EFD3', '#CFE0B8'] as const;
const ROSE = ['#FFDFD9', '#FDC9C6'] as const;
const PEACH = ['#FFE6D0', '#FCD2B0'] as const;
const YELLOW = ['#FFEEC3', '#FBE0A3'] as const;

// Each picture is required separately, so that only these are bundled.
const SCENES = {
  orderPlaced: {
    disc: GREEN,
    thing: require('@lobehub/fluent-emoji-3d/assets/1f4e6.webp'),
    companion: require('@lobehub/fluent-emoji-3d/assets/1f389.webp'),
    garnish: require('@lobehub/fluent-emoji-3d/assets/1f33f.webp'),
  },
  schedule: {
    disc: ROSE,
    thing: require('@lobehub/fluent-emoji-3d/assets/1f4c5.webp'),
    companion: require('@lobehub/fluent-emoji-3d/assets/1f957.webp'),
    garnish: require('@lobehub/fluent-emoji-3d/assets/1f345.webp'),
  },
  billing: {
    disc: PEACH,
    thing: require('@lobehub/fluent-emoji-3d/assets/1f4b3.webp'),
    companion: require('@lobehub/fluent-emoji-3d/assets/1f35b.webp'),
    garnish: require('@lobehub/fluent-emoji-3d/assets/1f33f.webp'),
    lean: -8,
  },
  nothingFound: {
    disc: YELLOW,
    thing: require('@lobehub/fluent-emoji-3d/assets/1f37d-fe0f.webp'),
    companion: require('@lobehub/fluent-emoji-3d/assets/1f50d.webp'),
    garnish: require('@lobehub/fluent-emoji-3d/assets/1f34b.webp'),
  },
  buffet: {
    disc: GREEN,
    thing: require('@lobehub/fluent-emoji-3d/assets/1f958.webp'),
    companion: require('@lobehub/fluent-emoji-3d/assets/1f371.webp'),
    garnish: require('@lobehub/fluent-emoji-3d/assets/1f345.webp'),
  },
  mailSent: {
    disc: GREEN,
    thing: require('@lobehub/fluent-emoji-3d/assets/2709-fe0f.webp'),
    companion: require('@lobehub/fluent-emoji-3d/assets/1f32e.webp'),
    garnish: require('@lobehub/fluent-emoji-3d/assets/1f33f.webp'),
    lean: -6,
  },
  notifications: {
    disc: YELLOW,
    thing: require('@lobehub/fluent-emoji-3d/assets/1f514.webp'),
    companion: require('@lobehub/fluent-emoji-3d/assets/1f371.webp'),
    garnish: require('@lobehub/fluent-emoji-3d/assets/1f33f.webp'),
    lean: -10,
  },
  location: {
    disc: PEACH,
    thing: require('@lobehub/fluent-emoji-3d/assets/1f3e2.webp'),
    companion: require('@lobehub/fluent-emoji-3d/assets/1f371.webp'),
    garnish: require('@lobehub/fluent-emoji-3d/assets/1f336-fe0f.webp'),
  },
  locationSaved: {
    disc: GREEN,
    thing: require('@lobehub/fluent-emoji-3d/assets/1f3e2.webp'),
    companion: require('@lobehub/fluent-emoji-3d/assets/2705.webp'),
    garnish: require('@lobehub/fluent-emoji-3d/assets/1f33f.webp'),
  },
  tasteProfile: {
    disc: ROSE,
    thing: require('@lobehub/fluent-emoji-3d/assets/1f35c.webp'),
    companion: require('@lobehub/fluent-emoji-3d/assets/1f44d.webp'),
    garnish: require('@lobehub/fluent-emoji-3d/assets/1f955.webp'),
  },
} satisfies Record<string, Scene>;

export type IllustrationName = keyof typeof SCENES;

interface IllustrationProps {
  name: IllustrationName;
  height?: number;
}

/** One thing, one companion and one garnish on a warm disc. */
export function Illustration({ name, height = 120 }: IllustrationProps) {
  const { disc, thing, companion, garnish, lean = 0 }: Scene = SCENES[name];
  // Browsers look up a gradient's id in the whole page, where a hidden layer may contain the same picture.
  const id = useId();
  const place = (size: number, x: number, y: number) => ({
    height: size * height,
    left: (WIDTH / 2 + x - size / 2) * height,
    top: (0.5 + y - size / 2) * height,
    width: size * height,
  });
  return (
    <View aria-hidden style={{ height, width: WIDTH * height }}>
      <Svg height={height} style={[styles.part, place(1, 0, 0)]} viewBox="0 0 120 120" width={height}>
        <Defs>
          <LinearGradient id={`disc${id}`} x1="0" x2="0" y1="0" y2="1">
            <Stop offset="0" stopColor={disc[0]} />
            <Stop offset="1" stopColor={disc[1]} />
          </LinearGradient>
          <RadialGradient id={`ground${id}`}>
            <Stop offset="0" stopColor="#7A4A1E" stopOpacity="0.28" />
            <Stop offset="1" stopColor="#7A4A1E" stopOpacity="0" />
          </RadialGradient>
        </Defs>
        <Circle cx="60" cy="60" fill={`url(#disc${id})`} r="60" />
        <Ellipse cx="60" cy="106" fill={`url(#ground${id})`} rx="42" ry="8" />
      </Svg>
      <Image
        accessibilityLabel=""
        source={thing}
        style={[styles.part, place(0.86, 0, 0.02), { transform: [{ rotate: `${lean}deg` }] }]}
      />
      <Image accessibilityLabel="" source={companion} style={[styles.part, place(0.48, 0.43, 0.25)]} />
      <Image accessibilityLabel="" source={garnish} style={[styles.part, place(0.37, -0.5, 0.23)]} />
    </View>
  );
}

/** Width of the whole picture relative to its height: companion and garnish extend beyond the disc. */
const WIDTH = 1.38;

const styles = StyleSheet.create({ part: { position: 'absolute' } });
