import { StyleSheet } from 'react-native';

import { Text } from '@/ui/Text';
import { colors, fontSizes } from '@/ui/theme/legacyTheme';
import { fontFamilies } from '@/ui/theme/theme';
import { useDietaryTagNames } from '../ordering/item/labels/tagNames';

/** A dish's diets as one line of text, for a row that has no room for pills. */
export function DietaryTags({ tagIds }: { tagIds?: readonly number[] | null }) {
  const names = useDietaryTagNames(tagIds);
  return names.length > 0 ? <Text style={styles.line}>{names.join(', ')}</Text> : null;
}

const styles = StyleSheet.create({
  line: {
    color: colors.medium_slate,
    fontFamily: fontFamilies.MetricRegularItalic,
    fontSize: fontSizes.xsmall,
  },
});
