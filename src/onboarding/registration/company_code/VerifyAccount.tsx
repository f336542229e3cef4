/*
 * Switches between the form for an invitation and the message that it was sent, with a contact
 * link at the bottom of the screen. A single call of useVerifyAccountState feeds the form, the
 * message, the overlay and the dialog. When showSucessView becomes true the message replaces the
 * form, and hideSucessView is the way back. A refusal opens the dialog above whichever of the two
 * is showing.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { PageLogo, SignedOutPage } from '@/signin/SignedOutPage';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { OvModal } from '@/ui/overlays/OvModal';
import { colors, shadows } from '@/ui/theme/theme';
import { openNativeMailApp } from '../contactUs';
import { LinkLine } from '../LinkLine';
import { InviteUserSucessView } from './InviteUserSucessView';
import { RegistrationModal } from './RegistrationModal';
import { RequestAnInviteForm } from './RequestAnInviteForm';
import { useVerifyAccountState } from './useVerifyAccountState';

/** The screen on which a new user asks for an invitation. */
export function VerifyAccount() {
  // The hook is called above the switch between the two views, so its state outlasts the form,
  // which is unmounted while the message shows.
  const state = useVerifyAccountState();
  const { errorMessage, hideModal, hideSucessView, isSaving, navigateToLogin, showSucessView } = state;
  // The dialog is visible for any errorMessage but null, and its content is drawn under the same
  // condition, because RegistrationModal can't take null.
  return (
    <>
      <SignedOutPage>
        <PageLogo />
        {showSucessView ? (
          <InviteUserSucessView clickHandler={hideSucessView} navigateToLogin={navigateToLogin} />
        ) : (
          <RequestAnInviteForm {...state} />
        )}
      </SignedOutPage>
      <ContactUs />
      <LoadingOverlay isVisible={isSaving} label="Sending the invite" />
      <OvModal
        isVisible={errorMessage !== null}
        label="Request an invite"
        onBackdropPress={hideModal}
        onClose={hideModal}
      >
        {errorMessage && (
          <RegistrationModal
            errorMessage={errorMessage}
            navigateToForgotPassword={state.navigateToForgotPassword}
            navigateToLogin={navigateToLogin}
          />
        )}
      </OvModal>
    </>
  );
}

function ContactUs() {
  // The bottom inset becomes padding, so the link stays clear of the system's area while the
  // background reaches the screen's edge. Without an inset the padding is 0.
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.contact, { paddingBottom: bottom }]}>
      <LinkLine clickHandler={openNativeMailApp} textOne="If you have any questions," textTwo="Contact Us" />
    </View>
  );
}

/**
 * The absolute position takes the panel out of the layout: it lies over the lower end of the page
 * and reserves no space there.
 */
const styles = StyleSheet.create({
  contact: {
    backgroundColor: colors.background.b0,
    borderTopLeftRadius: 30,
    borderTopRightRadius: 30,
    bottom: 0,
    position: 'absolute',
    width: '100%',
    ...shadows.float,
  },
});
