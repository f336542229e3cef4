/*
 * Draws a row of two tabs over lists of meals and marks the active one. It keeps no state: the
 * parent passes the active tab and the meals, and a press only reports the tab through onChange,
 * so the mark moves once the parent passes a new activeTab.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { isNormalScreen } from '@/ui/theme/sizing';
import { textStyles } from '@/ui/theme/theme';
import { legacyColors } from '../../widgets/legacyColors';
import type { UpcomingTab } from './upcomingTabs';

/**
 * The order here is the order on screen. "as const" keeps each tab a literal type, so it can index
 * mealsByTab and be passed to onChange.
 */
const TABS = [
  { label: 'Incomplete Meals', tab: 'incomplete' },
  { label: 'Submitted Meals', tab: 'submitted' },
] as const;

/**
 * Only the length of each list is read, so its items can be of an unknown type.
 */
interface UpcomingTabRowProps {
  activeTab: UpcomingTab;
  /** Null until they are loaded: a count of 0 would say that there are none. */
  mealsByTab: Record<UpcomingTab, unknown[]> | null;
  onChange: (tab: UpcomingTab) => void;
}

export function UpcomingTabRow({ activeTab, mealsByTab, onChange }: UpcomingTabRowProps) {
  // With three incomplete meals the first label reads "Incomplete Meals (3)"; with null it is the
  // bare label.
  return (
    <View accessibilityRole="tablist" style={styles.row}>
      {TABS.map(({ label, tab }) => (
        <Pressable
          accessibilityRole="tab"
          aria-selected={tab === activeTab}
          key={tab}
          onPress={() => onChange(tab)}
          style={[styles.tab, tab === activeTab && styles.activeTab]}
        >
          <Text numberOfLines={1} style={[styles.label, tab === activeTab && styles.activeLabel]}>
            {mealsByTab ? `${label} (${mealsByTab[tab].length})` : label}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

/**
 * Each tab has a transparent border of the same width as the active one's red border, so its label
 * doesn't shift when the tab becomes active.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginTop: -8 },
  tab: {
    alignItems: 'center',
    borderBottomColor: 'transparent',
    borderBottomWidth: 2,
    flexGrow: 1,
    height: 44,
    justifyContent: 'center',
  },
  activeTab: { borderBottomColor: legacyColors.tabBorderRed },
  label: { ...textStyles.strong, color: colors.medium_slate, fontSize: isNormalScreen ? 15 : 13 },
  activeLabel: { color: colors.dark_charcoal },
});
