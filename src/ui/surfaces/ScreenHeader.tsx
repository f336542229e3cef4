import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { OvButton } from '../buttons/OvButton';
import { triggerVibration } from '../haptics';
import { BackArrow } from '../pictures/BackArrow';
import { Text } from '../Text';
import { colors, fontSizes, shadows, textStyles } from '../theme/theme';
import { useCustomRouter } from '../useCustomRouter';

interface TabHeaderProps {
  title: string;
  /** The row of `Tabs` that ends the header. */
  children: ReactNode;
}

/** The top of one of the application's tabs. */
export const TabHeader = ({ title, children }: TabHeaderProps) => (
  <View style={styles.header}>
    <View style={[styles.bar, styles.barAboveTabs]}>
      <Text accessibilityRole="header" style={styles.tabTitle}>
        {title}
      </Text>
    </View>
    {children}
  </View>
);

interface ScreenHeaderProps {
  title: string;
  /** A button at the end of the bar. */
  action?: ReactNode;
  /** A row of `Tabs`, if the page has them. */
  children?: ReactNode;
}

/** The top of a page that was opened from another one. */
export function ScreenHeader({ title, action, children }: ScreenHeaderProps) {
  const { navigation } = useCustomRouter();
  const goBack = () => {
    triggerVibration();
    navigation.goBack();
  };
  return (
    <View style={styles.header}>
      <View style={[styles.bar, children ? styles.barAboveTabs : styles.onlyBar]}>
        <OvButton accessibilityLabel="Back" height={44} onClick={goBack} width={44}>
          <BackArrow />
        </OvButton>
        <Text accessibilityRole="header" style={[styles.title, !children && styles.centred]}>
          {title}
        </Text>
        <View style={styles.end}>{action}</View>
      </View>
      {children}
    </View>
  );
}

/** The lower edge of a header, with its shadow on what scrolls below. */
export const headerEdge = {
  backgroundColor: colors.background.b0,
  borderBottomLeftRadius: 20,
  borderBottomRightRadius: 20,
  ...shadows.rest,
};

const styles = StyleSheet.create({
  header: { zIndex: 1 },
  bar: { alignItems: 'center', flexDirection: 'row', paddingHorizontal: 5 },
  onlyBar: { ...headerEdge, height: 86 },
  // Covers the upper part of the tabs' shadow.
  barAboveTabs: { backgroundColor: colors.background.b0, height: 56, zIndex: 1 },
  title: { ...textStyles.subtitle, flex: 1 },
  centred: { textAlign: 'center' },
  end: { alignItems: 'center', width: 44 },
  tabTitle: { ...textStyles.strong, fontSize: fontSizes.xxxLargeMid, paddingHorizontal: 11 },
});
