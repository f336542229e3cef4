import { PixelRatio, StyleSheet, useWindowDimensions, View } from 'react-native';
import { type SharedValue, withDelay, withSequence, withSpring, withTiming } from 'react-native-reanimated';

import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { useChangeUnderFinger } from '@/ui/doubleTaps';
import { Image } from '@/ui/pictures/CachedImage';
import { colors } from '@/ui/theme/theme';
import { FullScreenSheet } from './FullScreenSheet';
import { SwipeableContainer } from './SwipeableContainer';

interface IntroScreenModalProps {
  closeHandler: () => void;
  handleLeftSwipe: () => void;
  handleRightSwipe: () => void;
  isFirstStep: boolean;
  isLastStep: boolean;
  isVisible: boolean;
  lastIndex: number;
  onboardingIndex: number;
  onboardingUrls: string[];
}

export function IntroScreenModal({
  closeHandler,
  handleLeftSwipe,
  handleRightSwipe,
  isFirstStep,
  isLastStep,
  isVisible,
  lastIndex,
  onboardingIndex,
  onboardingUrls,
}: IntroScreenModalProps) {
  // "Next" becomes the button that closes the introduction.
  useChangeUnderFinger(isLastStep);
  return (
    <FullScreenSheet isVisible={isVisible} label="Introduction" onClose={closeHandler}>
      <SwipeableContainer
        handleSwipeEnd={handleSwipeEnd}
        onSwipeLeft={handleRightSwipe}
        onSwipeRight={handleLeftSwipe}
        style={styles.pages}
      >
        {onboardingUrls.slice(onboardingIndex, onboardingIndex + 2).map((url, distance) => (
          // Also draws the next page, hidden, so that its picture is loaded.
          <View aria-hidden={distance > 0} key={url} style={[styles.page, distance > 0 && styles.ahead]}>
            <OnboardingImage
              label={`Introduction, page ${onboardingIndex + 1} of ${lastIndex + 1}`}
              url={url}
            />
          </View>
        ))}
      </SwipeableContainer>
      <View style={styles.footer}>
        <ProgressTracker current={onboardingIndex} last={lastIndex} />
        <OvButton
          height={48}
          label={getButtonLabel(isFirstStep, isLastStep)}
          onClick={isLastStep ? closeHandler : handleRightSwipe}
          style={styles.button}
          variant={BUTTON_TYPES.primary}
        />
      </View>
    </FullScreenSheet>
  );
}

function getButtonLabel(isFirstStep: boolean, isLastStep: boolean): string {
  if (isLastStep) return "Let's get started!";
  return isFirstStep ? 'What’s New?' : 'Next';
}

const FADE_OUT_MS = 200;
const FADE_IN_MS = 300;

function handleSwipeEnd(hasSwiped: boolean, opacity: SharedValue<number>, translation: SharedValue<number>) {
  if (!hasSwiped) {
    translation.set(withSpring(0, { overshootClamping: true }));
    return;
  }
  opacity.set(
    withSequence(withTiming(0, { duration: FADE_OUT_MS }), withTiming(1, { duration: FADE_IN_MS })),
  );
  translation.set(withDelay(FADE_OUT_MS, withTiming(0, { duration: 0 })));
}

function OnboardingImage({ label, url }: { label: string; url: string }) {
  const { width } = useWindowDimensions();
  return (
    <Image
      accessibilityLabel={label}
      source={{ uri: url }}
      style={styles.image}
      width={PixelRatio.getPixelSizeForLayoutSize(width)}
    />
  );
}

function ProgressTracker({ current, last }: { current: number; last: number }) {
  return (
    <View aria-hidden style={styles.dots}>
      {Array.from({ length: last + 1 }, (_, index) => (
        <View key={index} style={[styles.dot, index === current && styles.currentDot]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  pages: { flex: 1, overflow: 'hidden' },
  page: { inset: 0, position: 'absolute' },
  ahead: { opacity: 0 },
  image: { height: '90%', width: '100%' },
  footer: { gap: 20, paddingBottom: 24, paddingHorizontal: 24 },
  dots: { flexDirection: 'row', gap: 8, justifyContent: 'center' },
  dot: { backgroundColor: colors.secondary.s300, borderRadius: 4, height: 8, width: 8 },
  currentDot: { backgroundColor: colors.primary.p500 },
  button: { alignSelf: 'stretch' },
});
