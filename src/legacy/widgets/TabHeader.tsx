import { Pressable, StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { legacyColors } from './legacyColors';

export const TAB_HEIGHT = 48;

interface TabHeaderProps<Tab> {
  tabs: readonly { id: Tab; label: string }[];
  activeTab: Tab;
  /** Also called for the active tab. */
  setTab: (tab: Tab) => void;
}

/** A row of equally wide tabs. The active one is underlined in red. */
export function TabHeader<Tab extends string>({ activeTab, setTab, tabs }: TabHeaderProps<Tab>) {
  return (
    <View accessibilityRole="tablist" style={styles.row}>
      {tabs.map(({ id, label }) => (
        <Pressable
          accessibilityRole="tab"
          aria-selected={id === activeTab}
          key={id}
          onPress={() => setTab(id)}
          style={[styles.tab, id === activeTab && styles.activeTab]}
        >
          <Text style={[styles.label, id === activeTab && styles.activeLabel]}>{label}</Text>
        </Pressable>
      ))}
    </View>
  );
}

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
