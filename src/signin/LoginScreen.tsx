import { StyleSheet, View } from 'react-native';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { OvModal } from '@/ui/overlays/OvModal';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';
import { LoginCredentialsForm } from './LoginCredentialsForm';
import { LoginProvider } from './LoginProvider';
import { PageLogo, SignedOutPage } from './SignedOutPage';
import { GoogleSignInButtonView, MicrosoftSignInButton, RipplingSignInButton } from './SignInButtons';
import { SignInMessage } from './SignInMessage';
import { SsoWebView } from './SsoWebView';
import { useLoginMethodState } from './useLoginMethodState';
import { type LoginState, useLoginState } from './useLoginState';

export function Login() {
  const { scrollRef, ...state } = useLoginState();
  const { errorMessage, errorMessageVisibility, hideFailure, isSaving } = state;
  return (
    <LoginProvider>
      <SignedOutPage scrollRef={scrollRef}>
        <PageLogo />
        <LoginForm {...state} />
      </SignedOutPage>
      <LoadingOverlay isVisible={isSaving} label="Signing in" />
      <OvModal
        label="Sign in"
        isVisible={errorMessageVisibility}
        onBackdropPress={hideFailure}
        onClose={hideFailure}
      >
        <SignInMessage message={errorMessage} />
      </OvModal>
      <SsoWebView setIsUserOnDashboard3={state.setIsUserOnDashboard3} signIn={state.signIn} />
    </LoginProvider>
  );
}

function LoginForm({ handleGoogleSSO, onFieldsLayout, ...state }: Omit<LoginState, 'scrollRef'>) {
  const { handleSave, isSaveDisabled } = state;
  const { showPasswordField, ...method } = useLoginMethodState(state);
  return (
    <>
      <Text accessibilityRole="header" style={styles.title}>
        Sign into Your Account
      </Text>
      <View onLayout={onFieldsLayout} style={styles.fields}>
        <LoginCredentialsForm {...state} {...method} showPasswordField={showPasswordField} />
      </View>
      <View style={styles.buttons}>
        <OvButton
          label="Forgot Your Password?"
          onClick={() => navigate(PAGE_NAME.forgotPassword)}
          style={styles.forgotten}
          variant={BUTTON_TYPES.link}
        />
        {showPasswordField && (
          <OvButton
            disabled={isSaveDisabled}
            height={48}
            label="Sign in"
            onClick={handleSave}
            variant={BUTTON_TYPES.primary}
          />
        )}
        <OvButton
          height={48}
          label="Register as New User"
          onClick={() => navigate(PAGE_NAME.verifyAccount)}
          variant={BUTTON_TYPES.outline}
        />
      </View>
      <View style={styles.providers}>
        <GoogleSignInButtonView clickHandler={() => void handleGoogleSSO()} />
        <RipplingSignInButton />
        <MicrosoftSignInButton />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  title: { ...textStyles.display, marginHorizontal: 24, marginTop: 36, textAlign: 'center' },
  fields: { marginHorizontal: 24, marginTop: 8 },
  buttons: { gap: 12, marginHorizontal: 24 },
  forgotten: { alignSelf: 'center', marginBottom: 12, marginTop: 20 },
  providers: { gap: 10, marginHorizontal: 24, marginTop: 16 },
});
