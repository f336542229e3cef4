import { StyleSheet } from 'react-native';

import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { fontFamilies, textStyles } from '@/ui/theme/theme';
import type { PantrioMeal } from '../../state/pantrio/pantrioRecords';
import { selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { filterMealItems } from '../../state/pantrio/rules/mealItems';
import { useHasValidClientSessionRatings } from '../../state/ratings/useHasValidClientSessionRatings';
import { useLegacySelector } from '../../state/store';
import type { CarouselProps } from '../MealDetailsCarouselButtons';
import { DeliveredMealItems } from '../rating/DeliveredMealItems';
import { FilterArea } from './filter/FilterArea';
import { useRestoredDietaryProfile } from './filter/useDietaryProfile';
import { LockedAndOpenForOrdersMealItems } from './list/LockedAndOpenForOrdersMealItems';
import { PickupCodes } from './PickupCodes';
import { PartialSubsidyBanner } from './subsidy/PartialSubsidyBanner';
import { MealOverview } from './summary/MealOverview';

interface ModalContentProps {
  carouselProps: CarouselProps;
  meal: PantrioMeal;
  navigateToUserSurvey: () => void;
}

/**
 * The cards on the page of the open meal. This component doesn't read the edited order, so that a change renders only
 * the dish's row.
 */
export function ModalContent({ carouselProps, meal, navigateToUserSurvey }: ModalContentProps) {
  const filters = useLegacySelector((state) => selectOrderModal(state).filters);
  const order = useLegacySelector((state) => selectOrderModal(state).order);
  const canOrderInMeal = useLegacySelector((state) => !!selectOrderModal(state).subsidyRule?.canOrderInMeal);
  const isModalInRatingState = useLegacySelector((state) => selectOrderModal(state).isModalInRatingState);
  const hasRatings = useHasValidClientSessionRatings({ meal, productContext: 'pantrio' });
  useRestoredDietaryProfile();

  // The rating view lists every dish, so it has no filter.
  const isRating = meal.isDelivered && isModalInRatingState;
  const isOrdering = meal.isOpenForOrders && !isRating;
  const hasFilter = isOrdering && canOrderInMeal && !meal.isSample;
  // Without the filter bar, the filters of another menu must not hide dishes here: the user wouldn't know why.
  const filteredMealItems = hasFilter ? filterMealItems({ filters, mealItems: meal.items }) : meal.items;
  return (
    <>
      <MealOverview carouselProps={carouselProps} isScoreVisible={hasRatings} meal={meal} />
      {isOrdering && <PartialSubsidyBanner subsidyModel={meal.userSubsidyInformation} />}
      {order && <PickupCodes meal={meal} order={order} />}
      {hasFilter && (
        <FilterArea
          activeFilters={filters}
          allItems={meal.items}
          filteredMealItems={filteredMealItems}
          navigateToUserSurvey={navigateToUserSurvey}
        />
      )}
      {isRating ? (
        <DeliveredMealItems areThereMealItemRatingsForMeal={hasRatings} />
      ) : (
        <>
          <LockedAndOpenForOrdersMealItems filteredMealItems={filteredMealItems} meal={meal} />
          {filteredMealItems.length === 0 && (
            <Text style={styles.noItems}>No items matching selected filters.</Text>
          )}
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  noItems: {
    ...textStyles.paragraph,
    color: colors.medium_slate,
    fontFamily: fontFamilies.MetricRegularItalic,
    paddingVertical: 24,
    textAlign: 'center',
  },
});
