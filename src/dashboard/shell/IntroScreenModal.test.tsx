import { render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { Dimensions } from 'react-native';

import { IntroScreenModal } from './IntroScreenModal';

test("the introduction's pictures have all pixels of the screen", () => {
  Dimensions.set({ window: { fontScale: 1, height: 891.4, scale: 2.625, width: 411.4 } });
  const doNothing = () => undefined;
  render(
    <IntroScreenModal
      closeHandler={doNothing}
      handleLeftSwipe={doNothing}
      handleRightSwipe={doNothing}
      isFirstStep
      isLastStep={false}
      isVisible
      lastIndex={1}
      onboardingIndex={0}
      onboardingUrls={['/image/upload/welcome.jpg']}
    />,
  );
  expect(screen.UNSAFE_getByType(Image).props.source.uri).toContain(',w_1080/');
});
