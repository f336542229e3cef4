import { View } from 'react-native';

import type { HorizontalGradientProps } from './HorizontalGradient';

// Expo's version measures itself to find its angle, for which the browser lays out the whole page once more.
export function HorizontalGradient({ colors, from = 0, to = 1, style }: HorizontalGradientProps) {
  const isForwards = from < to;
  const stops = colors.map((color, index) => {
    const place = from + ((to - from) * index) / (colors.length - 1);
    return `${color} ${100 * (isForwards ? place : 1 - place)}%`;
  });
  const picture: object = {
    backgroundImage: `linear-gradient(${isForwards ? 90 : 270}deg, ${stops.join(', ')})`,
  };
  return <View style={[picture, style]} />;
}
