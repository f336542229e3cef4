import { StyleSheet, View } from 'react-native';

import { PASSWORD_RULE } from '@/core/values/validators';
import { FieldScrollView } from '@/ui/fields/FieldScrollView';
import { Input } from '@/ui/fields/Input';
import { LoadingOverlay } from '@/ui/overlays/LoadingOverlay';
import { AboveKeyboard } from '@/ui/pages/AboveKeyboard';
import { Logo } from '@/ui/pictures/Logo';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';
import { PillButton } from '../../widgets/buttons/PillButton';
import { FailureLine } from '../../widgets/FailureLine';
import { formStyles } from '../parts/formStyles';
import { MessageDialog } from '../parts/MessageDialog';
import { useResetPasswordState } from './useResetPasswordState';

const NEW_PASSWORD = {
  autoCapitalize: 'none',
  autoComplete: 'new-password',
  autoCorrect: false,
  secureTextEntry: true,
} as const;

export function ResetPassword() {
  const form = useResetPasswordState();
  return (
    <AboveKeyboard>
      <FieldScrollView contentContainerStyle={styles.content} style={styles.page}>
        <View style={styles.head}>
          <Logo height={36} />
          <Text accessibilityRole="header" style={styles.title}>
            Change Password
          </Text>
          <Text style={styles.note}>You can change your password below.</Text>
        </View>
        <Input
          {...NEW_PASSWORD}
          {...form.passwordValidation}
          label="New Password"
          onChange={form.handlePasswordChange}
          validate={form.handlePasswordValidate}
          value={form.password}
        />
        {/* The field's error contains the same text. */}
        {form.passwordValidation.valid && <Text style={styles.hint}>{PASSWORD_RULE}</Text>}
        <Input
          {...NEW_PASSWORD}
          {...form.confirmationValidation}
          enterKeyHint="done"
          label="Confirm New Password"
          onChange={form.handleConfirmationChange}
          onSubmitEditing={form.handleSave}
          validate={form.handleConfirmationValidate}
          value={form.confirmation}
        />
        {form.isRefused && <FailureLine style={formStyles.failure} />}
        <PillButton isDisabled={form.isSaveDisabled} label="Reset password" onPress={form.handleSave} />
        <PillButton isOutlined label="Back" onPress={form.goBack} style={styles.back} />
      </FieldScrollView>
      <LoadingOverlay isVisible={form.isSaving} label="Saving" />
      <MessageDialog
        isVisible={form.isSuccessModalVisible}
        message="Your password has been changed."
        onClose={form.hideModal}
      />
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.bgUnshaded },
  content: { paddingBottom: 40, paddingHorizontal: 24, paddingTop: 56 },
  head: { alignItems: 'center', marginBottom: 28 },
  title: { ...textStyles.display, marginTop: 32 },
  note: {
    ...textStyles.paragraph,
    color: colors.medium_slate,
    marginTop: 4,
    maxWidth: 240,
    textAlign: 'center',
  },
  hint: {
    ...textStyles.caption,
    color: colors.medium_slate,
    lineHeight: 16,
    marginBottom: 18,
    marginTop: -12,
  },
  back: { marginTop: 12 },
});
