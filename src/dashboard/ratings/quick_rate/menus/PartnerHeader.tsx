import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useCuisineTags } from '@/dashboard/common/tagNames';
import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface PartnerHeaderProps {
  /** Shown at the right, or below the name if that is long. */
  children?: ReactNode;
  hasItemCount?: boolean;
  menu: MealFeedback;
}

/** The culinary partner of a menu and its cuisine. */
export function PartnerHeader({ children, hasItemCount, menu }: PartnerHeaderProps) {
  const [cuisine] = useCuisineTags({ tagIds: menu.cuisineId ? [menu.cuisineId] : null });
  return (
    <View style={styles.header}>
      <View style={styles.names}>
        <Text accessibilityRole="header" numberOfLines={2} style={textStyles.subtitle}>
          {menu.vendorName}
        </Text>
        <Text numberOfLines={2} style={styles.cuisine}>
          {cuisine ?? (menu.isPantrio ? '' : 'Unknown')}
          {hasItemCount && (
            <>
              {' · '}
              <Text style={textStyles.bold}>{menu.items.length}</Text> items
            </>
          )}
        </Text>
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    alignItems: 'center',
    columnGap: 8,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    paddingBottom: 8,
    paddingHorizontal: 12,
    paddingTop: 10,
  },
  names: { flexShrink: 1 },
  cuisine: { color: colors.secondary.s700 },
});
