/*
 * Lays out the form that asks for an invitation by email address and company code, with Google as
 * another way in. The state comes in as props and goes on whole to RequestAnInviteCredentials,
 * which draws the two fields. The button and the keyboard's send key share handleSave, so both
 * ways of sending run the same code.
 */
import { type ComponentRef, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { GoogleSignInButtonView } from '@/signin/SignInButtons';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { OvInput } from '@/ui/fields/OvInput';
import { Text, type TextInput } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { LinkLine } from '../LinkLine';
import type { VerifyAccountState } from './useVerifyAccountState';

/**
 * The props are the whole state of useVerifyAccountState, so a value added to that hook reaches
 * the form and its fields without another change here.
 */
export function RequestAnInviteForm(state: VerifyAccountState) {
  // The Google button discards the result of handleGoogleSignIn with void. Nothing here waits for
  // it, so the handler itself has to deal with a failure.
  const { handleGoogleSignIn, handleSave, isSaveDisabled, navigateToLogin } = state;
  return (
    <View style={styles.form}>
      <Text accessibilityRole="header" style={styles.title}>
        Request an invite
      </Text>
      <Text style={styles.explanation}>Please provide your company email</Text>
      <RequestAnInviteCredentials {...state} />
      <OvButton
        disabled={isSaveDisabled}
        height={45}
        label="Send the invite"
        onClick={handleSave}
        style={styles.send}
        variant={BUTTON_TYPES.primary}
      />
      <GoogleSignInButtonView clickHandler={() => void handleGoogleSignIn()} />
      <View style={styles.login}>
        <LinkLine clickHandler={navigateToLogin} textOne="If existing user, login" textTwo="here." />
      </View>
    </View>
  );
}

/**
 * Each field takes its text, validity and error from the state and reports edits back through the
 * handlers. No text is kept here, so what was typed doesn't depend on these fields staying
 * mounted.
 */
function RequestAnInviteCredentials({
  comapnyCode,
  companyCodeValidation,
  email,
  emailValidation,
  handleCompanyCodeChange,
  handleCompanyCodeValidate,
  handleEmailChange,
  handleEmailValidate,
  handleSave,
}: VerifyAccountState) {
  // Lets the next key of the email field move the focus to the code field. The ref is null while
  // that field isn't mounted, hence the optional call.
  const codeField = useRef<ComponentRef<typeof TextInput>>(null);
  return (
    <>
      <OvInput
        autoComplete="email"
        enterKeyHint="next"
        errorMessage={emailValidation.errorMessage}
        keyboardType="email-address"
        label="Company Email"
        labelStyle={styles.label}
        onChangeText={handleEmailChange}
        onSubmitEditing={() => codeField.current?.focus()}
        style={styles.field}
        valid={emailValidation.valid}
        validate={handleEmailValidate}
        value={email}
        width="100%"
      />
      <OvInput
        enterKeyHint="send"
        errorMessage={companyCodeValidation.errorMessage}
        label="Company code (provided by your company admin)"
        labelStyle={styles.label}
        onChangeText={handleCompanyCodeChange}
        onSubmitEditing={handleSave}
        ref={codeField}
        style={styles.field}
        valid={companyCodeValidation.valid}
        validate={handleCompanyCodeValidate}
        value={comapnyCode}
        width="100%"
      />
    </>
  );
}

/**
 * Both fields share the field and label styles, so a change to either keeps the two alike.
 */
const styles = StyleSheet.create({
  form: { marginHorizontal: 24 },
  title: { ...textStyles.display, marginTop: 36, textAlign: 'center' },
  explanation: {
    ...textStyles.paragraph,
    color: colors.secondary.s700,
    marginBottom: 8,
    marginTop: 4,
    textAlign: 'center',
  },
  field: { height: 50 },
  label: { fontSize: fontSizes.xsmall, right: 4, top: 6 },
  send: { marginBottom: 16, marginTop: 24 },
  login: { marginTop: 8 },
});
