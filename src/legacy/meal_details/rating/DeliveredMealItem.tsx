/*
 * Draws one dish of a delivered meal as a card with its picture, name, time of rating, thumbs and
 * comment button. The name and the markers come straight from the item, while the rating and the
 * handlers come from `useDeliveredMealItemState`. A thumb calls `rate` with true or false, and the
 * new state comes back through the hook.
 */
import { StyleSheet, View } from 'react-native';

import { Card } from '@/ui/surfaces/LegacyCard';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { time_ago } from '../../dates';
import { ThumbFailure } from '../../widgets/meals/ThumbFailure';
import { MealItemImageAndIndicators } from '../MealItemImageAndIndicators';
import { MenuItemCommentButton } from './MenuItemCommentButton';
import { RatingThumbsButton } from './RatingThumbsButton';
import { type DeliveredMealItemProps, useDeliveredMealItemState } from './useDeliveredMealItemState';

/** A dish with its thumbs. They are below the name, because on a small phone there is no space beside it. */
export function DeliveredMealItem(props: DeliveredMealItemProps) {
  // `isPositive` is false for a thumb down, so the comment button tests it against null and not
  // for truth. A dish with a comment but no thumb gets the button as well. `dish` is the object
  // the hook looks the rating up by, and `ThumbFailure` gets the same one.
  const { dish, isPositive, openCommentModal, rate, timestamp, userFeedbackComment } =
    useDeliveredMealItemState(props);
  const { image, isNew, isServedAtRoomTemperature, isSpicy, name } = props.item;
  return (
    <Card style={[styles.row, props.isOrdered && styles.ordered]}>
      <MealItemImageAndIndicators
        image={image}
        isNew={isNew}
        isServedAtRoomTemperature={isServedAtRoomTemperature}
        isSpicy={isSpicy}
        style={styles.picture}
      />
      <View style={styles.content}>
        <Text numberOfLines={3} style={styles.name}>
          {name}
        </Text>
        <View style={styles.rated}>
          {timestamp !== undefined && <Text style={styles.date}>{time_ago(timestamp)}</Text>}
        </View>
        <View style={styles.buttons}>
          <RatingThumbsButton
            handleRateNegative={() => rate(false)}
            handleRatePositive={() => rate(true)}
            isPositive={isPositive}
            name={name}
          />
          <MenuItemCommentButton
            name={name}
            openUserFeedbackCommentModal={openCommentModal}
            showCommentIcon={isPositive != null || Boolean(userFeedbackComment)}
            userFeedbackComment={userFeedbackComment}
          />
        </View>
        <ThumbFailure dish={dish} />
      </View>
    </Card>
  );
}

/**
 * Each row has the border of 2, transparent unless the dish was ordered, so both kinds of row have
 * the same size. `ordered` must come after `row` in the style array for its colour to win.
 */
const styles = StyleSheet.create({
  row: { borderColor: 'transparent', borderWidth: 2, columnGap: 12, flexDirection: 'row', padding: 10 },
  ordered: { borderColor: colors.black },
  picture: { width: 80 },
  content: { flex: 1 },
  name: { ...textStyles.heading, lineHeight: 20 },
  // Keeps its height without a date, so that a save doesn't move the thumbs.
  rated: { flexGrow: 1, minHeight: 16 },
  date: { color: colors.medium_slate, fontSize: 11, lineHeight: 14 },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
});
