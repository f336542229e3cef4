import { StyleSheet, View } from 'react-native';

import { Image } from '@/ui/pictures/CachedImage';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import type { CateringMealDetail } from '../../state/catering/cateringRecords';
import { formatTimeWithTimezone } from '../../widgets/dateFormatters';
import { inDollars, isBooked } from '../../widgets/meals/bookedFigures';
import { CuisineTags } from '../../widgets/meals/CuisineTags';
import { MealTimeAndType } from '../../widgets/meals/MealTimeAndType';
import { MealDetailsCarouselButtons } from '../MealDetailsCarouselButtons';
import { MoreText } from '../MoreText';
import { useCarouselProps } from './useMealDetailsState';

/** When the meal is, who cooks it and for how many. */
export function MealSummary({ meal }: { meal: CateringMealDetail }) {
  const carouselProps = useCarouselProps({ meal });
  const { vendor, num_people, price_per_person } = meal;
  const [hasPeople, hasPrice] = [isBooked(num_people), isBooked(price_per_person)];
  return (
    <Card style={styles.card}>
      {vendor.image ? <Image source={{ uri: vendor.image }} style={styles.picture} width={300} /> : null}
      <View style={[styles.body, !vendor.description && styles.withoutDescription]}>
        <MealTimeAndType
          mealType={meal.meal_type}
          time={formatTimeWithTimezone(meal.time, meal.timezone.time_zone, 'dddd, MMMM D  - hh:mmA')}
        />
        <MealDetailsCarouselButtons carousel_props={carouselProps}>
          <Text accessibilityRole="header" style={styles.name}>
            {meal.name}
          </Text>
          <Text style={styles.vendor}>{vendor.name}</Text>
        </MealDetailsCarouselButtons>
        {(hasPeople || hasPrice) && (
          <View style={styles.statistics}>
            {hasPeople && (
              <Text>
                Serves <Text style={textStyles.bold}>{num_people}</Text>
              </Text>
            )}
            {hasPeople && hasPrice && <View style={styles.separator} />}
            {hasPrice && (
              <Text>
                <Text style={textStyles.bold}>{inDollars(price_per_person)}</Text> / Person
              </Text>
            )}
          </View>
        )}
        <CuisineTags mealId={meal.id} tagIds={meal.tags} />
      </View>
      {vendor.description ? <MoreText numberOfLines={1}>{vendor.description}</MoreText> : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden', paddingBottom: 4 },
  picture: { height: 130 },
  body: { alignItems: 'center', paddingHorizontal: 8, paddingTop: 16, rowGap: 8 },
  withoutDescription: { paddingBottom: 12 },
  name: { ...textStyles.title, lineHeight: 25, textAlign: 'center' },
  vendor: { color: colors.medium_slate, lineHeight: 20, textAlign: 'center' },
  statistics: { alignItems: 'center', columnGap: 8, flexDirection: 'row' },
  separator: { backgroundColor: colors.light_slate, borderRadius: 2, height: 4, width: 4 },
});
