/*
 * Draws the same content and style list in a `View` or, given `onClick`, in a `Pressable`. The
 * props that are named in the signature set look and behaviour, and the rest is collected in
 * `accessibility` and spread on whichever element is drawn.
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
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { selectedState } from '../selectedState';
import { Text } from '../Text';
import { colors, fontSizes, textStyles } from '../theme/theme';

interface CardProps extends Pick<
  PressableProps,
  'accessibilityLabel' | 'accessibilityRole' | 'accessible' | 'aria-selected' | 'hitSlop' | 'testID'
> {
  title?: string;
  titleFontSize?: number;
  titleStyle?: StyleProp<TextStyle>;
  backgroundColor?: ColorValue;
  borderColor?: ColorValue;
  borderRadius?: number;
  width?: DimensionValue;
  height?: DimensionValue;
  padding?: DimensionValue;
  /**
   * Adds the dark border and the shadow. It is also the state a button reports, unless
   * `aria-selected` is given.
   */
  isSelected?: boolean;
  disabled?: boolean;
  onClick?: ((event: GestureResponderEvent) => void) | null;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A bordered panel. Only with `onClick` is it a button; otherwise taps go to its content and what is behind it. */
export function Card({
  title = '',
  titleFontSize = fontSizes.default,
  titleStyle,
  backgroundColor = colors.background.b0,
  borderColor = colors.background.b0,
  borderRadius,
  width,
  height,
  padding,
  isSelected,
  disabled = false,
  onClick,
  style,
  children,
  ...accessibility
}: CardProps) {
  // Later entries win: with `isSelected`, a `borderColor` of red gives way to the dark one, and a
  // border colour in `style` replaces both.
  const look = [
    styles.card,
    { backgroundColor, borderColor, borderRadius, height, padding, width },
    isSelected && styles.selected,
    style,
  ];
  const content = (
    <>
      {title !== '' && <Text style={[styles.title, { fontSize: titleFontSize }, titleStyle]}>{title}</Text>}
      {children}
    </>
  );
  // `hitSlop` is cleared after the spread, so that a panel without a handler has no enlarged touch
  // area. `disabled` has no effect here.
  if (!onClick) {
    return (
      <View {...accessibility} hitSlop={undefined} style={look}>
        {content}
      </View>
    );
  }
  // The order of the spreads counts. A role from the caller replaces the default one, and
  // `selectedState` must come last because in a browser it clears `aria-selected` in favour of
  // `aria-pressed`. The `??` lets an explicit false win over `isSelected`.
  return (
    <Pressable
      accessibilityRole="button"
      {...accessibility}
      {...selectedState(accessibility['aria-selected'] ?? isSelected)}
      disabled={disabled}
      onPress={onClick}
      style={look}
    >
      {content}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { borderWidth: 1, marginHorizontal: 10 },
  selected: { borderColor: colors.secondary.s900, boxShadow: '-2px 4px 6px rgba(0, 0, 0, 0.08)' },
  title: { ...textStyles.bold, color: colors.secondary.s900 },
});
