import { StyleSheet, View } from 'react-native';

import { MEAL_SERVICE_AVAILABILITY_STATUS } from '@/core/enums';
import { Image } from '@/ui/pictures/CachedImage';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import {
  LOCATION_ORDER_LIMITS_BANNER_VARIANT,
  LocationOrderLimitsBanner,
} from '../../../ordering/availability/LocationOrderLimitsBanner';
import { MealAvailabilityStatus } from '../../../ordering/availability/MealAvailabilityStatus';
import { MealLockStatus } from '../../../ordering/status/MealLockStatus';
import { MealPills } from '../../../ordering/status/MealPills';
import { ORDER_COUNTDOWN_VARIANT } from '../../../ordering/status/OrderCountdown';
import type { PantrioMeal } from '../../../state/pantrio/pantrioRecords';
import { formatTimeWithTimezone } from '../../../widgets/dateFormatters';
import { CuisineTags } from '../../../widgets/meals/CuisineTags';
import { MealTimeAndType } from '../../../widgets/meals/MealTimeAndType';
import { MARGIN } from '../../../widgets/spacing';
import { type CarouselProps, MealDetailsCarouselButtons } from '../../MealDetailsCarouselButtons';
import { MoreText } from '../../MoreText';
import { Savorix } from './Savorix';

const LONGEST_UNCUT_DESCRIPTION = 170;
const NEAR_CAPACITY: readonly string[] = [
  MEAL_SERVICE_AVAILABILITY_STATUS.limited,
  MEAL_SERVICE_AVAILABILITY_STATUS.atLocationCapacity,
];

interface MealOverviewProps {
  carouselProps: CarouselProps;
  isScoreVisible: boolean;
  meal: PantrioMeal;
}

/** The meal's time and partner, and how long it can be ordered, or how it was rated. */
export function MealOverview({ carouselProps, isScoreVisible, meal }: MealOverviewProps) {
  const { isDelivered, isOpenForLastMinOrders, mealServiceAvailability, vendor } = meal;
  const showLocationOrderLimitsBanner =
    NEAR_CAPACITY.includes(mealServiceAvailability) && !isOpenForLastMinOrders && !isDelivered;
  return (
    <Card style={styles.card}>
      <Image source={{ uri: vendor.image ?? '' }} style={styles.picture} width={300} />
      <MealPills meal={meal} />
      <MealLockStatus
        {...meal}
        meal={meal}
        orderCountDownVariant={ORDER_COUNTDOWN_VARIANT.mealDetails}
        showLocationOrderLimitsBanner={showLocationOrderLimitsBanner}
      />
      {showLocationOrderLimitsBanner ? (
        <View style={styles.banner}>
          <LocationOrderLimitsBanner
            mealServiceAvailability={mealServiceAvailability}
            variant={LOCATION_ORDER_LIMITS_BANNER_VARIANT.mealDetails}
          />
        </View>
      ) : (
        <View style={styles.stamp}>
          <MealAvailabilityStatus
            isMealInRatingState={isDelivered && !isOpenForLastMinOrders}
            mealAvailability={meal.mealAvailability}
          />
        </View>
      )}
      <View style={styles.body}>
        <MealTimeAndType
          mealType={meal.mealType}
          time={formatTimeWithTimezone(meal.time, meal.timezone, 'dddd, MMMM D - h:mm A')}
        />
        <MealDetailsCarouselButtons carousel_props={carouselProps}>
          <Text accessibilityRole="header" numberOfLines={2} style={styles.name}>
            {meal.mealName}
          </Text>
          <Text numberOfLines={2} style={styles.vendor}>
            {vendor.name}
          </Text>
        </MealDetailsCarouselButtons>
        <CuisineTags mealId={meal.id} tagIds={meal.tags} />
      </View>
      {vendor.description ? <Description text={vendor.description} /> : null}
      {isDelivered && (
        <Savorix is_score_visible={isScoreVisible} ratable_item="boxed meal" savorix={meal.savorix} />
      )}
    </Card>
  );
}

function Description({ text }: { text: string }) {
  if (text.length > LONGEST_UNCUT_DESCRIPTION) return <MoreText numberOfLines={2}>{text}</MoreText>;
  return <Text style={styles.description}>{text}</Text>;
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden', paddingBottom: MARGIN },
  picture: { height: 130 },
  banner: { paddingHorizontal: 8, paddingTop: 8 },
  stamp: { left: 20, position: 'absolute', top: 23 },
  body: { alignItems: 'center', paddingHorizontal: 8, paddingTop: MARGIN, rowGap: 8 },
  name: { ...textStyles.title, lineHeight: 25, textAlign: 'center' },
  vendor: { color: colors.medium_slate, lineHeight: 20, textAlign: 'center' },
  description: {
    color: colors.medium_slate,
    lineHeight: 20,
    paddingHorizontal: MARGIN,
    paddingTop: 12,
    textAlign: 'center',
  },
});
