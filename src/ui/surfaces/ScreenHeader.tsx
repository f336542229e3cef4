import { ArrowRight } from 'phosphor-react-native/src/icons/ArrowRight';
import type { ReactNode } from 'react';
import {
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';

import { OvButton } from '../buttons/OvButton';
import { triggerVibration } from '../haptics';
import { Text } from '../Text';
import { colors, fontSizes, shadows, textStyles } from '../theme/theme';
import { useCustomRouter } from '../useCustomRouter';

interface ScreenHeaderProps {
  title?: string;
  titleFontSize?: number;
  titleTextAlign?: TextStyle['textAlign'];
  hasBackButton?: boolean;
  iconColor?: string;
  backButtonStyle?: StyleProp<ViewStyle>;
  height?: DimensionValue;
  paddingBottom?: number;
  borderBottomLeftRadius?: number;
  borderBottomRightRadius?: number;
  hideBoxShadow?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Content at the end of the bar. */
  children?: ReactNode;
  childrenContainerStyle?: StyleProp<ViewStyle>;
}

export function ScreenHeader({
  title = '',
  titleFontSize = fontSizes.large,
  titleTextAlign = 'left',
  hasBackButton = false,
  iconColor = colors.secondary.s900,
  backButtonStyle,
  height,
  paddingBottom = 5,
  borderBottomLeftRadius = 0,
  borderBottomRightRadius = 0,
  hideBoxShadow = false,
  style,
  children,
  childrenContainerStyle,
}: ScreenHeaderProps) {
  return (
    <View
      style={[
        styles.bar,
        { borderBottomLeftRadius, borderBottomRightRadius, height, paddingBottom },
        style,
        // Applied after the caller's style: only `hideBoxShadow` removes the shadow.
        !hideBoxShadow && shadows.rest,
      ]}
    >
      {hasBackButton && <BackButton color={iconColor} style={backButtonStyle} />}
      {title !== '' && (
        <Text
          accessibilityRole="header"
          style={[styles.title, { fontSize: titleFontSize, textAlign: titleTextAlign }]}
        >
          {title}
        </Text>
      )}
      <View style={[styles.end, childrenContainerStyle]}>{children}</View>
    </View>
  );
}

function BackButton({ color, style }: { color: string; style: StyleProp<ViewStyle> }) {
  const { navigation } = useCustomRouter();
  return (
    <OvButton
      accessibilityLabel="Back"
      onClick={() => {
        triggerVibration();
        navigation.goBack();
      }}
      style={[styles.back, style]}
    >
      <ArrowRight color={color} size={15} weight="bold" />
    </OvButton>
  );
}

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    flexDirection: 'row',
    paddingHorizontal: 16,
    zIndex: 1,
  },
  // Extends the arrow's touch area by 20 without taking space.
  back: { margin: -20, marginRight: -8, padding: 20, transform: [{ rotate: '180deg' }] },
  title: { ...textStyles.strong, color: colors.secondary.s900, flex: 1 },
  end: { flex: 0.1 },
});
