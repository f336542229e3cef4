import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { ProductTypeToggleSwitch } from '@/dashboard/menu/ProductTypeToggle';
import type { WeeklyMealService } from '@/dashboard/state/records';
import { colors } from '@/ui/theme/theme';
import { cardStyles } from '../service_card/mealServiceCardStyles';
import { MealServiceOverview } from '../service_card/MealServiceOverview';
import { ViewFullMenu } from '../service_card/ViewFullMenu';
import { MealCards } from './meal_card/MealCards';
import { useMealServiceForWeeklyView, useViewFullMenuNavigation } from './useMealServiceForWeeklyView';

interface WeeklyMealServicesProps {
  isDayOutOfSchedule: boolean;
  /** The week is being loaded again. */
  isLoading: boolean;
  mealService: WeeklyMealService;
}

/** One meal service of the week, with a card for each partner's menu. */
export const WeeklyMealServices = memo(function WeeklyMealServices({
  isDayOutOfSchedule,
  isLoading,
  mealService,
}: WeeklyMealServicesProps) {
  const {
    activeProductType,
    canSwitchProductType,
    isUserCompanyAdmin,
    meals,
    mealServiceDetails,
    setActiveProductType,
  } = useMealServiceForWeeklyView({ mealService });
  const handleViewFullMenuClick = useViewFullMenuNavigation({ isDayOutOfSchedule, mealService });
  return (
    <View aria-busy={isLoading} style={cardStyles.card}>
      <View style={[cardStyles.productType, isLoading && styles.aboveVeil]}>
        <ProductTypeToggleSwitch
          activeProductType={activeProductType}
          disabled={!canSwitchProductType}
          setActiveProductType={setActiveProductType}
        />
      </View>
      <MealServiceOverview
        activeProductType={activeProductType}
        isWeeklyView
        mealService={mealServiceDetails}
      />
      <View style={styles.link}>
        <ViewFullMenu handleViewFullMenuClick={handleViewFullMenuClick} />
      </View>
      <MealCards
        activeProductType={activeProductType}
        handleViewFullMenuClick={handleViewFullMenuClick}
        isAdmin={isUserCompanyAdmin}
        isLoading={isLoading}
        meals={meals}
        time={mealService.time}
      />
      {isLoading && <View style={styles.veil} />}
    </View>
  );
});

const styles = StyleSheet.create({
  link: {
    borderTopColor: colors.secondary.s200,
    borderTopWidth: 1,
    height: 42,
    justifyContent: 'center',
    marginHorizontal: 14,
    marginTop: 12,
  },
  veil: {
    backgroundColor: colors.background.b0,
    borderRadius: cardStyles.card.borderRadius,
    inset: 0,
    opacity: 0.4,
    position: 'absolute',
    zIndex: 3,
  },
  // The switch sticks out of the card, so the veil would cover only its lower half.
  aboveVeil: { zIndex: 4 },
});
