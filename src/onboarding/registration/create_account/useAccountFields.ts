import { useState } from 'react';

import { useTextFieldState } from '@/core/textField';
import { validateConfirmPassword, validateName, validatePasswordWithRegex } from '@/core/values/validators';
import type { LabelledLocation } from '../locations';

interface AccountFieldsOptions {
  locations: LabelledLocation[];
  nameFromGoogle?: string;
  showPasswordField: boolean;
}

/** The fields of the registration form, and whether they are complete. */
export function useAccountFields({ locations, nameFromGoogle, showPasswordField }: AccountFieldsOptions) {
  const [name, handleNameChange, nameValidation, handleNameValidate] = useTextFieldState({
    initialValue: nameFromGoogle,
    onValidate: validateName,
  });
  const [newPassword, handleNewPasswordChange, newPasswordValidation, validateNewPassword] =
    useTextFieldState({ onValidate: validatePasswordWithRegex });
  const [
    confirmPassword,
    handleConfrmPasswordChange,
    confirmPasswordValidation,
    handleConfirmPasswordValidate,
  ] = useTextFieldState({ onValidate: (text) => validateConfirmPassword(text, newPassword) });
  const [selectedId, setSelectedId] = useState<number>();
  const selectedLocation =
    locations.length === 1 ? locations[0] : locations.find(({ id }) => id === selectedId);

  const isGoogleSignInDisabled = !nameValidation.valid || !selectedLocation;
  const hasPassword = newPasswordValidation.valid && newPassword !== '' && newPassword === confirmPassword;

  const handleNewPasswordValidate = () => {
    validateNewPassword();
    // Says why "Next" is disabled when the password was changed after its confirmation.
    if (confirmPassword !== '') handleConfirmPasswordValidate();
  };

  // These two show the fields' errors. On phones a tap on a button leaves the focus in a field that isn't validated yet.
  const checkName = (): boolean => {
    handleNameValidate();
    return validateName(name).valid;
  };
  const checkAll = (): boolean => {
    if (showPasswordField) handleNewPasswordValidate();
    return checkName() && (!showPasswordField || validatePasswordWithRegex(newPassword).valid);
  };

  const clearPasswords = () => {
    handleNewPasswordChange('');
    handleConfrmPasswordChange('');
  };

  return {
    checkAll,
    checkName,
    clearPasswords,
    confirmPassword,
    confirmPasswordValidation,
    handleConfirmPasswordValidate,
    handleConfrmPasswordChange,
    handleNameChange,
    handleNameValidate,
    handleNewPasswordChange,
    handleNewPasswordValidate,
    isGoogleSignInDisabled,
    isSaveDisabled: isGoogleSignInDisabled || !name || (showPasswordField && !hasPassword),
    name,
    nameValidation,
    newPassword,
    newPasswordValidation,
    selectedLocation,
    selectLocation: ({ id }: LabelledLocation) => setSelectedId(id),
  };
}
