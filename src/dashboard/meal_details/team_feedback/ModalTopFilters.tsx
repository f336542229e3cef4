import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';

import { TEAM_FEEDBACK_TABS } from '@/dashboard/data/meal_details/mealDetailsConstants';
import { ShrinkingText } from '@/ui/ShrinkingText';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, shadows, textStyles } from '@/ui/theme/theme';
import type { TeamFeedbackTab } from './teamEntries';

const TABS = [
  { label: 'All', value: TEAM_FEEDBACK_TABS.ALL },
  { label: 'Meal Experience', value: TEAM_FEEDBACK_TABS.MEAL_EXPERIENCE },
  { label: 'Menu Items', value: TEAM_FEEDBACK_TABS.MENU_ITEMS },
];
const SLIDE_MS = 300;
const EDGE = 3;

interface ModalTopFiltersProps {
  handleTabClick: (tab: TeamFeedbackTab) => void;
  selectedTab: TeamFeedbackTab;
}

/** Three segments; a highlight slides to the chosen one. */
export function ModalTopFilters({ handleTabClick, selectedTab }: ModalTopFiltersProps) {
  const [barWidth, setBarWidth] = useState(0);
  const width = Math.max(0, barWidth - 2 * EDGE) / TABS.length;
  const offset = width * TABS.findIndex(({ value }) => value === selectedTab);
  const slide = useAnimatedStyle(
    () => ({ transform: [{ translateX: withTiming(offset, { duration: SLIDE_MS }) }] }),
    [offset],
  );
  return (
    <View
      accessibilityRole="tablist"
      onLayout={({ nativeEvent }) => setBarWidth(nativeEvent.layout.width)}
      style={styles.bar}
    >
      <Animated.View style={[styles.highlight, { width }, slide]} />
      {TABS.map(({ label, value }) => (
        <Pressable
          accessibilityRole="tab"
          aria-selected={value === selectedTab}
          key={value}
          onPress={() => handleTabClick(value)}
          style={styles.segment}
        >
          <ShrinkingText style={[styles.label, value === selectedTab && textStyles.strong]}>
            {label}
          </ShrinkingText>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    backgroundColor: colors.secondary.s100,
    borderRadius: 22,
    flexDirection: 'row',
    height: 44,
    paddingHorizontal: EDGE,
  },
  highlight: {
    backgroundColor: colors.background.b0,
    borderRadius: 20,
    bottom: EDGE,
    left: EDGE,
    position: 'absolute',
    top: EDGE,
    ...shadows.touch,
  },
  label: { fontSize: isNormalScreen ? fontSizes.small : fontSizes.xsmallMid },
  segment: { alignItems: 'center', flex: 1, justifyContent: 'center' },
});
