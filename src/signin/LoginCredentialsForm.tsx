import { ArrowRightIcon } from 'phosphor-react-native/src/icons/ArrowRight';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { createAutofocusHook } from '@/core/textField';
import { OvInput } from '@/ui/fields/OvInput';
import { colors, disabledColors } from '@/ui/theme/theme';
import type { LoginState } from './useLoginState';
import { usePasswordFieldAnimation } from './usePasswordFieldAnimation';

const focusWhenShown = createAutofocusHook();

interface LoginCredentialsFormProps extends Pick<
  LoginState,
  | 'email'
  | 'emailValidation'
  | 'handleEmailValidate'
  | 'password'
  | 'passwordValidation'
  | 'handlePasswordChange'
  | 'handlePasswordValidate'
  | 'handleSave'
  | 'onFocus'
> {
  changeEmail: (email: string) => void;
  getLoginOptionsForEmail: () => Promise<void>;
  isBusy: boolean;
  showPasswordField: boolean;
}

export function LoginCredentialsForm({
  changeEmail,
  email,
  emailValidation,
  getLoginOptionsForEmail,
  handleEmailValidate,
  handlePasswordChange,
  handlePasswordValidate,
  handleSave,
  isBusy,
  onFocus,
  password,
  passwordValidation,
  showPasswordField,
}: LoginCredentialsFormProps) {
  const passwordField = usePasswordFieldAnimation(showPasswordField);
  const isNextDisabled = !email || !emailValidation.valid;
  return (
    <>
      <OvInput
        autoComplete={showPasswordField ? 'email' : 'username'}
        enterKeyHint="next"
        errorMessage={emailValidation.errorMessage}
        keyboardType="email-address"
        label="Company Email"
        onChangeText={changeEmail}
        onFocus={onFocus}
        onRightIconClick={() => void getLoginOptionsForEmail()}
        onSubmitEditing={() => void getLoginOptionsForEmail()}
        rightIcon={
          showPasswordField ? undefined : <RightIconForInput isBusy={isBusy} isDisabled={isNextDisabled} />
        }
        rightIconDisabled={isNextDisabled}
        rightIconLabel="Continue"
        valid={emailValidation.valid}
        validate={handleEmailValidate}
        value={email}
        width="100%"
      />
      {passwordField.isVisible && (
        <Animated.View style={passwordField.style}>
          <OvInput
            autoComplete="current-password"
            enterKeyHint="go"
            errorMessage={passwordValidation.errorMessage}
            label="Password"
            onChangeText={handlePasswordChange}
            onFocus={onFocus}
            onSubmitEditing={handleSave}
            ref={focusWhenShown}
            secureTextEntry
            valid={passwordValidation.valid}
            validate={handlePasswordValidate}
            value={password}
            width="100%"
          />
        </Animated.View>
      )}
    </>
  );
}

function RightIconForInput({ isBusy, isDisabled }: { isBusy: boolean; isDisabled: boolean }) {
  if (isBusy)
    return (
      <ActivityIndicator
        accessibilityLabel="Loading"
        color={colors.secondary.s900}
        size="small"
        style={styles.next}
      />
    );
  return (
    <View style={[styles.next, isDisabled ? styles.waiting : styles.ready]}>
      <ArrowRightIcon color={isDisabled ? disabledColors.pale : colors.secondary.s0} size={20} />
    </View>
  );
}

const styles = StyleSheet.create({
  next: { alignItems: 'center', borderRadius: 19, height: 38, justifyContent: 'center', width: 38 },
  ready: { backgroundColor: colors.secondary.s900 },
  waiting: { backgroundColor: colors.secondary.s100 },
});
