import { StyleSheet, View } from 'react-native';

import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { OvInput } from '@/ui/fields/OvInput';
import { OvModal } from '@/ui/overlays/OvModal';
import { BackArrow } from '@/ui/pictures/BackArrow';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { SignedOutPage } from './SignedOutPage';
import { SignInMessage } from './SignInMessage';
import { useForgotPasswordState } from './useForgotPasswordState';

export function ForgotPassword() {
  const {
    email,
    emailValidation,
    handleEmailChange,
    handleEmailValidate,
    handleSave,
    hasFailed,
    hideModal,
    isSaveDisabled,
    isSaving,
    navigateToLogin,
    verificationConfirmationModalVisibilty,
  } = useForgotPasswordState();
  return (
    <>
      <SignedOutPage>
        <View style={styles.form}>
          <OvButton
            accessibilityLabel="Back"
            height={32}
            onClick={navigateToLogin}
            variant={BUTTON_TYPES.icon}
            width={32}
          >
            <BackArrow />
          </OvButton>
          <Text accessibilityRole="header" style={styles.title}>
            Forgot your password?
          </Text>
          <Text style={styles.explanation}>
            If you’ve forgotten your Orvane account password, enter your email address below and we will send
            you instructions.
          </Text>
          <OvInput
            autoComplete="email"
            enterKeyHint="send"
            errorMessage={emailValidation.errorMessage}
            keyboardType="email-address"
            label="Company Email"
            onChangeText={handleEmailChange}
            onSubmitEditing={() => void handleSave()}
            valid={emailValidation.valid}
            validate={handleEmailValidate}
            value={email}
            width="100%"
          />
          <OvButton
            disabled={isSaveDisabled || isSaving}
            height={48}
            isLoading={isSaving}
            label="Reset password"
            onClick={() => void handleSave()}
            style={styles.send}
            variant={BUTTON_TYPES.primary}
          />
        </View>
      </SignedOutPage>
      <OvModal
        label="Forgot password"
        isVisible={verificationConfirmationModalVisibilty}
        onBackdropPress={hideModal}
        onClose={hideModal}
      >
        <SignInMessage
          message={
            hasFailed ? 'Something went wrong' : 'Please check your email for a link to reset password'
          }
          showErrorIcon={hasFailed}
        />
      </OvModal>
    </>
  );
}

const styles = StyleSheet.create({
  form: { marginHorizontal: 24, marginTop: 12 },
  title: { ...textStyles.display, marginTop: 28 },
  explanation: { ...textStyles.paragraph, color: colors.secondary.s700, marginBottom: 8, marginTop: 8 },
  send: { marginTop: 24 },
});
