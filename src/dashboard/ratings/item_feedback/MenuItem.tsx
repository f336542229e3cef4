import { ChatCircleDotsIcon } from 'phosphor-react-native/src/icons/ChatCircleDots';
import { HeartIcon } from 'phosphor-react-native/src/icons/Heart';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import type { ItemFeedback } from '@/dashboard/data/feedback/feedbackRecords';
import { OvButton } from '@/ui/buttons/OvButton';
import { Image } from '@/ui/pictures/CachedImage';
import { Text } from '@/ui/Text';
import { isNormalScreen } from '@/ui/theme/sizing';
import { colors, fontSizes, shadows, textStyles } from '@/ui/theme/theme';
import { MenuItemFeedback } from './MenuItemFeedback';
import { RatingsThumbsUpAndDown } from './RatingsThumbsUpAndDown';
import { useQuickRateMenuItems } from './useQuickRateMenuItems';

interface MenuItemProps {
  item: ItemFeedback;
  vendorName?: string;
}

/** One dish to rate in the quick-rate modal. Key it by meal and dish: a dish can occur in two menus. */
export const MenuItem = memo(function MenuItem({ item, vendorName }: MenuItemProps) {
  const {
    handleItemFavoriteClick,
    hideCommentsAndReasons,
    imageUrl,
    itemCategory,
    onAddCommentClick,
    onThumbsDownClick,
    onThumbsUpClick,
    rating,
    showCommentsAndReasons,
    ...feedback
  } = useQuickRateMenuItems({ item });
  const { itemFavoriteId, name } = item;
  const mayComment = !hideCommentsAndReasons && rating !== null;
  return (
    <View style={styles.item}>
      <View style={styles.row}>
        <View>
          <Image isOptimized source={{ uri: imageUrl }} style={styles.picture} />
          <OvButton
            accessibilityLabel={itemFavoriteId ? `Remove ${name} from favorites` : `Add ${name} to favorites`}
            onClick={handleItemFavoriteClick}
            style={styles.heart}
          >
            <HeartIcon
              color={itemFavoriteId ? colors.primary.p500 : colors.secondary.s800}
              size={14}
              weight={itemFavoriteId ? 'fill' : 'bold'}
            />
          </OvButton>
        </View>
        <View style={styles.texts}>
          <Text style={styles.category}>{itemCategory}</Text>
          <Text numberOfLines={2} style={styles.name}>
            {name}
          </Text>
          <Text numberOfLines={2} style={styles.partner}>
            {vendorName}
          </Text>
        </View>
        <RatingsThumbsUpAndDown
          dishName={name}
          isThumbDownActive={rating === false}
          isThumbUpActive={rating === true}
          isUpdating={feedback.isUpdating}
          onThumbsDownClick={onThumbsDownClick}
          onThumbsUpClick={onThumbsUpClick}
        />
      </View>
      {mayComment &&
        (showCommentsAndReasons ? (
          <MenuItemFeedback {...feedback} />
        ) : (
          <OvButton
            accessibilityLabel={`Add Comment on ${name}`}
            label="Add Comment"
            labelStyle={textStyles.label}
            onClick={onAddCommentClick}
            style={styles.addComment}
          >
            <ChatCircleDotsIcon color={colors.secondary.s900} size={16} />
          </OvButton>
        ))}
    </View>
  );
});

const text = isNormalScreen
  ? { fontSize: fontSizes.small, lineHeight: 18 }
  : { fontSize: fontSizes.xsmall, lineHeight: 15 };

const styles = StyleSheet.create({
  item: { gap: 10, paddingVertical: 10 },
  row: { alignItems: 'center', flexDirection: 'row', gap: 10 },
  picture: { borderRadius: 10, height: 69, width: 71 },
  heart: {
    backgroundColor: colors.background.b0,
    borderRadius: 11,
    height: 22,
    left: 4,
    position: 'absolute',
    top: 4,
    width: 22,
    ...shadows.touch,
  },
  texts: { flex: 1 },
  category: {
    ...textStyles.bold,
    color: colors.secondary.s600,
    fontSize: fontSizes.xxsmall,
    letterSpacing: 0.5,
  },
  name: { ...textStyles.strong, ...text },
  partner: { ...text, color: colors.secondary.s600 },
  addComment: { alignSelf: 'flex-end', flexDirection: 'row', gap: 5, marginTop: -10 },
});
