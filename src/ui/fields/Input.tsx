import { useId } from 'react';
import { StyleSheet, View } from 'react-native';

import { ShrinkingText } from '../ShrinkingText';
import { Text, TextInput, type TextInputProps } from '../Text';
import { colors, textStyles } from '../theme/theme';
import { useOvInput } from './useOvInput';

interface InputProps extends Pick<
  TextInputProps,
  | 'autoCapitalize'
  | 'autoComplete'
  | 'autoCorrect'
  | 'enterKeyHint'
  | 'keyboardType'
  | 'ref'
  | 'onBlur'
  | 'onSubmitEditing'
  | 'placeholder'
  | 'secureTextEntry'
  | 'testID'
  | 'value'
> {
  onChange: (text: string) => void;
  onFocus?: () => void;
  validate?: () => void;
  label?: string;
  valid?: boolean;
  errorMessage?: string;
  /** Works the wrong way round: false makes the field read-only; true or undefined leave it editable. */
  disabled?: boolean;
}

/** The older interface's field. */
export function Input({
  onChange,
  onBlur,
  onFocus,
  validate,
  label = '',
  valid,
  errorMessage = '',
  disabled,
  autoCapitalize = 'sentences',
  ...field
}: InputProps) {
  const { handleOnBlur, handleOnChange } = useOvInput({
    validate,
    onBlur: onBlur ?? undefined,
    onChangeText: onChange,
    isEmptyTextAnEdit: true,
  });
  const errorId = useId();
  const hasError = !valid && errorMessage !== '';
  const ariaProps = { 'aria-describedby': hasError ? errorId : undefined, 'aria-invalid': !valid };
  return (
    <View style={styles.control}>
      <View style={[styles.box, !valid && styles.invalid]} />
      <TextInput
        {...field}
        {...ariaProps}
        accessibilityHint={hasError ? errorMessage : undefined}
        accessibilityLabel={label || field.placeholder}
        autoCapitalize={autoCapitalize}
        onBlur={handleOnBlur}
        onChangeText={handleOnChange}
        onFocus={() => onFocus?.()}
        editable={disabled !== false}
        placeholderTextColor={colors.secondary.s500}
        selectionColor="red"
        style={[styles.field, field.value === '' && styles.empty]}
      />
      <ShrinkingText aria-hidden style={styles.label}>
        {label}
      </ShrinkingText>
      {hasError && (
        <Text accessibilityRole="alert" aria-live="polite" id={errorId} style={styles.error}>
          {errorMessage}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  control: { marginBottom: 18, width: '100%' },
  // The border is a view of its own, because the field is a little higher than it, to be easier to tap.
  box: {
    borderColor: colors.secondary.s300,
    borderRadius: 8,
    borderWidth: 1,
    height: 42,
    pointerEvents: 'none',
    position: 'absolute',
    top: 1,
    width: '100%',
  },
  field: {
    ...textStyles.body,
    color: colors.secondary.s900,
    fontSize: 15,
    height: 44,
    lineHeight: 16,
    paddingBottom: 4,
    paddingHorizontal: 11,
    paddingTop: 20,
    width: '100%',
  },
  // Smaller than typed text, so that it fits on a narrow phone and doesn't look typed.
  empty: { fontSize: 13 },
  invalid: { borderColor: colors.primary.p700 },
  label: {
    ...textStyles.caption,
    color: colors.secondary.s600,
    left: 11,
    pointerEvents: 'none',
    position: 'absolute',
    right: 11,
    top: 5,
  },
  error: { ...textStyles.caption, color: colors.primary.p700, marginTop: 4 },
});
