import { useEffect, useRef } from 'react';
import { useWindowDimensions } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { Easing, ReduceMotion, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

export type SwipeDirection = 'left' | 'right';

export interface Swipe {
  direction: SwipeDirection;
  /** The card's place in the deck. */
  index: number;
  isByButton: boolean;
}

interface CardDeckOptions {
  /** How many cards are gone. The caller counts: up after `onSwiped`, down after `bringBack`. */
  top: number;
  onSwiped: (swipe: Swipe) => void;
}

// With reduced motion the cards fade instead, for the same time, because a double tap must not reach the next card.
const GLIDE = { duration: 260, easing: Easing.out(Easing.quad), reduceMotion: ReduceMotion.Never };
/** Lets a button show its press before its card leaves. */
const BUTTON_DELAY_MS = 100;
/** A released card counts as if it went on at its speed for this long, so that a short flick swipes too. */
const FLICK_SECONDS = 0.1;
const SHORTEST_FLICK = 30;

/** The motion of a deck of cards. It runs on the UI thread: React only hears of a card that is gone. */
export function useCardDeck({ top, onSwiped }: CardDeckOptions) {
  const { width } = useWindowDimensions();
  /** The card that `offset` moves. The two change together, so no frame shows the next card in the last one's place. */
  const movingCard = useSharedValue(top);
  const offset = useSharedValue(0);
  /** From a card's release until the next one lies on top. */
  const isGliding = useSharedValue(false);
  const isReturning = useRef(false);

  useEffect(() => {
    movingCard.set(top);
    if (isReturning.current) {
      isReturning.current = false;
      offset.set(withTiming(0, GLIDE, () => isGliding.set(false)));
    } else {
      offset.set(0);
      isGliding.set(false);
    }
  }, [isGliding, movingCard, offset, top]);

  const leave = (direction: SwipeDirection, isByButton: boolean) => {
    'worklet';
    const index = movingCard.get();
    const glide = withTiming(direction === 'right' ? width : -width, GLIDE, (isFinished) => {
      if (isFinished) scheduleOnRN(onSwiped, { direction, index, isByButton });
    });
    isGliding.set(true);
    offset.set(isByButton ? withDelay(BUTTON_DELAY_MS, glide, ReduceMotion.Never) : glide);
  };

  const pan = Gesture.Pan()
    .withTestId('deck')
    // A finger that sets out up or down scrolls the page.
    .activeOffsetX([-10, 10])
    .failOffsetY([-16, 16])
    .onUpdate(({ translationX }) => {
      'worklet';
      if (!isGliding.get()) offset.set(translationX);
    })
    .onEnd(({ velocityX }, isReleased) => {
      'worklet';
      if (isGliding.get()) return;
      const side = Math.sign(offset.get());
      const distance = Math.abs(offset.get());
      const reach = distance + side * velocityX * FLICK_SECONDS;
      if (isReleased && distance >= SHORTEST_FLICK && reach >= width / 4)
        leave(side > 0 ? 'right' : 'left', false);
      else offset.set(withTiming(0, GLIDE));
    });

  const isMoving = () => isGliding.get() || offset.get() !== 0;

  return {
    motion: { movingCard, offset, width },
    pan,
    top,
    isMoving,
    swipe: (direction: SwipeDirection) => {
      if (!isMoving()) leave(direction, true);
    },
    /** Places the last card beside the screen. It glides in once the caller has lowered `top`. */
    bringBack: (from: SwipeDirection) => {
      isReturning.current = true;
      isGliding.set(true);
      movingCard.set(top - 1);
      offset.set(from === 'right' ? width : -width);
    },
  };
}

export type Deck = ReturnType<typeof useCardDeck>;
