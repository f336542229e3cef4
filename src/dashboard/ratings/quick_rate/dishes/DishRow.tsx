import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { colors } from '@/ui/theme/theme';
import { MenuItem } from '../../item_feedback/MenuItem';
import type { ListedDish } from './useMenuItemsFromFeedback';

export const DishRow = memo(function DishRow({ item, vendorName }: ListedDish) {
  return (
    <View style={styles.row}>
      <MenuItem item={item} vendorName={vendorName} />
    </View>
  );
});

const styles = StyleSheet.create({ row: { backgroundColor: colors.background.b0, paddingHorizontal: 12 } });
