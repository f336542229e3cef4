import { StyleSheet, View } from 'react-native';

import { Text } from '@/ui/Text';
import { colors, fontSizes } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { AllergenTags } from '../../ordering/item/labels/AllergenTags';
import type { CateringDish } from '../../state/catering/cateringRecords';
import { legacyColors } from '../../widgets/legacyColors';
import { DietaryTags } from '../DietaryTags';
import { MealItemImageAndIndicators } from '../MealItemImageAndIndicators';
import { DishRating } from './DishRating';

interface RateMealDetailRowProps {
  item: CateringDish;
  /** The position in its section. */
  index: number;
  mealId: number;
  isServed: boolean;
}

export function RateMealDetailRow({ item, index, mealId, isServed }: RateMealDetailRowProps) {
  return (
    <View style={[styles.row, index % 2 === 1 && styles.alternate]}>
      <MealItemImageAndIndicators
        image={item.image}
        isNew={item.is_new}
        isServedAtRoomTemperature={item.is_served_at_room_temperature}
        isSpicy={item.is_spicy}
        style={styles.picture}
      />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.name}>
          {item.name}
        </Text>
        <DietaryTags tagIds={item.display_dietary_tags} />
        <AllergenTags allergenTagIds={item.display_allergen_tags} containsTextFontSize={fontSizes.xsmall} />
        {item.description ? (
          <Text numberOfLines={2} style={styles.description}>
            {item.description}
          </Text>
        ) : null}
        {isServed && <DishRating item={item} mealId={mealId} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start', columnGap: 12, flexDirection: 'row', padding: 12 },
  alternate: { backgroundColor: legacyColors.alternateRow },
  picture: { width: '30%' },
  texts: { flex: 1, rowGap: 2 },
  name: { ...textStyles.heading, lineHeight: 20 },
  description: { ...textStyles.caption, color: colors.medium_slate, lineHeight: 17 },
});
