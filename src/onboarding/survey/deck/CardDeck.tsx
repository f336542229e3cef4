/*
 * Draws up to three cards of a list as a stack and moves them with a swipe. The gesture belongs to
 * the stack as a whole, while the cards and their stamps read the deck's shared values: the index
 * of the moving card and its sideways offset. They do so in animated styles, so a drag needs no
 * render. When `top` changes, the next slice of items is mounted, and the cards that remain keep
 * their state because their key is their index in the list.
 */
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  interpolate,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';

import { Text } from '@/ui/Text';
import { colors as legacyColors } from '@/ui/theme/legacyTheme';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import type { Deck } from './useCardDeck';

export const CARD_WIDTH = 345;
const CARD_HEIGHT = 335;
export const DECK_HEIGHT = 370;
const CARDS_IN_SIGHT = 3;
/** How much of a card shows below the one before. */
const CARD_GAP = 15;
/**
 * The third card, at depth 2, is drawn at 1 - 0.12 = 0.88 of its size.
 */
const SHRINK_PER_CARD = 0.06;
/**
 * The lean at an offset of one full `width`. Half of that gives 9 degrees.
 */
const LEAN_DEGREES = 18;

interface CardDeckProps<Item> {
  deck: Deck;
  items: Item[];
  renderCard: (item: Item, index: number) => ReactNode;
}

/**
 * A stack of cards that are swiped sideways. Only visible cards are mounted. Needs a `GestureHandlerRootView` around
 * it.
 */
export function CardDeck<Item>({ deck: { motion, pan, top }, items, renderCard }: CardDeckProps<Item>) {
  // Later siblings are drawn over earlier ones, so the slice is reversed to put the top card last.
  // Index and depth are set before that: with `top` at 1, the cards 3, 2 and 1 are mounted in this
  // order. `collapsable` is off so that Android keeps the native view that the gesture is attached
  // to.
  return (
    <View style={styles.area}>
      <GestureDetector gesture={pan} touchAction="pan-y">
        <View collapsable={false} style={styles.stack}>
          {items
            .slice(top, top + CARDS_IN_SIGHT)
            .map((item, depth) => (
              <StackedCard index={top + depth} isTop={depth === 0} key={top + depth} motion={motion}>
                {renderCard(item, top + depth)}
              </StackedCard>
            ))
            .reverse()}
        </View>
      </GestureDetector>
    </View>
  );
}

interface CardPlace {
  index: number;
  motion: Deck['motion'];
}

function StackedCard({
  children,
  index,
  isTop,
  motion,
}: CardPlace & { children: ReactNode; isTop: boolean }) {
  const { movingCard, offset, width } = motion;
  const isStill = useReducedMotion();
  const arrival = useSharedValue(0);
  // Fades the card in when it mounts. A card that merely moves up the stack stays mounted and
  // doesn't fade again.
  useEffect(() => arrival.set(withTiming(1, { duration: 150 })), [arrival]);

  const place = useAnimatedStyle(() => {
    // The share of the way out, from 0 to 1 in either direction.
    const gone = Math.min(Math.abs(offset.get()) / width, 1);
    const isMoved = movingCard.get() === index;
    // With reduced motion the card neither slides nor leans, as the lean is derived from `x`. It
    // still fades, because `gone` comes from the offset itself.
    const x = isMoved && !isStill ? offset.get() : 0;
    // The cards below move up as the top one leaves, and have arrived when it is gone.
    const depth = Math.max(index - movingCard.get() - gone, 0);
    // For card 2 while card 1 is half gone, depth is 2 - 1 - 0.5 = 0.5 and shrink 0.03.
    const shrink = depth * SHRINK_PER_CARD;
    // Scaling works from the centre and lifts the lower edge by half the lost height. The second
    // term of `translateY` makes up for that, so `CARD_GAP` shows per place: at depth 1 the shift
    // is 15 + 0.06 * 335 / 2 = 25.05. The shifts stand before the scale so that they aren't scaled
    // too.
    return {
      opacity: arrival.get() * (isMoved ? interpolate(gone, [0, 0.6, 1], [1, 0.97, 0]) : 1),
      transform: [
        { translateX: x },
        { translateY: depth * CARD_GAP + (shrink * CARD_HEIGHT) / 2 },
        { rotate: `${(x / width) * LEAN_DEGREES}deg` },
        { scale: 1 - shrink },
      ],
    };
  });
  return (
    <Animated.View aria-hidden={!isTop} style={[styles.card, place]}>
      {children}
      <Stamp index={index} motion={motion} side={1} text="LIKE" />
      <Stamp index={index} motion={motion} side={-1} text="DISLIKE" />
    </Animated.View>
  );
}

/** Shows what releasing the card here would mean. It stands on the side of the card that stays visible. */
function Stamp({ index, motion, side, text }: CardPlace & { side: 1 | -1; text: string }) {
  const { movingCard, offset, width } = motion;
  // `side` turns the offset round for "DISLIKE", so each stamp fades in for its own direction and
  // is clamped to 0 for the other. At a width of 300 it is fully visible from an offset of 100.
  const fade = useAnimatedStyle(() => ({
    opacity:
      movingCard.get() === index ? interpolate(side * offset.get(), [1, width / 3], [0, 1], 'clamp') : 0,
  }));
  return (
    <Animated.View aria-hidden style={[styles.stamp, side > 0 ? styles.like : styles.dislike, fade]}>
      <Text style={styles.stampText}>{text}</Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  area: { alignItems: 'center', height: DECK_HEIGHT, zIndex: 1 },
  stack: { height: CARD_HEIGHT, maxWidth: CARD_WIDTH, width: '100%' },
  card: { inset: 0, position: 'absolute' },
  stamp: {
    borderColor: colors.background.b0,
    borderRadius: 12,
    borderWidth: 3,
    paddingHorizontal: 14,
    paddingVertical: 4,
    pointerEvents: 'none',
    position: 'absolute',
    top: 32,
  },
  like: { backgroundColor: legacyColors.success, left: 24, transform: [{ rotate: '-12deg' }] },
  dislike: { backgroundColor: legacyColors.error, right: 24, transform: [{ rotate: '12deg' }] },
  stampText: {
    ...textStyles.bold,
    color: colors.background.b0,
    fontSize: fontSizes.xxlarge,
    letterSpacing: 1,
  },
});
