import { StyleSheet, View } from 'react-native';

import { submitCateringMenuItemfeedback } from '../../state/catering/cateringFeedback';
import type { CateringDish } from '../../state/catering/cateringRecords';
import type { UserFeedback } from '../../state/ratings/ratingRecords';
import { selectSessionRating } from '../../state/ratings/ratingsSelectors';
import { showUserFeedbackCommentModal } from '../../state/ratings/ratingsSlice';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { ThumbFailure } from '../../widgets/meals/ThumbFailure';
import { MenuItemCommentButton } from '../rating/MenuItemCommentButton';
import { RatingThumbsButton } from '../rating/RatingThumbsButton';

/**
 * A dish's thumbs and comment. Before the dish is rated in this meal, they show the rating of an earlier meal in grey.
 */
export function DishRating({ item, mealId }: { item: CateringDish; mealId: number }) {
  const dispatch = useLegacyDispatch();
  const dish = { product: 'catering', meal_id: mealId, item_id: item.base_id } as const;
  const rating = useLegacySelector((state) => selectSessionRating(state, dish));
  const shown = rating ?? item.prior_feedback;

  const save = (feedback: UserFeedback) =>
    dispatch(submitCateringMenuItemfeedback(mealId, item.base_id, feedback));
  // The operation itself rolls back a refused rating.
  const rate = (is_positive: boolean) => void save({ is_positive }).catch(() => undefined);
  const openComment = (thumb?: UserFeedback) =>
    dispatch(
      showUserFeedbackCommentModal({
        isVisible: true,
        userFeedbackComment: shown?.user_feedback_comment,
        handleSubmit: (user_feedback_comment) => save({ ...thumb, user_feedback_comment }),
      }),
    );

  return (
    <>
      <View style={styles.buttons}>
        <RatingThumbsButton
          handleRateNegative={() => {
            rate(false);
            // If the thumb is refused, the comment sheet covers the error in this row. So the comment sends the thumb
            // again.
            openComment({ is_positive: false });
          }}
          handleRatePositive={() => rate(true)}
          isGrayed={!rating}
          isPositive={shown?.is_positive}
          name={item.name}
        />
        <MenuItemCommentButton
          name={item.name}
          openUserFeedbackCommentModal={() => openComment()}
          showCommentIcon={Boolean(rating)}
          userFeedbackComment={shown?.user_feedback_comment}
        />
      </View>
      <ThumbFailure dish={dish} />
    </>
  );
}

const styles = StyleSheet.create({
  buttons: { alignItems: 'center', columnGap: 6, flexDirection: 'row', marginTop: 4 },
});
