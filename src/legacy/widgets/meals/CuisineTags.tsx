/*
 * Turns a meal's tag ids into names through a hook and shows every name it gets back, so the hook
 * decides how many pills there are.
 */
import { StyleSheet, View } from 'react-native';

import { useCuisineTags } from '@/dashboard/common/tagNames';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

interface CuisineTagsProps {
  /**
   * Used only in the pills' keys.
   */
  mealId: number;
  tagIds: readonly number[] | null | undefined;
}

/** A meal's first two cuisines, as pills. */
export function CuisineTags({ mealId, tagIds }: CuisineTagsProps) {
  const names = useCuisineTags({ tagIds });
  // Without names there is no empty row that could take up space in the parent's layout.
  if (names.length === 0) return null;
  return (
    <View style={styles.row}>
      {names.map((name) => (
        <Text key={`${mealId}-${name}`} numberOfLines={1} style={styles.pill}>
          {name}
        </Text>
      ))}
    </View>
  );
}

/**
 * A pill is 24 high: 16 for the line, 6 for padding and 2 for borders. The radius of 12 therefore
 * makes its ends round.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  pill: {
    ...textStyles.captionLabel,
    borderColor: colors.lighter_slate,
    borderRadius: 12,
    borderWidth: 1,
    color: colors.medium_slate,
    lineHeight: 16,
    paddingHorizontal: 10,
    paddingVertical: 3,
  },
});
