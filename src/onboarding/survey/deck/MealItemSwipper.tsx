/*
 * Lays out the step in which dishes are rated: a hint, the stack of cards, "Undo", and a footer
 * with "Done". `useSwipperState` supplies the dishes, the deck and the handlers, and this
 * component passes them on. A swipe goes through the deck's gesture, while each card also gets
 * handlers for like and dislike. Once all cards are swiped, a notice replaces the hint, the stack
 * and "Undo", and the footer stays so that the user can finish.
 */
import { ArrowBendUpLeftIcon } from 'phosphor-react-native/src/icons/ArrowBendUpLeft';
import { ArrowBendUpRightIcon } from 'phosphor-react-native/src/icons/ArrowBendUpRight';
import { ArrowCounterClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowCounterClockwise';
import { StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

import { OvButton } from '@/ui/buttons/OvButton';
import { EmptyState } from '@/ui/pages/EmptyState';
import { Text } from '@/ui/Text';
import { colors, shadows, textStyles } from '@/ui/theme/theme';
import { Footer } from '../step/Footer';
import { SurveyStepPage } from '../step/SurveyStepPage';
import type { StepProps } from '../step/surveySteps';
import { CardDeck, DECK_HEIGHT } from './CardDeck';
import { SwipeCard } from './SwipeCard';
import { useSwipperState } from './useSwipperState';

/** Step 4: dishes to like with a swipe to the right, and to dislike with one to the left. */
export function MealItemSwipper({
  activeStepIndex,
  heading,
  nextStep,
  previousStep,
  toggleModal,
}: StepProps) {
  // The hook gets `nextStep` because "Done" must also post the ratings. The footer therefore calls
  // the hook's `nextHandler`, while going back calls `previousStep` directly.
  const step = useSwipperState({ nextStep });
  // `deck.top` is an index into `filteredItem`, so the two belong together. With `top` at 1, card
  // 1 is open to use, and the cards 2 and 3 are mounted but covered.
  const { deck, filteredItem } = step;
  // `CardDeck` hands out the index in the whole list, not the place in the stack, so it can be
  // compared with `deck.top` and counted against `totalItems`. The icon in "Undo" has a fixed
  // colour, so the style with reduced opacity is what dims it while the button is disabled.
  return (
    // Must be around the scroll view. Otherwise Android's scroll view takes over a drag as soon as the finger moves up
    // or down.
    <GestureHandlerRootView>
      <SurveyStepPage
        activeStepIndex={activeStepIndex}
        footer={
          <Footer
            backHandler={previousStep}
            buttonText="Done"
            isNextDisabled={step.isNextDisabled}
            nextHandler={step.nextHandler}
          />
        }
        heading={heading}
        load={step.load}
        toggleModal={toggleModal}
      >
        {step.swipedAllCards ? (
          <SwippedAllCardsView />
        ) : (
          <>
            <View style={styles.hint}>
              <ArrowBendUpLeftIcon color={colors.secondary.s600} size={16} />
              <Text style={styles.hintText}>SWIPE TO RATE</Text>
              <ArrowBendUpRightIcon color={colors.secondary.s600} size={16} />
            </View>
            <CardDeck
              deck={deck}
              items={filteredItem}
              renderCard={(item, index) => (
                <SwipeCard
                  handleDislikeClick={step.handleDislikeClick}
                  handleLikeClick={step.handleLikeClick}
                  index={index}
                  isCovered={index !== deck.top}
                  item={item}
                  totalItems={filteredItem.length}
                />
              )}
            />
            <OvButton
              disabled={step.isUndoDisabled}
              label="Undo"
              labelStyle={textStyles.strong}
              onClick={step.handleSwipeBack}
              style={[styles.undo, step.isUndoDisabled && styles.disabled]}
            >
              <ArrowCounterClockwiseIcon color={colors.secondary.s900} size={16} />
            </OvButton>
          </>
        )}
      </SurveyStepPage>
    </GestureHandlerRootView>
  );
}

/**
 * Also stands in for a list without dishes, where no card is left to rate.
 */
function SwippedAllCardsView() {
  return (
    <View style={styles.allRated}>
      <EmptyState illustration="tasteProfile" isAlert sentence="All items rated!" />
    </View>
  );
}

/**
 * `row-reverse` swaps the label and the icon of "Undo", and a radius of 22 is half its height,
 * which rounds the ends fully. `allRated` takes the height of the deck, so the notice fills the
 * space of the stack that it replaces.
 */
const styles = StyleSheet.create({
  hint: { alignItems: 'center', alignSelf: 'center', columnGap: 12, flexDirection: 'row', marginBottom: 16 },
  hintText: { ...textStyles.captionStrong, color: colors.secondary.s600, letterSpacing: 1 },
  undo: {
    ...shadows.rest,
    alignSelf: 'center',
    backgroundColor: colors.background.b0,
    borderRadius: 22,
    columnGap: 8,
    flexDirection: 'row-reverse',
    height: 44,
    marginTop: 12,
    paddingHorizontal: 20,
  },
  disabled: { opacity: 0.5 },
  allRated: { ...shadows.rest, backgroundColor: colors.background.b0, borderRadius: 16, height: DECK_HEIGHT },
});
