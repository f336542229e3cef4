/*
 * Draws the screen of an invitation link: a welcome text, a button that goes on to account
 * creation, and links to the login and to the support mail. The outer component only derives a key
 * from the route's params; the inner one takes its data and handlers from `useLandingPageState`.
 * While the invitation loads, the overlay is visible and the button disabled. Afterwards either
 * the button works, or a failure with "Refresh" stands above it and can start the loading again.
 */
import { ArrowRightIcon } from 'phosphor-react-native/src/icons/ArrowRight';
import { StyleSheet, View } from 'react-native';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { PageLogo, SignedOutPage } from '@/signin/SignedOutPage';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { Illustration } from '@/ui/pictures/Illustration';
import { Text } from '@/ui/Text';
import { colors, disabledColors, textStyles } from '@/ui/theme/theme';
import { openNativeMailApp } from '../contactUs';
import { GENERAL_FAILURE } from '../failureMessages';
import { LinkLine } from '../LinkLine';
import { type LandingPageProps, useLandingPageState } from './useLandingPageState';

/** The screen that an invitation link opens. The key gives each link a screen of its own. */
export const LandingPage = (props: LandingPageProps) => (
  <LandingPageContent key={Object.values(props.route.params).join()} {...props} />
);

/**
 * Separate from `LandingPage` so that the key covers the hook's state. When the params change,
 * React unmounts this component and mounts a new one, so the offices loaded for one link can't be
 * combined with the address of another.
 */
function LandingPageContent(props: LandingPageProps) {
  // The flags come from one value in the hook: undefined while loading, null after a failure,
  // otherwise the invitation. A link with a damaged address is neither busy nor failed: the button
  // stays disabled until the hook has left for the login.
  const { completeRegistration, hasFailed, isBusy, isSaveDisabled, loadAgain } = useLandingPageState(props);
  // "Refresh" resets that value, so the failure disappears at once and the overlay returns. The
  // arrow's colour has to follow the flag that disables the button, as the icon is passed in as a
  // child with its own colour.
  return (
    <>
      <SignedOutPage>
        <PageLogo />
        <View style={styles.page}>
          <Text accessibilityRole="header" style={styles.title}>
            Orvane Office Meals
          </Text>
          <Text style={styles.text}>Customized to your personal preferences</Text>
          <View style={styles.picture}>
            <Illustration name="tasteProfile" />
          </View>
          <Text style={styles.invitation}>Set up your account</Text>
          <Text style={styles.text}>
            {'so that we can serve you meals\nthat you and your office will love.'}
          </Text>
          <View style={styles.actions}>
            {hasFailed && (
              <View>
                <Text accessibilityRole="alert" style={styles.failure}>
                  {GENERAL_FAILURE}
                </Text>
                <LinkLine clickHandler={loadAgain} textTwo="Refresh" />
              </View>
            )}
            <OvButton
              disabled={isSaveDisabled}
              height={48}
              label="Complete registration"
              onClick={completeRegistration}
              style={styles.forward}
              variant={BUTTON_TYPES.primary}
            >
              <ArrowRightIcon
                color={isSaveDisabled ? disabledColors.label : colors.background.b0}
                size={16}
              />
            </OvButton>
            <View style={styles.links}>
              <LinkLine
                clickHandler={() => navigate(PAGE_NAME.login)}
                textOne="If existing user, login"
                textTwo="here."
              />
              <LinkLine
                clickHandler={openNativeMailApp}
                textOne="If you have any questions, please"
                textTwo="contact us."
              />
            </View>
          </View>
        </View>
      </SignedOutPage>
      <LoadingOverlay isVisible={isBusy} label="Opening your invitation" />
    </>
  );
}

const styles = StyleSheet.create({
  page: { marginHorizontal: 24 },
  title: { ...textStyles.display, marginTop: 36, textAlign: 'center' },
  text: { ...textStyles.paragraph, color: colors.secondary.s700, marginTop: 4, textAlign: 'center' },
  picture: { alignItems: 'center', marginVertical: 24 },
  invitation: { ...textStyles.title, textAlign: 'center' },
  actions: { gap: 8, marginTop: 24 },
  forward: { columnGap: 8, flexDirection: 'row' },
  // Wider than the text above, so that each stays on one line.
  links: { marginHorizontal: -16 },
  failure: { color: colors.primary.p700, textAlign: 'center' },
});
