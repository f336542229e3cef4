import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { navigate, PAGE_NAME } from '../../core/navigation';
import { Loading } from '../../ui/Loading';
import { colors, shadows } from '../../ui/theme';
import { BACK_TO_PAGE_OPTIONS } from '../common/backLinks';
import { getMealDetailsParams } from '../common/mealDetailsRoute';
import { ProductTypeToggleSwitch } from '../menu/ProductTypeToggle';
import type { MealService } from '../state/records';
import { selectMenusViewType } from '../state/userSelectors';
import { useV3Dispatch } from '../state/v3State';
import { hasSameMenus } from './mealServiceItems';
import { MealServiceMenu } from './MealServiceMenu';
import { MealServiceOverview } from './MealServiceOverview';
import { SampleMenuMealServiceMessage } from './SampleMenuMealServiceMessage';
import { useMealServiceCardState } from './useMealServiceCardState';

interface MealServiceCardProps {
  isPastDate: boolean;
  /** Far from the screen, only the card's place is kept. */
  isVisibleOnScreen: boolean;
  mealService: MealService;
}

/** One meal service of the day with its dishes. An order leaves it as it is: what moves with orders follows by itself. */
export const MealServiceCard = memo(
  function MealServiceCard({ isPastDate, isVisibleOnScreen, mealService }: MealServiceCardProps) {
    const { activeProductType, isMealServiceFullOfSampleMenus, setActiveProductType, sortedItems } =
      useMealServiceCardState({ mealService });
    const openMealDetails = useOpenMealDetails(mealService);

    if (!isVisibleOnScreen && sortedItems.length > 0 && !isMealServiceFullOfSampleMenus) {
      return (
        <View style={[styles.card, { height: isPastDate ? PAST_HEIGHT : HEIGHT }]}>
          <Loading size="small" />
        </View>
      );
    }
    return (
      <View style={styles.card}>
        <View style={styles.productType}>
          <ProductTypeToggleSwitch
            activeProductType={activeProductType ?? null}
            disabled={!mealService.hasBothRFAndPT}
            setActiveProductType={setActiveProductType}
          />
        </View>
        <MealServiceOverview activeProductType={activeProductType} mealService={mealService} />
        {isMealServiceFullOfSampleMenus ? (
          <SampleMenuMealServiceMessage handleViewFullMenuClick={openMealDetails} />
        ) : (
          <MealServiceMenu
            activeProductType={activeProductType}
            handleViewFullMenuClick={openMealDetails}
            items={sortedItems}
          />
        )}
      </View>
    );
  },
  (last, next) =>
    last.isPastDate === next.isPastDate &&
    last.isVisibleOnScreen === next.isVisibleOnScreen &&
    hasSameMenus(last.mealService, next.mealService),
);

function useOpenMealDetails(mealService: MealService) {
  const dispatch = useV3Dispatch();
  return () =>
    dispatch((_, getState) =>
      navigate(PAGE_NAME.mealDetails, {
        ...getMealDetailsParams(mealService),
        menusViewType: selectMenusViewType(getState()),
        previousScreenName: BACK_TO_PAGE_OPTIONS.calendar,
      }),
    );
}

const HEIGHT = 459;
const PAST_HEIGHT = 459;

const styles = StyleSheet.create({
  card: {
    backgroundColor: colors.background.b0,
    borderRadius: 16,
    marginBottom: 10,
    marginHorizontal: 10,
    marginTop: 24,
    ...shadows.rest,
  },
  // Straddles the card's upper edge on a backing of its own.
  productType: {
    alignSelf: 'flex-start',
    backgroundColor: colors.background.b0,
    borderRadius: 20,
    left: 8,
    padding: 3,
    position: 'absolute',
    top: -18,
    zIndex: 1,
  },
});
