/*
 * Wraps its children in an inner view and puts that into a `View` or, given `onClick`, into a
 * `Pressable`, with the same styles for both. Props that aren't named in the signature are spread
 * on the outer element.
 */
import type { ReactNode } from 'react';
import {
  type ColorValue,
  type DimensionValue,
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { selectedState } from '../selectedState';
import { colors } from '../theme/theme';
import { growTouchArea } from '../touchArea';

interface PillProps extends Pick<PressableProps, 'accessibilityLabel' | 'aria-selected' | 'testID'> {
  backgroundColor?: ColorValue;
  borderRadius?: number;
  alignItems?: ViewStyle['alignItems'];
  width?: DimensionValue;
  height?: DimensionValue;
  maxWidth?: DimensionValue;
  padding?: DimensionValue;
  /**
   * Null counts as no handler, just like leaving it out.
   */
  onClick?: ((event: GestureResponderEvent) => void) | null;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A rounded container, and a button when it has an `onClick`. */
export function Pill({
  backgroundColor = colors.background.b0,
  borderRadius = 20,
  alignItems = 'center',
  width,
  height,
  maxWidth,
  padding,
  onClick,
  style,
  children,
  ...accessibility
}: PillProps) {
  // The caller's `style` is last and wins over the separate props, for example over the default
  // radius of 20.
  const look = [
    styles.pill,
    { alignItems, backgroundColor, borderRadius, height, maxWidth, padding, width },
    style,
  ];
  // The limit of 100% keeps wide children from making this view wider than the pill.
  const content = <View style={styles.content}>{children}</View>;
  if (!onClick) {
    return (
      <View {...accessibility} style={look}>
        {content}
      </View>
    );
  }
  // `selectedState` has to follow the spread, since it decides which of the two aria attributes
  // the platform gets. The touch area is worked out from the `width` and `height` props, so a size
  // given only in `style` doesn't count.
  return (
    <Pressable
      accessibilityRole="button"
      {...accessibility}
      {...selectedState(accessibility['aria-selected'])}
      hitSlop={growTouchArea(width, height)}
      onPress={onClick}
      style={look}
    >
      {content}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: { justifyContent: 'center' },
  content: { justifyContent: 'center', maxWidth: '100%' },
});
