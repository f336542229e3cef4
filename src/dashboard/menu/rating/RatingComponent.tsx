import { ChatCircleDotsIcon } from 'phosphor-react-native/src/icons/ChatCircleDots';
import { ChatCircleTextIcon } from 'phosphor-react-native/src/icons/ChatCircleText';
import { StyleSheet, View } from 'react-native';

import { ThumbButton } from '@/dashboard/ratings/item_feedback/ThumbButton';
import type { MenuItem } from '@/dashboard/state/records';
import { OvButton } from '@/ui/buttons/OvButton';
import { colors, textStyles } from '@/ui/theme/theme';
import { CommentBottomDrawer } from './CommentBottomDrawer';
import { useMenuItemRatingState } from './useMenuItemRatingState';

interface RatingComponentProps {
  hasOrders: boolean;
  isLargeCard?: boolean;
  isMealDetails?: boolean;
  item: MenuItem;
}

/** The user's own rating of a dish: thumbs, and once it is rated a button for reasons and comment. */
export function RatingComponent({
  hasOrders,
  isLargeCard = false,
  isMealDetails = false,
  item,
}: RatingComponentProps) {
  const { drawer, feedback, isThumbDownActive, isThumbUpActive, ...actions } = useMenuItemRatingState({
    hasOrders,
    item,
  });
  const { isUpdating } = feedback;
  const comment = item.userItemFeedback?.userFeedbackComment;
  const both = {
    dishName: item.name,
    iconSize: isMealDetails ? 15 : 18,
    isLoading: isUpdating,
    size: isMealDetails ? 28 : 35,
  };
  return (
    <View style={styles.strip}>
      {(isThumbDownActive || isThumbUpActive) && (
        <OvButton
          accessibilityLabel={`${comment ? 'Edit your' : 'Add a'} comment on ${item.name}`}
          hitSlop={isMealDetails ? REACH_BESIDE : REACH_ABOVE}
          label={comment ? '' : 'Add'}
          labelStyle={textStyles.label}
          onClick={actions.onCommentClick}
          style={[
            styles.comment,
            isMealDetails ? styles.beside : styles.above,
            isLargeCard && styles.onLargeCard,
            isUpdating && styles.waiting,
          ]}
        >
          {comment ? (
            <ChatCircleTextIcon color={colors.secondary.s900} size={20} weight="fill" />
          ) : (
            <ChatCircleDotsIcon color={colors.secondary.s900} size={18} />
          )}
        </OvButton>
      )}
      <ThumbButton {...both} isActive={isThumbDownActive} onClick={() => void actions.onThumbsDownClick()} />
      <ThumbButton {...both} isActive={isThumbUpActive} isThumbUp onClick={actions.onThumbsUpClick} />
      {drawer !== 'unused' && (
        <CommentBottomDrawer
          {...feedback}
          isThumbsDown={isThumbDownActive}
          isVisible={drawer === 'open'}
          onClose={actions.closeDrawer}
        />
      )}
    </View>
  );
}

// Each leaves the thumbs their own touch area.
const REACH_ABOVE = { bottom: 0, left: 14, right: 10, top: 20 };
const REACH_BESIDE = { bottom: 10, left: 16, right: 8, top: 10 };

const styles = StyleSheet.create({
  strip: { alignItems: 'center', flexDirection: 'row', gap: 9, marginLeft: 'auto' },
  comment: { flexDirection: 'row', gap: 4, height: 24, minWidth: 24 },
  above: { bottom: '100%', marginBottom: 2, position: 'absolute', right: 4 },
  // Stays inside the large card's footer.
  onLargeCard: { marginBottom: -2 },
  beside: { marginRight: 4 },
  waiting: { opacity: 0.3 },
});
