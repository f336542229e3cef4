/*
 * Collects a company code for an email address that comes with the route, and shows how the check
 * of that code goes. The state and the actions come from useCompanyCodeState, and the component
 * only connects them to the fields, the buttons and the dialog. The Continue button and the
 * keyboard's go key both lead to handleSave. An overlay shows while isSaving is true, and an
 * errorMessage opens the dialog.
 */
import { StyleSheet, View } from 'react-native';

import { PageLogo, SignedOutPage } from '@/signin/SignedOutPage';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { OvInput } from '@/ui/fields/OvInput';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { OvModal } from '@/ui/overlays/OvModal';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';
import { GivenField } from '../GivenField';
import { LinkLine } from '../LinkLine';
import { RegistrationModal } from './RegistrationModal';
import { type CompanyCodeProps, useCompanyCodeState } from './useCompanyCodeState';

/** Asks somebody who has chosen a Google account which company they belong to. */
export function RegisterWithGoogleCompanyCode(props: CompanyCodeProps) {
  // The go key calls handleSave without regard to isSaveDisabled, which affects only the button.
  // The handler therefore can't count on that flag having held back a call.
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
  // RegistrationModal needs an array, so it is drawn only when errorMessage isn't null. An empty
  // array is truthy and would still open the dialog, with an empty text. In the code field,
  // companyCodeValidation is spread first, so the props written after it win.
  return (
    <>
      <SignedOutPage>
        <PageLogo />
        <View style={styles.form}>
          <Text accessibilityRole="header" style={styles.title}>
            Please provide your company code
          </Text>
          <GivenField label="Company Email" text={props.route.params.email} />
          <OvInput
            {...companyCodeValidation}
            autoCapitalize="sentences"
            enterKeyHint="go"
            label="Company code (provided by your company admin)"
            onChangeText={handleCompanyCodeChange}
            onSubmitEditing={handleSave}
            validate={handleCompanyCodeValidate}
            value={comapnyCode}
            width="100%"
          />
          <View style={styles.actions}>
            <OvButton
              disabled={isSaveDisabled}
              height={48}
              label="Continue"
              onClick={handleSave}
              variant={BUTTON_TYPES.primary}
            />
            <LinkLine clickHandler={navigateToVerifyAccount} textOne="Use another" textTwo="email." />
          </View>
        </View>
      </SignedOutPage>
      <LoadingOverlay isVisible={isSaving} label="Checking the company code" />
      <OvModal
        closeOnOutsideClick={hideModal}
        isVisible={errorMessage !== null}
        label="Company code"
        onBackdropPress={hideModal}
        onClose={hideModal}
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

/**
 * The title is at most 240 wide and centres itself, so it wraps into short lines while the fields
 * use the full width between the margins.
 */
const styles = StyleSheet.create({
  form: { marginHorizontal: 24 },
  title: {
    ...textStyles.display,
    alignSelf: 'center',
    marginBottom: 8,
    marginTop: 36,
    maxWidth: 240,
    textAlign: 'center',
  },
  actions: { gap: 8, marginTop: 24 },
});
