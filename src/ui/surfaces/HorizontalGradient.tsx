import { LinearGradient } from 'expo-linear-gradient';
import type { StyleProp, ViewStyle } from 'react-native';

export interface HorizontalGradientProps {
  colors: readonly [string, string, ...string[]];
  /** Where the first colour is: 0 is the left edge, 1 the right one. */
  from?: number;
  /** Where the last colour is. */
  to?: number;
  style?: StyleProp<ViewStyle>;
}

export const HorizontalGradient = ({ from = 0, to = 1, ...rest }: HorizontalGradientProps) => (
  <LinearGradient {...rest} end={{ x: to, y: 0.5 }} start={{ x: from, y: 0.5 }} />
);
