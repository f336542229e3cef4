import { type ComponentRef, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { PASSWORD_RULE } from '@/core/values/validators';
import { GoogleButton, OrSeprator } from '@/signin/SignInButtons';
import { CustomDropDown } from '@/ui/fields/CustomDropDown';
import { OvInput } from '@/ui/fields/OvInput';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text, type TextInput } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { GivenField } from '../GivenField';
import type { CreateAccountState } from './useCreateAccountState';

interface AccountFormProps extends CreateAccountState {
  onPasswordFocus: () => void;
}

export function AccountForm(props: AccountFormProps) {
  const {
    email,
    handleNameChange,
    handleNameValidate,
    isRegistered,
    locations,
    name,
    nameValidation,
    selectLocation,
    selectedLocation,
    showPasswordField,
  } = props;
  return (
    <Card style={styles.card}>
      {isRegistered ? (
        <>
          <GivenField label="Full Name" text={name} />
          <GivenField label="Office Location" text={selectedLocation?.label ?? ''} />
        </>
      ) : (
        <>
          <OvInput
            {...nameValidation}
            autoCapitalize="words"
            autoComplete="name"
            label="Full Name"
            onChangeText={handleNameChange}
            validate={handleNameValidate}
            value={name}
            width="100%"
          />
          <CustomDropDown
            containerStyle={styles.location}
            data={locations}
            label="Office Location"
            labelExtractor={({ label }) => label}
            onChangeText={selectLocation}
            value={selectedLocation ?? ''}
            valueExtractor={(location) => location}
          />
        </>
      )}
      <GivenField label="Email Address" text={email} />
      {showPasswordField && (
        <>
          <GoogleChoice {...props} />
          <PasswordFields {...props} />
        </>
      )}
    </Card>
  );
}

const GoogleChoice = ({
  email,
  handleGoogleSigIn,
  isGoogleSignInDisabled,
  showDifferentEmailErrorMessage,
}: CreateAccountState) => (
  <View style={styles.google}>
    <GoogleButton clickHandler={() => void handleGoogleSigIn()} disabled={isGoogleSignInDisabled} />
    {showDifferentEmailErrorMessage && (
      <Text accessibilityRole="alert" style={styles.mismatch}>
        {`You must sign in with ${email}, or request an invitation to this email address.`}
      </Text>
    )}
    <OrSeprator />
  </View>
);

function PasswordFields({
  confirmPassword,
  confirmPasswordValidation,
  handleConfirmPasswordValidate,
  handleConfrmPasswordChange,
  handleNewPasswordChange,
  handleNewPasswordValidate,
  handleSave,
  newPassword,
  newPasswordValidation,
  onPasswordFocus,
}: AccountFormProps) {
  const confirmation = useRef<ComponentRef<typeof TextInput>>(null);
  return (
    <>
      <OvInput
        {...newPasswordValidation}
        autoComplete="new-password"
        enterKeyHint="next"
        label="Password"
        onChangeText={handleNewPasswordChange}
        onFocus={onPasswordFocus}
        onSubmitEditing={() => confirmation.current?.focus()}
        secureTextEntry
        validate={handleNewPasswordValidate}
        value={newPassword}
        width="100%"
      />
      {/* The field's error contains the same text. */}
      {newPasswordValidation.valid && <Text style={styles.note}>{PASSWORD_RULE}</Text>}
      <OvInput
        {...confirmPasswordValidation}
        autoComplete="new-password"
        enterKeyHint="go"
        label="Confirm Password"
        onChangeText={handleConfrmPasswordChange}
        onFocus={onPasswordFocus}
        onSubmitEditing={handleSave}
        ref={confirmation}
        secureTextEntry
        validate={handleConfirmPasswordValidate}
        value={confirmPassword}
        width="100%"
      />
    </>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, marginHorizontal: 15, marginVertical: 10, paddingBottom: 16, paddingHorizontal: 16 },
  location: { marginTop: 16 },
  google: { gap: 16, marginTop: 16 },
  mismatch: { color: colors.primary.p700, lineHeight: 20, textAlign: 'center' },
  note: { ...textStyles.caption, color: colors.secondary.s600, lineHeight: 16, marginTop: 6 },
});
