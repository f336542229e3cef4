import type { MealFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { PRODUCT_TYPES } from '@/dashboard/state/constants/menuConstants';
import { DidntTryMenu } from '../../meal_experience/DidntTryMenu';
import { MealExperience } from '../../meal_experience/MealExperience';
import { useMealExperienceState } from '../../meal_experience/useMealExperienceState';
import { useQuickRateMealRatingProductType } from '../../quickRateSelectors';
import { PartnerHeader } from './PartnerHeader';

/** The partner, the mark and the faces of a buffet that is shown alone. */
export function PartnerExperience({ menu }: { menu: MealFeedback }) {
  const isRefectra = useQuickRateMealRatingProductType() === PRODUCT_TYPES.REFECTRA;
  const { handleMealExperienceChange, showMealExperience, showMealExperienceWarning } =
    useMealExperienceState({ mealFeedback: menu });
  return (
    <>
      <PartnerHeader menu={menu}>{isRefectra && <DidntTryMenu selectedMealFeedback={menu} />}</PartnerHeader>
      {showMealExperience && (
        <MealExperience
          isCpView
          mealFeedback={menu}
          onMealExperienceChange={handleMealExperienceChange}
          showPopoverWarnings={showMealExperienceWarning}
        />
      )}
    </>
  );
}
