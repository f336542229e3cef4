/*
 * Builds a chip from `Card`, replacing the card's look with styles of its own and drawing the text
 * itself instead of using the card's title. The selection is handed over as `aria-selected` and
 * not as `isSelected`, so screen readers learn of it but the card's own border and shadow for a
 * selected panel stay away.
 */
import type { ReactNode } from 'react';
import {
  type ColorValue,
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { Text } from '../Text';
import { colors, fontSizes, textStyles } from '../theme/theme';
import { growTouchArea } from '../touchArea';
import { Card } from './Card';

interface OutlinedTabSelectorProps {
  text?: string;
  textStyle?: StyleProp<TextStyle>;
  isSelected?: boolean;
  /**
   * Without it the card draws a plain view, so the chip is no button and its `hitSlop` is dropped.
   */
  onClick?: (event: GestureResponderEvent) => void;
  /**
   * Colours only the outline of a chip that isn't selected; its text keeps its own colour.
   */
  inactiveColor?: ColorValue;
  borderWidth?: number;
  /** Also the radius of the corners, so that a chip with a width has round ends. */
  width?: number;
  height?: number;
  /** Drawn after the text. */
  customComponent?: ReactNode;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
}

/** An outlined chip that selects one of several options. */
export function OutlinedTabSelector({
  text = '',
  textStyle,
  isSelected = false,
  onClick,
  inactiveColor = colors.secondary.s400,
  borderWidth = 1,
  width,
  height,
  customComponent,
  style,
  accessibilityLabel,
}: OutlinedTabSelectorProps) {
  // All these styles follow the card's own, and the caller's `style` comes last, so it can even
  // replace the border colour that shows the selection.
  return (
    <Card
      accessibilityLabel={accessibilityLabel}
      aria-selected={isSelected}
      hitSlop={growTouchArea(width, height)}
      onClick={onClick}
      style={[
        styles.chip,
        { borderRadius: width, borderWidth, height, width },
        { borderColor: isSelected ? colors.secondary.s900 : inactiveColor },
        style,
      ]}
    >
      {text !== '' && <Text style={[styles.text, isSelected && styles.selectedText, textStyle]}>{text}</Text>}
      {customComponent}
    </Card>
  );
}

/**
 * The transparent background and the margin of 0 cancel the card's background and its margin of
 * 10.
 */
const styles = StyleSheet.create({
  chip: {
    alignItems: 'center',
    backgroundColor: colors.transparent,
    columnGap: 6,
    flexDirection: 'row',
    justifyContent: 'center',
    marginHorizontal: 0,
  },
  text: { ...textStyles.body, color: colors.secondary.s500, flexShrink: 1, fontSize: fontSizes.large },
  selectedText: { ...textStyles.strong, color: colors.secondary.s900 },
});
