import { BowlFoodIcon } from 'phosphor-react-native/src/icons/BowlFood';
import { CalendarBlankIcon } from 'phosphor-react-native/src/icons/CalendarBlank';
import { ToteSimpleIcon } from 'phosphor-react-native/src/icons/ToteSimple';
import { UserCircleIcon } from 'phosphor-react-native/src/icons/UserCircle';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { isTabRoute, PAGE_NAME, type TabRoutes } from '@/core/navigation/navigation';
import { colors } from '@/ui/theme/theme';

const drawings = {
  [PAGE_NAME.calendar]: CalendarBlankIcon,
  [PAGE_NAME.orders]: ToteSimpleIcon,
  [PAGE_NAME.tasteProfile]: BowlFoodIcon,
  [PAGE_NAME.account]: UserCircleIcon,
} satisfies Record<keyof TabRoutes, unknown>;

interface TabIconProps {
  activeIcon: ReactNode;
  focused: boolean;
  icon: ReactNode;
}

export function TabIcon({ activeIcon, focused, icon }: TabIconProps) {
  return <View style={[styles.box, focused && styles.focused]}>{focused ? activeIcon : icon}</View>;
}

/** Null for any other name. */
export function getTabBarIcon({ focused, name }: { focused: boolean; name: string }) {
  if (!isTabRoute(name)) return null;
  const Drawing = drawings[name];
  return (
    <TabIcon
      activeIcon={<Drawing color={colors.primary.p500} size={24} weight="fill" />}
      focused={focused}
      icon={<Drawing color={colors.secondary.s600} size={24} />}
    />
  );
}

export function getTabOptions({ name }: { name: string }) {
  if (!isTabRoute(name)) return null;
  return { tabBarIcon: ({ focused }: { focused: boolean }) => getTabBarIcon({ focused, name }) };
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    borderTopColor: colors.transparent,
    borderTopWidth: 2,
    height: '100%',
    paddingTop: 5,
    width: '100%',
  },
  focused: { borderTopColor: colors.primary.p500 },
});
