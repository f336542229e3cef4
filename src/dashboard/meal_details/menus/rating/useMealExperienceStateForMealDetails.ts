import { useNavigation } from '@react-navigation/native';

import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { RATINGS_VIEWS } from '@/dashboard/data/feedback/ratingsConstants';
import { selectMealDetailsMealServicesDetails } from '@/dashboard/data/meal_details/mealDetailsSelectors';
import { openQuickRateModal, selectQuickRateModalState } from '@/dashboard/data/quick_rate/ratingsSlice';
import {
  type MealExperienceChange,
  mealDetailsExperiences as owner,
} from '@/dashboard/ratings/meal_experience/mealExperienceSaving';
import { useMealExperienceComponentCommonState } from '@/dashboard/ratings/meal_experience/useMealExperienceComponentState';
import { useMealExperienceCommonState } from '@/dashboard/ratings/meal_experience/useMealExperienceState';
import { generateMealService } from '@/dashboard/state/rules/mealServiceKey';
import { useV3Dispatch, type V3Dispatch, type V3State } from '@/dashboard/state/v3State';
import { isPageCovered } from '@/ui/overlays/overlayNotice';

/** Does nothing when the page has moved on to another service, or a drawer is open already. */
const openQuickRateOn = (menu: MealFeedback) => (dispatch: V3Dispatch, getState: () => V3State) => {
  const isShown = selectMealDetailsMealServicesDetails(getState())?.mealIds.includes(menu.meal);
  if (!isShown || isPageCovered() || selectQuickRateModalState(getState()).isOpen) return;
  dispatch(
    openQuickRateModal({
      hideMealServiceNavigation: true,
      mealId: menu.meal,
      mealService: generateMealService(menu),
      view: menu.isPantrio ? RATINGS_VIEWS.CP_LIST_VIEW : RATINGS_VIEWS.RF_CP_VIEW,
    }),
  );
};

/** The faces of one menu on the page. The first rating of a menu leads on to the quick-rate drawer. */
export function useMealExperienceStateForMealDetails(mealFeedback: MealFeedback) {
  const dispatch = useV3Dispatch();
  const navigation = useNavigation();
  const saver = useMealExperienceCommonState({ mealFeedback, owner });
  const shouldShowOpenQuickRateModal = !mealFeedback.id && !mealFeedback.items.some(({ id }) => id);

  // Opened before the answer, the drawer could load the menu as unrated and invite a second rating.
  const saveFirstFace = async (change: MealExperienceChange) => {
    const saved = await saver.mealExperienceChangeApiCalls(change);
    if (saved && navigation.isFocused()) dispatch(openQuickRateOn(mealFeedback));
  };
  const block = useMealExperienceComponentCommonState({
    mealFeedback,
    onMealExperienceChange: (change) =>
      shouldShowOpenQuickRateModal ? void saveFirstFace(change) : saver.handleMealExperienceChange(change),
    owner,
  });
  return { block, hasRating: block.selectedRating !== null, shouldShowOpenQuickRateModal };
}
