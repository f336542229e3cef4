import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  type ColorValue,
  type DimensionValue,
  type GestureResponderEvent,
  type Insets,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type TouchableOpacityProps,
  View,
  type ViewStyle,
} from 'react-native';

import { Text } from '../Text';
import { colors, disabledColors, textStyles } from '../theme/theme';
import { growTouchArea, LINE_HEIGHT } from '../touchArea';

export const BUTTON_TYPES = { icon: 'icon', link: 'link', outline: 'outline', primary: 'primary' } as const;

/** "bare" and "tab" are the button without background and border. */
export type ButtonVariant = keyof typeof BUTTON_TYPES | 'bare' | 'tab';

const FULLY_ROUND = 30;

export const Button_Styles: Partial<Record<ButtonVariant, ViewStyle>> = {
  primary: { backgroundColor: colors.primary.p500, borderRadius: FULLY_ROUND },
  outline: {
    backgroundColor: colors.background.b0,
    borderColor: colors.secondary.s900,
    borderRadius: FULLY_ROUND,
    borderWidth: 1,
  },
  icon: {
    backgroundColor: colors.background.b0,
    borderColor: colors.secondary.s900,
    borderRadius: FULLY_ROUND,
    borderWidth: 1,
  },
  link: { backgroundColor: colors.background.b0, borderRadius: FULLY_ROUND },
};

export const Button_Label_Styles: Partial<Record<ButtonVariant, TextStyle>> = {
  primary: { ...textStyles.heading, color: colors.background.b0 },
  outline: { ...textStyles.heading, color: colors.secondary.s900 },
  icon: { ...textStyles.heading, color: colors.secondary.s900 },
  link: { ...textStyles.body, color: colors.primary.p500, textDecorationLine: 'underline' },
};

type AccessibilityProps = Pick<
  TouchableOpacityProps,
  | 'accessibilityHint'
  | 'accessibilityLabel'
  | 'accessibilityRole'
  | 'aria-checked'
  | 'aria-expanded'
  | 'aria-selected'
  | 'testID'
>;

export interface OvButtonProps extends AccessibilityProps {
  variant?: ButtonVariant;
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  children?: ReactNode;
  /** Puts the children into a view of their own. */
  childrenContainerStyle?: StyleProp<ViewStyle>;
  onClick?: ((event: GestureResponderEvent) => void) | null;
  disabled?: boolean;
  /** Shows a spinner instead of the label. Set `disabled` as well if the button may not be pressed meanwhile. */
  isLoading?: boolean;
  loaderColor?: ColorValue;
  height?: DimensionValue;
  width?: DimensionValue;
  padding?: DimensionValue;
  borderRadius?: number;
  borderColor?: ColorValue;
  hitSlop?: number | Insets;
  style?: StyleProp<ViewStyle>;
}

export function OvButton({
  variant = 'bare',
  label = '',
  labelStyle,
  children,
  childrenContainerStyle,
  onClick,
  disabled = false,
  isLoading = false,
  loaderColor,
  height,
  width,
  padding,
  borderRadius,
  borderColor,
  hitSlop,
  style,
  accessibilityLabel = label || undefined,
  ...accessibility
}: OvButtonProps) {
  // A button that shows its spinner keeps its colours.
  const isOff = disabled && !isLoading;
  const look: ViewStyle = StyleSheet.flatten([
    styles.button,
    Button_Styles[variant],
    isOff && styles.disabled,
    borderColor !== undefined && { borderColor },
    borderRadius !== undefined && { borderRadius },
    { height, padding, width },
    style,
  ]);
  const isGrey = isOff && look.backgroundColor === styles.disabled.backgroundColor;
  const labelLook: TextStyle = StyleSheet.flatten([
    styles.label,
    Button_Label_Styles[variant],
    isGrey && styles.labelOnGrey,
    labelStyle,
  ]);
  return (
    <TouchableOpacity
      accessibilityRole="button"
      {...accessibility}
      accessibilityLabel={accessibilityLabel}
      activeOpacity={0.4}
      aria-busy={isLoading}
      aria-disabled={disabled}
      delayPressIn={0}
      disabled={disabled}
      hitSlop={hitSlop ?? growTouchArea(look.width, look.height ?? look.minHeight ?? LINE_HEIGHT)}
      onPress={onClick ?? undefined}
      style={look}
    >
      {label !== '' && !isLoading && <Text style={labelLook}>{label}</Text>}
      {childrenContainerStyle ? <View style={childrenContainerStyle}>{children}</View> : children}
      {isLoading && <ActivityIndicator aria-hidden color={loaderColor ?? labelLook.color} size="small" />}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', opacity: 1 },
  disabled: { backgroundColor: disabledColors.ground, opacity: 0.8 },
  label: { color: colors.secondary.s900, textAlign: 'center' },
  labelOnGrey: { color: disabledColors.label },
});
