import { type ComponentRef, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { GoogleButton, OrSeprator } from '@/signin/SignInButtons';
import { CustomDropDown } from '@/ui/fields/CustomDropDown';
import { Input } from '@/ui/fields/Input';
import { Card } from '@/ui/surfaces/LegacyCard';
import { Text, type TextInput } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import type { CreateAccountState } from './useCreateAccountState';

interface AccountFormProps extends CreateAccountState {
  onPasswordFocus: () => void;
}

export function AccountForm(props: AccountFormProps) {
  const {
    email,
    handleNameChange,
    handleNameValidate,
    locations,
    name,
    nameValidation,
    selectLocation,
    selectedLocation,
    showPasswordField,
  } = props;
  return (
    <Card style={styles.card}>
      <View style={styles.fields}>
        <Input
          autoCapitalize="words"
          autoComplete="name"
          autoCorrect={false}
          errorMessage={nameValidation.errorMessage}
          label="Full Name"
          onChange={handleNameChange}
          valid={nameValidation.valid}
          validate={handleNameValidate}
          value={name}
        />
        <CustomDropDown
          data={locations}
          inputContainerStyle={styles.location}
          labelExtractor={({ label }) => label}
          onChangeText={selectLocation}
          style={selectedLocation ? styles.value : styles.placeholder}
          value={selectedLocation ?? 'Office Location'}
          valueExtractor={(location) => location}
        />
        <View accessible style={styles.email}>
          <Text style={styles.caption}>Email Address</Text>
          <Text style={styles.value}>{email}</Text>
        </View>
        {showPasswordField && (
          <>
            <GoogleChoice {...props} />
            <PasswordFields {...props} />
          </>
        )}
      </View>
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
      <Input
        autoCapitalize="none"
        autoComplete="new-password"
        enterKeyHint="next"
        errorMessage={newPasswordValidation.errorMessage}
        label="Password"
        onChange={handleNewPasswordChange}
        onFocus={onPasswordFocus}
        onSubmitEditing={() => confirmation.current?.focus()}
        secureTextEntry
        valid={newPasswordValidation.valid}
        validate={handleNewPasswordValidate}
        value={newPassword}
      />
      <Text style={styles.note}>
        Password must contain letters, numbers & special characters with at least a length of 8.
      </Text>
      <Input
        autoCapitalize="none"
        autoComplete="new-password"
        enterKeyHint="go"
        errorMessage={confirmPasswordValidation.errorMessage}
        label="Confirm Password"
        onChange={handleConfrmPasswordChange}
        onFocus={onPasswordFocus}
        onSubmitEditing={handleSave}
        ref={confirmation}
        secureTextEntry
        valid={confirmPasswordValidation.valid}
        validate={handleConfirmPasswordValidate}
        value={confirmPassword}
      />
    </>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, marginHorizontal: 15, marginVertical: 10 },
  fields: { paddingHorizontal: 16, paddingTop: 20 },
  // These two match the box of `Input`.
  location: {
    borderColor: colors.secondary.s300,
    borderRadius: 8,
    borderWidth: 1,
    height: 44,
    paddingLeft: 10,
  },
  email: {
    backgroundColor: colors.secondary.s100,
    borderRadius: 8,
    marginVertical: 20,
    paddingHorizontal: 11,
    paddingVertical: 5,
  },
  caption: { ...textStyles.caption, color: colors.secondary.s600 },
  value: { fontSize: 15 },
  placeholder: { color: colors.secondary.s600, fontSize: 15 },
  google: { gap: 16, marginBottom: 16 },
  mismatch: { color: colors.primary.p700, lineHeight: 20, textAlign: 'center' },
  // Closer to the field that it explains.
  note: {
    ...textStyles.caption,
    color: colors.secondary.s600,
    lineHeight: 16,
    marginBottom: 16,
    marginTop: -12,
  },
});
