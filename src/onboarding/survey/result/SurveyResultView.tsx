import { PixelRatio, StyleSheet, View } from 'react-native';

import { Image } from '@/ui/pictures/CachedImage';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { Footer } from '../step/Footer';
import { SurveyStepPage } from '../step/SurveyStepPage';
import type { StepProps } from '../step/surveySteps';
import { PreferenceComparisonChart } from './PreferenceComparisonChart';
import { useSurveyResultState } from './useSurveyResultState';

const DISHES_SHOWN = 6;
const PICTURE_WIDTH = PixelRatio.getPixelSizeForLayoutSize(50);

/**
 * The last view compares the user's tastes with their office's. Everything is saved by now, so leaving needs no
 * question.
 */
export function SurveyResultView({
  activeStepIndex,
  heading,
  leaveSurvey,
  previousStep,
}: StepProps & { leaveSurvey: () => void }) {
  const { itemLikesWithImage, load, preferenceComparison } = useSurveyResultState();
  return (
    <SurveyStepPage
      activeStepIndex={activeStepIndex}
      footer={
        <Footer
          backHandler={previousStep}
          buttonText="Go to your calendar"
          nextHandler={leaveSurvey}
          showIcon
        />
      }
      heading={heading}
      headingStyle={styles.heading}
      load={load}
      toggleModal={leaveSurvey}
    >
      <Text style={styles.hungry}>…and probably hungry</Text>
      <Text style={styles.thanks}>
        Thanks for completing our profile builder. Based on your entree and side choices, here are your top
        taste preferences.
      </Text>
      <Text style={styles.caption}>
        The entrees & sides you <Text style={styles.heart}>{'\u2764\uFE0F'}</Text>
      </Text>
      <View style={styles.dishes}>
        {itemLikesWithImage.slice(0, DISHES_SHOWN).map(({ id, imageHref, name }) => (
          <Image
            accessibilityLabel={name}
            key={id}
            source={{ uri: imageHref }}
            style={styles.picture}
            width={PICTURE_WIDTH}
          />
        ))}
        {itemLikesWithImage.length === 0 && <View style={[styles.picture, styles.emptyPlate]} />}
      </View>
      <PreferenceComparisonChart preferenceComparison={preferenceComparison} />
    </SurveyStepPage>
  );
}

const styles = StyleSheet.create({
  heading: { fontSize: 42, lineHeight: 52, marginBottom: 0 },
  hungry: { ...textStyles.label, fontSize: fontSizes.xlarge, textAlign: 'center' },
  thanks: {
    ...textStyles.paragraph,
    alignSelf: 'center',
    color: colors.secondary.s700,
    marginTop: 16,
    maxWidth: 320,
    textAlign: 'center',
  },
  caption: {
    ...textStyles.captionStrong,
    color: colors.secondary.s700,
    letterSpacing: 1,
    marginTop: 24,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  heart: { color: colors.primary.p700 },
  dishes: { columnGap: 7, flexDirection: 'row', justifyContent: 'center', marginBottom: 24, marginTop: 12 },
  picture: { borderRadius: 21, height: 42, width: 42 },
  emptyPlate: { borderColor: colors.secondary.s300, borderStyle: 'dashed', borderWidth: 2 },
});
