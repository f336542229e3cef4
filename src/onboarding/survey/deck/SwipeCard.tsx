import { ThumbsDownIcon } from 'phosphor-react-native/src/icons/ThumbsDown';
import { ThumbsUpIcon } from 'phosphor-react-native/src/icons/ThumbsUp';
import { useEffect, useRef } from 'react';
import { PixelRatio, StyleSheet, View } from 'react-native';

import type { SurveyDish } from '@/dashboard/data/survey/surveyRecords';
import { OvButton } from '@/ui/buttons/OvButton';
import { moveFocusTo } from '@/ui/moveFocus';
import { Image, prefetchImages } from '@/ui/pictures/CachedImage';
import { Text } from '@/ui/Text';
import { colors, shadows, textStyles } from '@/ui/theme/theme';
import { CARD_WIDTH } from './CardDeck';

interface SwipeCardProps {
  item: SurveyDish;
  index: number;
  totalItems: number;
  /** Another card lies on top, so the buttons take no tap and no focus. */
  isCovered: boolean;
  handleLikeClick: () => void;
  handleDislikeClick: () => void;
}

const PICTURE_WIDTH = PixelRatio.getPixelSizeForLayoutSize(CARD_WIDTH);

/** Loads the pictures before their cards appear, however fast the user swipes. */
export const prefetchCardPictures = (dishes: SurveyDish[]) =>
  prefetchImages(
    dishes.map(({ imageHref }) => imageHref),
    PICTURE_WIDTH,
  );

export function SwipeCard({
  item,
  index,
  totalItems,
  isCovered,
  handleLikeClick,
  handleDislikeClick,
}: SwipeCardProps) {
  // A screen reader's focus moves on to the next card. Otherwise it would return to the top of the page each time.
  const texts = useRef<View>(null);
  const wasCovered = useRef(isCovered);
  useEffect(() => {
    if (wasCovered.current && !isCovered && texts.current) moveFocusTo(texts.current);
    wasCovered.current = isCovered;
  }, [isCovered]);
  return (
    <View style={styles.card}>
      <Image source={{ uri: item.imageHref }} style={styles.picture} width={PICTURE_WIDTH} />
      <View accessible ref={texts} style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {item.name}
        </Text>
        <Text style={styles.position}>{`${index + 1} of ${totalItems} meals`}</Text>
      </View>
      <View style={styles.thumbs}>
        <OvButton
          accessibilityLabel={`Dislike ${item.name}`}
          disabled={isCovered}
          onClick={() => handleDislikeClick()}
          style={styles.thumb}
        >
          <ThumbsDownIcon color={colors.secondary.s900} size={24} />
        </OvButton>
        <OvButton
          accessibilityLabel={`Like ${item.name}`}
          disabled={isCovered}
          onClick={() => handleLikeClick()}
          style={styles.thumb}
        >
          <ThumbsUpIcon color={colors.secondary.s900} size={24} />
        </OvButton>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    ...shadows.touch,
    backgroundColor: colors.background.b0,
    borderRadius: 16,
    flex: 1,
    padding: 12,
    paddingBottom: 16,
  },
  // A browser would drag the picture away instead of the card.
  picture: { borderRadius: 12, height: 174, pointerEvents: 'none' },
  texts: { alignItems: 'center', flex: 1, justifyContent: 'center', rowGap: 4 },
  name: { ...textStyles.heading, maxWidth: '100%' },
  position: { color: colors.secondary.s600 },
  thumbs: { columnGap: 12, flexDirection: 'row' },
  thumb: { backgroundColor: colors.secondary.s100, borderRadius: 26, flex: 1, height: 52, opacity: 1 },
});
