import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { OvButton } from '@/ui/buttons/OvButton';
import { BackArrow } from '@/ui/pictures/BackArrow';
import { LogoMark } from '@/ui/pictures/Logo';
import { ShrinkingText } from '@/ui/ShrinkingText';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';

interface HeaderProps {
  /** A back arrow then replaces the application's logo. Pressing the title goes back as well. */
  onBackButtonClick?: () => void;
  rightIcon: ReactNode;
  /** The screen's name, or with a back arrow that of the screen before. Undefined if a link has opened the meal. */
  title?: string;
}

/** The first row of the calendar and of the meal details page. */
export function Header({ onBackButtonClick, rightIcon, title }: HeaderProps) {
  if (onBackButtonClick) {
    return (
      <View style={[styles.row, styles.rowWithBack]}>
        <OvButton
          accessibilityLabel={title ? `Back to ${title}` : 'Back from Meal Details'}
          childrenContainerStyle={styles.backContent}
          height={44}
          onClick={onBackButtonClick}
          style={styles.back}
        >
          <BackArrow color={colors.primary.p500} />
          <ShrinkingText style={styles.backTitle}>{title ?? 'Meal Details'}</ShrinkingText>
        </OvButton>
        {rightIcon}
      </View>
    );
  }
  return (
    <View style={styles.row}>
      <View style={styles.start}>
        <LogoMark height={20} />
        <ShrinkingText accessibilityRole="header" style={styles.title}>
          {title}
        </ShrinkingText>
      </View>
      {rightIcon}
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
  rowWithBack: { columnGap: 0, paddingHorizontal: 4, paddingVertical: 6 },
  back: { flexShrink: 1, minWidth: 44, paddingLeft: 12 },
  backContent: { alignItems: 'center', alignSelf: 'stretch', columnGap: 7, flexDirection: 'row' },
  backTitle: {
    ...textStyles.strong,
    flexShrink: 1,
    fontSize: isNormalScreen ? fontSizes.default : fontSizes.small,
  },
  start: { alignItems: 'center', columnGap: 7, flexDirection: 'row', flexShrink: 1 },
  title: {
    ...textStyles.strong,
    flexShrink: 1,
    fontSize: isNormalScreen ? fontSizes.xlarge : fontSizes.default,
    lineHeight: 25,
  },
});
