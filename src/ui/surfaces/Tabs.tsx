import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { OvButton } from '../buttons/OvButton';
import { noteChangeUnderFinger } from '../doubleTaps';
import { isNormalScreen } from '../theme/sizing';
import { colors, fontSizes, shadows, textStyles } from '../theme/theme';

export interface TabItem {
  label: string;
  value: string;
}

interface TabsProps {
  items?: readonly TabItem[];
  selected?: string;
  onChange: (value: string) => void;
  showsHorizontalScrollIndicator?: boolean;
}

/** So much of the row before the pressed tab stays on the screen. */
const NEIGHBOUR_IN_SIGHT = 60;

/** A row of tabs that scrolls to the pressed one. `onChange` is also called for the selected tab. */
export function Tabs({ items = [], selected, onChange, showsHorizontalScrollIndicator = true }: TabsProps) {
  const row = useRef<ScrollView>(null);
  const starts = useRef(new Map<string, number>());

  const scrollTo = (value: string, animated: boolean) =>
    row.current?.scrollTo({
      animated,
      x: Math.max(0, (starts.current.get(value) ?? 0) - NEIGHBOUR_IN_SIGHT),
      y: 0,
    });
  const place = (value: string, start: number) => {
    const isNew = !starts.current.has(value);
    starts.current.set(value, start);
    // A link may have opened a tab that isn't visible yet.
    if (isNew && value === selected) scrollTo(value, false);
  };
  const press = (value: string) => {
    noteChangeUnderFinger();
    scrollTo(value, true);
    onChange(value);
  };

  return (
    <View style={styles.panel}>
      <ScrollView
        ref={row}
        accessibilityRole="tablist"
        bounces={false}
        contentContainerStyle={styles.row}
        horizontal
        showsHorizontalScrollIndicator={showsHorizontalScrollIndicator}
      >
        {items.map(({ label, value }) => {
          const isSelected = value === selected;
          return (
            <View key={value} onLayout={({ nativeEvent }) => place(value, nativeEvent.layout.x)}>
              <OvButton
                accessibilityRole="tab"
                aria-selected={isSelected}
                label={label}
                labelStyle={[styles.label, isSelected && styles.selectedLabel]}
                onClick={() => press(value)}
                style={[styles.tab, isSelected && styles.selectedTab]}
                variant="tab"
              />
            </View>
          );
        })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    backgroundColor: colors.background.b0,
    borderBottomLeftRadius: 15,
    borderBottomRightRadius: 15,
    ...shadows.rest,
  },
  // The smallest phones hold two long labels only with less space between them.
  row: { columnGap: isNormalScreen ? 25 : 12, paddingHorizontal: 16 },
  tab: { borderBottomColor: colors.transparent, borderBottomWidth: 2, height: 44 },
  selectedTab: { borderBottomColor: colors.primary.p500 },
  label: {
    ...textStyles.body,
    color: colors.secondary.s700,
    fontSize: fontSizes.default,
    textAlign: 'center',
  },
  selectedLabel: { ...textStyles.strong, color: colors.secondary.s900 },
});
