import { StyleSheet, View } from 'react-native';

import { hasSameMenus } from '@/dashboard/calendar/service_card/mealServiceItems';
import { useActiveProductType, useIsAfterDeliveryView } from '@/dashboard/common/usePageContext';
import { selectMealDetailsMealServicesDetails } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { OrdersAndSubsidyPill } from '@/dashboard/menu/totals/OrdersAndSubsidyPill';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import { useV3Selector } from '@/dashboard/state/v3State';
import { Header, type HeaderProps } from './header/Header';
import { VendorImage } from './header/VendorImage';
import { MealServiceSavorix } from './team_feedback/MealServiceSavorix';

/** What stands above the filter bar. An order doesn't redraw it: the pill selects its figures itself. */
export function PageTop({ onScorePress, ...header }: HeaderProps & { onScorePress: () => void }) {
  const mealService = useV3Selector(selectMealDetailsMealServicesDetails, (last, next) =>
    last && next ? hasSameMenus(last, next) : last === next,
  );
  const showOrderAndSubsidyPill = useActiveProductType() === PRODUCT_TYPES.PANTRIO;
  const isAfterDelivery = useIsAfterDeliveryView();
  if (!mealService) return null;
  return (
    <View>
      <Header {...header} mealService={mealService} />
      <View>
        <VendorImage locationId={mealService.locationId} meals={mealService.meals} />
        {isAfterDelivery && (
          <View style={styles.score}>
            <MealServiceSavorix onPress={onScorePress} />
          </View>
        )}
      </View>
      {showOrderAndSubsidyPill && (
        <View style={styles.pill}>
          <OrdersAndSubsidyPill mealService={mealService} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  score: { bottom: 10, position: 'absolute', right: 14 },
  // Half of it lies on the picture.
  pill: { alignSelf: 'center', marginBottom: 6, marginTop: -17 },
});
