import { StyleSheet, View } from 'react-native';

import { PageLogo, SignedOutPage } from '@/signin/SignedOutPage';
import { Input } from '@/ui/fields/Input';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { OvModal } from '@/ui/overlays/OvModal';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';
import { LinkLine } from '../LinkLine';
import { RedButton } from '../RedButton';
import { RegistrationModal } from './RegistrationModal';
import { type CompanyCodeProps, useCompanyCodeState } from './useCompanyCodeState';

/** Asks somebody who has chosen a Google account which company they belong to. */
export function RegisterWithGoogleCompanyCode(props: CompanyCodeProps) {
  const {
    comapnyCode,
    companyCodeValidation,
    errorMessage,
    handleCompanyCodeChange,
    handleCompanyCodeValidate,
    handleSave,
    hideModal,
    isSaveDisabled,
    isSaving,
    navigateToForgotPassword,
    navigateToLogin,
    navigateToVerifyAccount,
  } = useCompanyCodeState(props);
  return (
    <>
      <SignedOutPage>
        <PageLogo />
        <View style={styles.form}>
          <Text accessibilityRole="header" style={styles.title}>
            Please provide your company code
          </Text>
          {/* `disabled` false is what makes this field read-only. */}
          <Input
            disabled={false}
            label="Company Email"
            onChange={() => undefined}
            valid
            value={props.route.params.email}
          />
          <Input
            autoCorrect={false}
            enterKeyHint="go"
            errorMessage={companyCodeValidation.errorMessage}
            label="Company code (provided by your company admin)"
            onChange={handleCompanyCodeChange}
            onSubmitEditing={handleSave}
            valid={companyCodeValidation.valid}
            validate={handleCompanyCodeValidate}
            value={comapnyCode}
          />
          <View style={styles.actions}>
            <RedButton buttonText="Continue" handleSave={handleSave} isSaveDisabled={isSaveDisabled} />
            <LinkLine clickHandler={navigateToVerifyAccount} textOne="Use another" textTwo="email." />
          </View>
        </View>
      </SignedOutPage>
      <LoadingOverlay isVisible={isSaving} label="Checking the company code" />
      <OvModal
        closeOnOutsideClick={hideModal}
        hideCloseButton
        isVisible={errorMessage !== null}
        label="Company code"
        onBackdropPress={hideModal}
        style={styles.dialog}
      >
        {errorMessage && (
          <RegistrationModal
            errorMessage={errorMessage}
            navigateToForgotPassword={navigateToForgotPassword}
            navigateToLogin={navigateToLogin}
          />
        )}
      </OvModal>
    </>
  );
}

const styles = StyleSheet.create({
  form: { marginHorizontal: 16 },
  title: {
    ...textStyles.display,
    alignSelf: 'center',
    marginBottom: 24,
    marginTop: 36,
    maxWidth: 240,
    textAlign: 'center',
  },
  actions: { gap: 8, marginTop: 4 },
  dialog: { paddingTop: 28 },
});
