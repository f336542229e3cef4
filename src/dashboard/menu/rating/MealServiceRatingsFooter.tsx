import type { MenuItem, ProductType } from '@/dashboard/state/records';
import { selectUserDashboardMatchesTasteProfile } from '@/dashboard/state/user/userSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';
import { RatingsFooterContent } from './RatingsFooterContent';
import { ThankYouMessage } from './ThankYouMessage';
import { useHasBeenRatedState } from './useHasBeenRatedState';

interface MealServiceRatingsFooterProps {
  filteredItems: MenuItem[];
  isMealDetails?: boolean;
  isRatingsLoading: boolean;
  isVisible: boolean;
  productType: ProductType;
}

/** Asks, ahead of the meal, whether the user likes the dishes that are listed above it. */
export function MealServiceRatingsFooter({
  filteredItems,
  isMealDetails = false,
  isRatingsLoading,
  isVisible,
  productType,
}: MealServiceRatingsFooterProps) {
  const { endThanks, hasBeenRated, mealIdsForItems, ...state } = useHasBeenRatedState({
    filteredItems,
    isMealDetails,
  });
  const userPreferencesToggle = useV3Selector(selectUserDashboardMatchesTasteProfile) === true;
  if (!isVisible) return null;
  if (hasBeenRated) {
    return (
      <ThankYouMessage isMealDetails={isMealDetails} mealIdsForItems={mealIdsForItems} onTimeUp={endThanks} />
    );
  }
  if (isRatingsLoading) return null;
  return (
    <RatingsFooterContent
      {...state}
      filteredItems={filteredItems}
      isMealDetails={isMealDetails}
      productType={productType}
      userPreferencesToggle={userPreferencesToggle}
    />
  );
}
