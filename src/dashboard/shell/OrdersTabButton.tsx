import type { BottomTabBarButtonProps } from '@react-navigation/bottom-tabs';
import { PlatformPressable } from '@react-navigation/elements';
import { StyleSheet, View } from 'react-native';

import { selectUpcomingOrderCount } from '@/dashboard/state/user/userSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';

/** Selects the number of orders itself. As an option of the tab, it would redraw the whole bar with each order. */
export function OrdersTabButton({ children, ...button }: BottomTabBarButtonProps) {
  const count = useV3Selector(selectUpcomingOrderCount) ?? 0;
  if (count <= 0) return <PlatformPressable {...button}>{children}</PlatformPressable>;
  // No blank after the comma: the label must contain the visible texts, which axe reads as one word.
  return (
    <PlatformPressable {...button} aria-label={`Orders,${count} upcoming`}>
      {children}
      <View style={styles.badge}>
        <Text style={styles.count}>{count}</Text>
      </View>
    </PlatformPressable>
  );
}

const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    alignSelf: 'center',
    backgroundColor: colors.secondary.s900,
    borderRadius: 9,
    boxShadow: `0px 0px 0px 2px ${colors.background.b0}`,
    height: 18,
    justifyContent: 'center',
    minWidth: 18,
    paddingHorizontal: 4,
    position: 'absolute',
    top: 3,
    transform: [{ translateX: 14 }],
  },
  count: { ...textStyles.strong, color: colors.secondary.s0, fontSize: fontSizes.xsmallMid },
});
