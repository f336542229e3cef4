import { ArrowLeft } from 'phosphor-react-native/src/icons/ArrowLeft';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { OvButton } from '@/ui/buttons/OvButton';
import { LogoMark } from '@/ui/pictures/Logo';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';

interface HeaderProps {
  title: string;
  headerTitleStyle?: StyleProp<TextStyle>;
  /** Replaces the application's logo. Pressing the title goes back as well. */
  showBackButton?: boolean;
  onBackButtonClick?: () => void;
  rightIcon?: ReactNode;
  /** Without it, `rightIcon` handles its own presses. */
  onClick?: () => void;
}

/** The first row of the calendar and of the meal details page. */
export function Header({
  title,
  headerTitleStyle,
  showBackButton = false,
  onBackButtonClick,
  rightIcon,
  onClick,
}: HeaderProps) {
  return (
    <View style={styles.row}>
      <View style={styles.start}>
        {showBackButton ? (
          <OvButton accessibilityLabel="Back" hitSlop={20} onClick={onBackButtonClick}>
            <ArrowLeft color={colors.primary.p500} size={15} weight="bold" />
          </OvButton>
        ) : (
          <LogoMark height={20} />
        )}
        <Text
          accessibilityRole={showBackButton ? 'button' : 'header'}
          numberOfLines={1}
          onPress={onBackButtonClick}
          style={[styles.title, headerTitleStyle]}
        >
          {title}
        </Text>
      </View>
      {onClick ? (
        <OvButton hitSlop={40} onClick={onClick}>
          {rightIcon}
        </OvButton>
      ) : (
        rightIcon
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    columnGap: 8,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: 10,
    paddingVertical: 15,
  },
  start: { alignItems: 'center', columnGap: 7, flexDirection: 'row', flexShrink: 1 },
  title: {
    ...textStyles.strong,
    flexShrink: 1,
    fontSize: isNormalScreen ? fontSizes.xlarge : fontSizes.default,
    lineHeight: 25,
  },
});
