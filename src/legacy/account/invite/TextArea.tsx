import { StyleSheet, View } from 'react-native';

import type { ValidationResult } from '@/core/values/validators';
import { useOvInput } from '@/ui/fields/useOvInput';
import { Text, TextInput } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { formStyles } from '../parts/formStyles';

interface TextAreaProps extends ValidationResult {
  label: string;
  onChange: (text: string) => void;
  validate: () => void;
  value: string;
}

/** `Input` with several lines. */
export function TextArea({ errorMessage, label, onChange, valid, validate, value }: TextAreaProps) {
  const { handleOnBlur, handleOnChange } = useOvInput({
    isEmptyTextAnEdit: true,
    onChangeText: onChange,
    validate,
  });
  return (
    <View style={formStyles.field}>
      <View style={[formStyles.box, styles.box, !valid && styles.invalid]}>
        <Text aria-hidden style={formStyles.label}>
          {label}
        </Text>
        <TextInput
          accessibilityHint={valid ? undefined : errorMessage}
          accessibilityLabel={label}
          autoCapitalize="none"
          multiline
          onBlur={handleOnBlur}
          onChangeText={handleOnChange}
          style={[formStyles.value, styles.text]}
          value={value}
        />
      </View>
      {!valid && (
        <Text accessibilityRole="alert" aria-live="polite" style={formStyles.error}>
          {errorMessage}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { height: 200 },
  invalid: { borderBottomColor: colors.lipstick },
  text: { flex: 1, lineHeight: 20, paddingHorizontal: 0, paddingVertical: 4, textAlignVertical: 'top' },
});
