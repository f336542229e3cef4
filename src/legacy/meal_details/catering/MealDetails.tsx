import { navigate } from '@/core/navigation/navigation';
import { Loading } from '@/ui/surfaces/Loading';
import {
  API_TIMEOUT_DEFAULT_MESSAGE,
  DEEP_LINKS_BUTTON_TEXT,
  DEEP_LINKS_DEFAULT_MESSAGE,
  GONE_MEAL_MESSAGE,
} from '../../constants';
import { DeeplinksErrorView } from '../../focus/DeeplinksErrorView';
import type { CateringMealDetail } from '../../state/catering/cateringRecords';
import { useHasValidClientSessionRatings } from '../../state/ratings/useHasValidClientSessionRatings';
import { RefreshControlScrollView } from '../../widgets/RefreshControlScrollView';
import { MenuItemCommentModal } from '../rating/MenuItemCommentModal';
import { TeamFeedback } from '../rating/TeamFeedback';
import { CateringMealFeedback } from './CateringMealFeedback';
import { MealSummary } from './MealSummary';
import { RateMeal } from './RateMeal';
import { useMealDetailsState } from './useMealDetailsState';

const FAILURE_MESSAGES = {
  error: DEEP_LINKS_DEFAULT_MESSAGE,
  gone: GONE_MEAL_MESSAGE,
  unavailable: API_TIMEOUT_DEFAULT_MESSAGE,
};

/** The screen of one catering meal: its dishes and, once it was served, the ratings. */
export function MealDetails() {
  const meal = useMealDetailsState();
  if (meal === 'loading') return <Loading />;
  if (typeof meal === 'string') {
    return (
      <DeeplinksErrorView
        buttonHandler={() => navigate('CateringOverview')}
        buttonText={DEEP_LINKS_BUTTON_TEXT}
        errorMessage={FAILURE_MESSAGES[meal]}
      />
    );
  }
  return <LoadedMeal meal={meal} />;
}

function LoadedMeal({ meal }: { meal: CateringMealDetail }) {
  const showsFeedback = useHasValidClientSessionRatings({ meal, productContext: 'catering' });
  return (
    <>
      <RefreshControlScrollView>
        <MealSummary meal={meal} />
        <RateMeal meal={meal} />
        {showsFeedback && <TeamFeedback entries={meal.team_feedback} />}
      </RefreshControlScrollView>
      {showsFeedback && <CateringMealFeedback />}
      <MenuItemCommentModal />
    </>
  );
}
