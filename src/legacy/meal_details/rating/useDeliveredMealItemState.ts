/*
 * Gives a dish's row its rating and the actions that change it. A thumb is tracked and submitted
 * at once, and a thumb down also opens the comment sheet without waiting for the answer. The
 * comment goes through the same `submit` when the user sends it.
 */
import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { selectUser } from '../../state/app/user';
import { submitUserFeedback } from '../../state/pantrio/order/orderFeedback';
import type { PantrioItem } from '../../state/pantrio/pantrioRecords';
import { showUserFeedbackCommentModal } from '../../state/ratings/ratingsSlice';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { useMealItemClientSessionRating } from './useMealItemClientSessionRating';

export interface DeliveredMealItemProps {
  areThereMealItemRatingsForMeal: boolean;
  isOrdered: boolean;
  item: PantrioItem;
  mealId: number;
}

export function useDeliveredMealItemState({
  areThereMealItemRatingsForMeal,
  isOrdered,
  item,
  mealId,
}: DeliveredMealItemProps) {
  const dispatch = useLegacyDispatch();
  const trackEvent = useTrackAnalytics();
  const userId = useLegacySelector((state) => selectUser(state).id);
  const dish = { product: 'pantrio', meal_id: mealId, item_id: item.id } as const;
  const { isRepeat, ...rating } = useMealItemClientSessionRating({
    dish,
    areThereMealItemRatingsForMeal,
    priorFeedback: item.priorFeedback,
  });

  const submit = (userFeedback: { isPositive?: boolean; userFeedbackComment?: string }) =>
    dispatch(submitUserFeedback({ mealId, userFeedback, itemId: item.id, itemOrdered: isOrdered }));

  const openCommentModal = (thumb?: { isPositive: boolean }) =>
    void dispatch(
      showUserFeedbackCommentModal({
        isVisible: true,
        userFeedbackComment: rating.userFeedbackComment,
        // After a thumb down this sends `isPositive: false` with the comment. From the comment
        // button `thumb` is undefined, the spread adds nothing and only the comment is sent.
        handleSubmit: (userFeedbackComment) => submit({ ...thumb, userFeedbackComment }),
      }),
    );

  function rate(isPositive: boolean) {
    // A press on the chosen thumb arrives here too, and must stop before it is tracked or sent
    // again.
    if (isRepeat(isPositive)) return;
    void trackEvent(EVENTS_TO_LOG_TO_FIREBASE.menuPageRateClicked, { userId });
    // The operation itself rolls back a refused rating.
    submit({ isPositive }).catch(() => undefined);
    // If the thumb is refused, the comment sheet covers the error in this row. So the comment sends the thumb again.
    if (!isPositive) openCommentModal({ isPositive });
  }

  // The wrapper drops whatever the button passes to its handler, which would otherwise be taken
  // for `thumb`.
  return { ...rating, dish, openCommentModal: () => openCommentModal(), rate };
}
