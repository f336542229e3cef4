/*
 * Wraps any content in a touchable whose touch area is computed from the size in the caller's
 * style.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle } from 'react-native';

import { growTouchArea, LINE_HEIGHT } from '@/ui/touchArea';

interface IconButtonProps {
  children: ReactNode;
  onClick: () => void;
  /** Needed unless the content has a text. */
  accessibilityLabel?: string;
  disabled?: boolean;
  /**
   * A `width` and `height` given here also determine the touch area.
   */
  style?: StyleProp<ViewStyle>;
}

/** A button for an icon, or for a short row with an icon. */
export function IconButton({
  children,
  onClick,
  accessibilityLabel,
  disabled = false,
  style,
}: IconButtonProps) {
  // Without a size in the style, both sides count as one line of text.
  const { width = LINE_HEIGHT, height = LINE_HEIGHT } = StyleSheet.flatten(style) ?? {};
  return (
    <TouchableOpacity
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="button"
      aria-disabled={disabled}
      delayPressIn={0}
      disabled={disabled}
      hitSlop={growTouchArea(width, height)}
      onPress={() => onClick()}
      style={[style, disabled && styles.disabled]}
    >
      {children}
    </TouchableOpacity>
  );
}

/**
 * Comes after the caller's style, so a disabled button is faded even if that style sets an
 * opacity.
 */
const styles = StyleSheet.create({ disabled: { opacity: 0.2 } });
