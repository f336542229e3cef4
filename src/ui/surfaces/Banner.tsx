/*
 * Draws a message box whose colours, icon and test id all follow from one key, the variant. Both
 * lookup records are typed by `BannerType`, so a new entry in `Banner_types` doesn't compile until
 * it has a style and an icon. The children sit in a column beside the icon, or take the whole row
 * without it.
 */
import type { Icon } from 'phosphor-react-native';
import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { WarningCircleIcon } from 'phosphor-react-native/src/icons/WarningCircle';
import type { ReactNode } from 'react';
import { type DimensionValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { colors } from '../theme/theme';

export const Banner_types = { info: 'info', error: 'error', warning: 'warning', success: 'success' } as const;

/**
 * The union of the object's values, so it grows with the object and needs no second list.
 */
export type BannerType = (typeof Banner_types)[keyof typeof Banner_types];

export const Banner_Styles: Record<BannerType, ViewStyle> = {
  info: { backgroundColor: colors.info.i50, borderColor: colors.info.i100, borderWidth: 1 },
  error: { backgroundColor: colors.primary.p100, borderColor: colors.error.e100, borderWidth: 1 },
  warning: { backgroundColor: colors.warning.w25, borderColor: colors.warning.w100, borderWidth: 1 },
  success: { backgroundColor: colors.success.s10, borderColor: colors.success.s100, borderWidth: 1 },
};

/**
 * Errors and warnings share an icon, so on screen only their colours tell them apart.
 */
export const Banner_Icons: Record<BannerType, Icon> = {
  info: InfoIcon,
  error: WarningCircleIcon,
  warning: WarningCircleIcon,
  success: CheckCircleIcon,
};

interface BannerProps {
  variant: BannerType;
  showDefaultIcon?: boolean;
  height?: DimensionValue;
  width?: DimensionValue;
  padding?: DimensionValue;
  /**
   * Comes last in the style list, so a property set here wins over the same one from the variant
   * or from the sizes above.
   */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A bordered message box. */
export function Banner({
  variant,
  showDefaultIcon = true,
  height,
  width,
  padding = 12,
  style,
  children,
}: BannerProps) {
  // The capital letter matters: JSX takes a lower-case tag for a built-in element, not for a
  // variable.
  const DefaultIcon = Banner_Icons[variant];
  return (
    <View
      // An error's text is an alert already, which screen readers announce by itself.
      aria-live={variant === 'error' ? undefined : 'polite'}
      style={[styles.banner, Banner_Styles[variant], { height, padding, width }, style]}
      testID={`banner-${variant}`}
    >
      {showDefaultIcon && (
        <View style={styles.icon}>
          <DefaultIcon color={colors.secondary.s900} size={20} weight="fill" />
        </View>
      )}
      <View style={[styles.content, !showDefaultIcon && styles.wholeWidth]}>{children}</View>
    </View>
  );
}

/**
 * The icon's 10% and the content's 90% fill the row exactly. Long content therefore wraps within
 * its own column.
 */
const styles = StyleSheet.create({
  banner: { alignItems: 'flex-start', borderRadius: 8, flexDirection: 'row' },
  icon: { alignItems: 'center', width: '10%' },
  content: { flexDirection: 'row', flexWrap: 'wrap', width: '90%' },
  wholeWidth: { width: '100%' },
});
