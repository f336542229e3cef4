/*
 * Draws a row of tabs but keeps no state of its own. A press hands the tab's `id` to `setTab`, and
 * the underline moves only when the caller passes that id back as `activeTab`.
 */
import { Pressable, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { legacyColors } from './legacyColors';

/**
 * A minimum, so a label that wraps can make the row higher.
 */
export const TAB_HEIGHT = 48;

interface TabHeaderProps<Tab> {
  /**
   * Ids must be unique, because they are the React keys and decide which tab is active.
   */
  tabs: readonly { id: Tab; label: string }[];
  activeTab: Tab;
  /** Also called for the active tab. */
  setTab: (tab: Tab) => void;
  style?: StyleProp<ViewStyle>;
  /**
   * Applied before the active label's colour, so a colour given here shows on inactive tabs only.
   */
  labelStyle?: StyleProp<TextStyle>;
}

/** A row of equally wide tabs. The active one is underlined in red. */
export function TabHeader<Tab extends string>({
  activeTab,
  setTab,
  tabs,
  style,
  labelStyle,
}: TabHeaderProps<Tab>) {
  return (
    <View accessibilityRole="tablist" style={[styles.row, style]}>
      {tabs.map(({ id, label }) => (
        <Pressable
          accessibilityRole="tab"
          aria-selected={id === activeTab}
          key={id}
          onPress={() => setTab(id)}
          style={[styles.tab, id === activeTab && styles.activeTab]}
        >
          <Text style={[styles.label, labelStyle, id === activeTab && styles.activeLabel]}>{label}</Text>
        </Pressable>
      ))}
    </View>
  );
}

/**
 * Inactive tabs have a transparent border of the same width, so labels don't shift when the
 * selection changes.
 */
const styles = StyleSheet.create({
  row: { backgroundColor: colors.bgUnshaded, flexDirection: 'row' },
  tab: {
    borderBottomColor: 'transparent',
    borderBottomWidth: 2.5,
    flex: 1,
    justifyContent: 'center',
    minHeight: TAB_HEIGHT,
  },
  activeTab: { borderBottomColor: legacyColors.tabBorderRed },
  label: { ...textStyles.heading, color: colors.medium_slate, textAlign: 'center' },
  activeLabel: { color: legacyColors.blackText },
});
