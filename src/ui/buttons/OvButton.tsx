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
import { colors, fontFamilies, fontSizes } from '../theme/theme';
import { growTouchArea, LINE_HEIGHT } from '../touchArea';

export const BUTTON_TYPES = { icon: 'icon', link: 'link', outline: 'outline', primary: 'primary' } as const;

const FULLY_ROUND = 30;

export const Button_Styles: Record<string, ViewStyle> = {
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

export const Button_Label_Styles: Record<string, TextStyle> = {
  primary: {
    color: colors.background.b0,
    fontFamily: fontFamilies.MetricSemibold,
    fontSize: fontSizes.default,
  },
  outline: {
    color: colors.secondary.s900,
    fontFamily: fontFamilies.MetricSemibold,
    fontSize: fontSizes.default,
  },
  icon: {
    color: colors.secondary.s900,
    fontFamily: fontFamilies.MetricSemibold,
    fontSize: fontSizes.default,
  },
  link: {
    color: colors.primary.p500,
    fontFamily: fontFamilies.MetricRegular,
    fontSize: fontSizes.small,
    textDecorationLine: 'underline',
  },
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
  /** A value of `BUTTON_TYPES`; any other name gives the bare button, without background and border. */
  variant?: string;
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  children?: ReactNode;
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
  variant = '',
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
  const look: ViewStyle = StyleSheet.flatten([
    styles.button,
    Button_Styles[variant],
    disabled && styles.disabled,
    borderColor !== undefined && { borderColor },
    borderRadius !== undefined && { borderRadius },
    { height, padding, width },
    style,
  ]);
  const isGrey = disabled && look.backgroundColor === styles.disabled.backgroundColor;
  const labelLook: TextStyle = StyleSheet.flatten([
    styles.label,
    Button_Label_Styles[variant],
    isGrey && variant === BUTTON_TYPES.primary && styles.labelOnGrey,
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
      hitSlop={hitSlop ?? growTouchArea(look.width, look.height ?? LINE_HEIGHT)}
      onPress={onClick ?? undefined}
      style={look}
    >
      {label !== '' && !isLoading && <Text style={labelLook}>{label}</Text>}
      <View style={childrenContainerStyle}>{children}</View>
      {isLoading && <ActivityIndicator color={loaderColor ?? labelLook.color} size="small" />}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', opacity: 1 },
  disabled: { backgroundColor: colors.secondary.s200, opacity: 0.8 },
  label: { color: colors.secondary.s900, textAlign: 'center' },
  labelOnGrey: { color: colors.secondary.s700 },
});
