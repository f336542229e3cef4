import { StyleSheet, View } from 'react-native';

import { useDishPage } from '@/dashboard/common/dishPage';
import { useAllergenTags, useDietaryTags } from '@/dashboard/common/tagNames';
import type { MenuItem } from '@/dashboard/state/records';
import { useV3Selector } from '@/dashboard/state/v3State';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontFamilies, textStyles } from '@/ui/theme/theme';
import { selectShowNameOnBoxes } from '../ordering/orderingRules';
import { DietaryMark, hasDietaryMark } from './DietaryMark';

interface MenuItemAllergenAndDietaryProps {
  isMealDetails?: boolean;
  item: MenuItem;
}

const MOST_MARKS = 7;
const MARKS_BESIDE_PICTURE = isNormalScreen ? MOST_MARKS : 6;
/** For a row that also has the names on the boxes, or the thumbs. */
const MARKS_IN_HALF_A_ROW = 4;

export function MenuItemAllergenAndDietary({ isMealDetails = false, item }: MenuItemAllergenAndDietaryProps) {
  const page = useDishPage();
  const tags = useDietaryTags({ returnId: true, tagIds: item.displayDietaryTags }).filter(hasDietaryMark);
  const allergens = useAllergenTags({ tagIds: item.displayAllergenTags });
  const hasNames = useV3Selector((state) => selectShowNameOnBoxes(state, page, item));
  if (tags.length === 0 && allergens.length === 0) return null;

  const isRowShared = hasNames || typeof item.userItemFeedback?.isPositive === 'boolean';
  const limit = isMealDetails ? MARKS_BESIDE_PICTURE : isRowShared ? MARKS_IN_HALF_A_ROW : MOST_MARKS;
  return (
    <View>
      <View style={styles.marks}>
        {tags.slice(0, limit).map((tag) => (
          <DietaryMark key={tag.id} tag={tag} />
        ))}
        {tags.length > limit && <Text style={styles.more}>{`+${tags.length - limit}`}</Text>}
      </View>
      {allergens.length > 0 && (
        <Text numberOfLines={1} style={styles.allergens}>
          <Text style={styles.contains}>Contains: </Text>
          <Text style={styles.names}>{allergens.join(', ')}</Text>
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  marks: { alignItems: 'center', flexDirection: 'row', gap: 3, minHeight: 30 },
  more: { ...textStyles.captionStrong, flexShrink: 0, marginLeft: 3 },
  allergens: { ...textStyles.caption, color: colors.secondary.s600, lineHeight: 15, marginTop: -3 },
  contains: textStyles.label,
  names: { fontFamily: fontFamilies.MetricRegularItalic },
});
