import { useIsFocused } from '@react-navigation/native';

import { navigate } from '@/core/navigation/navigation';
import { useChangeUnderFinger } from '@/ui/doubleTaps';
import { Loading } from '@/ui/surfaces/Loading';
import { DEEP_LINKS_BUTTON_TEXT } from '../../constants';
import { DeeplinksErrorView } from '../../focus/DeeplinksErrorView';
import type { PantrioMeal } from '../../state/pantrio/pantrioRecords';
import { RestrictedGuestLocationWrapper } from '../../widgets/accessWrappers';
import { RefreshControlScrollView } from '../../widgets/RefreshControlScrollView';
import { ModalContent } from '../menu/ModalContent';
import { RatingOrderingViewToggleBar } from '../menu/RatingOrderingViewToggleBar';
import { WeeklySubsidyMealLimit } from '../menu/subsidy/WeeklySubsidyMealLimit';
import { SummaryFooter } from '../order_review/SummaryFooter';
import { MenuItemCommentModal } from '../rating/MenuItemCommentModal';
import { MealDialogs } from './dialogs/MealDialogs';
import { type Leaving, useLeaving } from './useLeaving';
import { useMealLoading } from './useMealLoading';
import { useOrderSubmission } from './useOrderSubmission';

/** The screen of one Pantrio meal: its menu, the user's order and, once it was delivered, the ratings. */
export function PantrioMealDetails() {
  const loading = useMealLoading();
  useChangeUnderFinger(loading.mealId);
  // The key resets the page's dialogs when another meal opens.
  return <MealPage key={loading.mealId} {...loading} />;
}

function MealPage({ errorMessage, meal, mealId }: ReturnType<typeof useMealLoading>) {
  const isFocused = useIsFocused();
  const leaving = useLeaving(meal !== null);
  const submission = useOrderSubmission(mealId, meal !== null, leaving);
  if (!meal && !errorMessage) return <Loading />;
  return (
    <>
      {errorMessage && (
        <DeeplinksErrorView
          buttonHandler={() => navigate('PantrioOverview')}
          buttonText={DEEP_LINKS_BUTTON_TEXT}
          errorMessage={errorMessage}
        />
      )}
      {meal && (
        <>
          <MealBody
            leaveFor={leaving.leaveFor}
            meal={meal}
            navigateToUserSurvey={leaving.navigateToUserSurvey}
          />
          <SummaryFooter
            handleSaveOrder={submission.handleSaveOrder}
            isLoaderVisible={submission.step === 'saving'}
            meal={meal}
            setShowReviewModal={submission.setIsReviewOpen}
            showReviewModal={submission.isReviewOpen && isFocused}
          />
          <MenuItemCommentModal />
        </>
      )}
      {/* Dialogs cover the whole app, so they are only drawn while this screen is visible. */}
      {isFocused && <MealDialogs leaving={leaving} meal={meal} submission={submission} />}
    </>
  );
}

interface MealBodyProps extends Pick<Leaving, 'leaveFor' | 'navigateToUserSurvey'> {
  meal: PantrioMeal;
}

function MealBody({ leaveFor, meal, navigateToUserSurvey }: MealBodyProps) {
  const carouselProps = {
    isNextDisabled: !meal.nextMeal,
    isPrevDisabled: !meal.previousMeal,
    onNextClick: () => leaveFor('nextMeal'),
    onPrevClick: () => leaveFor('previousMeal'),
  };
  return (
    <>
      <RatingOrderingViewToggleBar askToAbandonChanges={() => leaveFor('ratingView')} />
      <RefreshControlScrollView>
        <RestrictedGuestLocationWrapper>
          {() => <WeeklySubsidyMealLimit meal={meal} />}
        </RestrictedGuestLocationWrapper>
        <ModalContent carouselProps={carouselProps} meal={meal} navigateToUserSurvey={navigateToUserSurvey} />
      </RefreshControlScrollView>
    </>
  );
}
