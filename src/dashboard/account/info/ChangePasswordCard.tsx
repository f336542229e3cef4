import { PASSWORD_RULE } from '@/core/values/validators';
import { OvInput } from '@/ui/fields/OvInput';
import { Card } from '@/ui/surfaces/Card';
import { Text } from '@/ui/Text';
import { SubmitButton } from '../AccountForm';
import { formStyles } from '../formStyles';
import { useResetPasswordState } from './useResetPasswordState';

const PASSWORD_FIELD = { autoComplete: 'new-password', secureTextEntry: true, width: '100%' } as const;

export function ChangePasswordCard() {
  const card = useResetPasswordState();
  return (
    <Card style={formStyles.card} title="Change Password">
      <OvInput
        {...PASSWORD_FIELD}
        {...card.newPasswordValidation}
        label="New Password"
        onChangeText={card.handleNewPasswordChange}
        value={card.newPassword}
      />
      <OvInput
        {...PASSWORD_FIELD}
        {...card.confirmPasswordValidation}
        label="Confirm New Password"
        onChangeText={card.handleConfirmPasswordChange}
        value={card.confirmPassword}
      />
      {/* The field's error has the same text. */}
      {card.newPasswordValidation.valid && <Text style={formStyles.note}>{PASSWORD_RULE}</Text>}
      <SubmitButton
        isBusy={card.isSaving}
        isDisabled={card.isSaveDisabled}
        label="Reset Password"
        onClick={() => void card.handleSave()}
      />
    </Card>
  );
}
