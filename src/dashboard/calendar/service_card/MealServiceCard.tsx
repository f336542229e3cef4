import { memo } from 'react';
import { View } from 'react-native';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { BACK_TO_PAGE_OPTIONS } from '@/dashboard/common/backLinks';
import { getMealDetailsParams } from '@/dashboard/common/mealDetailsRoute';
import { useClock } from '@/dashboard/common/useClock';
import { ProductTypeToggleSwitch } from '@/dashboard/menu/ProductTypeToggle';
import type { MealService } from '@/dashboard/state/records';
import { selectMenusViewType } from '@/dashboard/state/user/userSelectors';
import { useV3Dispatch } from '@/dashboard/state/v3State';
import { Loading } from '@/ui/surfaces/Loading';
import { useMatchRef } from '../quickFilterMatches';
import { CARD_HEIGHT, cardStyles, FOOTER_HEIGHT } from './mealServiceCardStyles';
import { hasSameMenus, isMealServiceInPreDelivery } from './mealServiceItems';
import { MealServiceMenu } from './MealServiceMenu';
import { MealServiceOverview } from './MealServiceOverview';
import { SampleMenuMealServiceMessage } from './SampleMenuMealServiceMessage';
import { useMealServiceCardState } from './useMealServiceCardState';

interface MealServiceCardProps {
  /** While the card is far from the screen, only an empty box of its height is drawn. */
  isVisibleOnScreen: boolean;
  mealService: MealService;
}

/**
 * One meal service of the day with its dishes. An order doesn't redraw it: the parts that depend on orders select them
 * themselves.
 */
export const MealServiceCard = memo(
  function MealServiceCard({ isVisibleOnScreen, mealService }: MealServiceCardProps) {
    const {
      activeProductType,
      canSwitchProductType,
      isMealServiceFullOfSampleMenus,
      setActiveProductType,
      ...menu
    } = useMealServiceCardState({ mealService });
    const openMealDetails = useOpenMealDetails(mealService);
    const isAhead = useClock(() => isMealServiceInPreDelivery(mealService));
    const ref = useMatchRef(menu.itemlistFilteredItems);

    if (!isVisibleOnScreen && menu.itemlistFilteredItems.length > 0 && !isMealServiceFullOfSampleMenus) {
      return (
        <View
          ref={ref}
          style={[cardStyles.card, { height: isAhead ? CARD_HEIGHT : CARD_HEIGHT - FOOTER_HEIGHT }]}
        >
          <Loading size="small" />
        </View>
      );
    }
    return (
      <View ref={ref} style={cardStyles.card}>
        <View style={cardStyles.productType}>
          <ProductTypeToggleSwitch
            activeProductType={activeProductType ?? null}
            disabled={!canSwitchProductType}
            setActiveProductType={setActiveProductType}
          />
        </View>
        <MealServiceOverview activeProductType={activeProductType} mealService={mealService} />
        {isMealServiceFullOfSampleMenus ? (
          <SampleMenuMealServiceMessage handleViewFullMenuClick={openMealDetails} />
        ) : (
          <MealServiceMenu
            {...menu}
            activeProductType={activeProductType}
            handleViewFullMenuClick={openMealDetails}
            isAhead={isAhead}
          />
        )}
      </View>
    );
  },
  (last, next) =>
    last.isVisibleOnScreen === next.isVisibleOnScreen && hasSameMenus(last.mealService, next.mealService),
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
