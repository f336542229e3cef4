import { CurrencyDollarSimpleIcon } from 'phosphor-react-native/src/icons/CurrencyDollarSimple';
import { UsersIcon } from 'phosphor-react-native/src/icons/Users';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { getPluralText } from '@/core/values/texts';
import { Image } from '@/ui/pictures/CachedImage';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import type { ScheduledMeal } from '../../state/catering/cateringRecords';
import { formatTimeWithTimezone } from '../../widgets/dateFormatters';
import { inDollars, isBooked } from '../../widgets/meals/bookedFigures';
import { CuisineTags } from '../../widgets/meals/CuisineTags';
import { MealTimeAndType } from '../../widgets/meals/MealTimeAndType';
import { MARGIN } from '../../widgets/spacing';

export function UpcomingMealCard({ meal }: { meal: ScheduledMeal }) {
  const { vendor } = meal;
  return (
    <Card style={styles.card}>
      <Image source={{ uri: vendor.image ?? '' }} style={styles.picture} width={300} />
      <View style={styles.texts}>
        <MealTimeAndType
          mealType={meal.meal_type}
          time={formatTimeWithTimezone(meal.time, meal.timezone.time_zone, 'dddd, MMMM DD - h:mm A')}
        />
        <View>
          <Text style={textStyles.display}>{meal.name}</Text>
          <Text style={textStyles.paragraph}>{vendor.name}</Text>
        </View>
        <CuisineTags mealId={meal.id} tagIds={meal.tags} />
        <Text style={styles.description}>{vendor.description}</Text>
      </View>
      <CardFooter meal={meal} />
    </Card>
  );
}

const ICON = { color: colors.medium_slate, size: 18 };

function CardFooter({ meal: { num_people, price_per_person } }: { meal: ScheduledMeal }) {
  const [hasPeople, hasPrice] = [isBooked(num_people), isBooked(price_per_person)];
  if (!hasPeople && !hasPrice) return null;
  return (
    <View style={styles.footer}>
      {hasPeople && (
        <Fact
          icon={<UsersIcon {...ICON} />}
          label={`${num_people} ${getPluralText(Number(num_people), 'people', 'person')}`}
          value={num_people}
        />
      )}
      {hasPrice && (
        <Fact
          icon={<CurrencyDollarSimpleIcon {...ICON} />}
          label={`${inDollars(price_per_person)} per person`}
          value={price_per_person}
        />
      )}
    </View>
  );
}

function Fact({ icon, label, value }: { icon: ReactNode; label: string; value: ReactNode }) {
  return (
    <View accessibilityLabel={label} accessibilityRole="image" accessible style={styles.fact}>
      {icon}
      <Text style={textStyles.heading}>{value}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexGrow: 1, overflow: 'hidden' },
  picture: { height: 140 },
  texts: { flexGrow: 1, padding: MARGIN, rowGap: 8 },
  description: { color: colors.medium_slate, lineHeight: 20 },
  footer: {
    borderTopColor: colors.very_light_gray,
    borderTopWidth: 1,
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    paddingVertical: 12,
  },
  fact: { alignItems: 'center', columnGap: 6, flexDirection: 'row' },
});
