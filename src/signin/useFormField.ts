import { type TextFieldState, useTextFieldState } from '@/core/textField';
import { VALID_VALIDATION, type ValidationResult } from '@/core/values/validators';

/** A text field whose error disappears as soon as the text is valid, so that the button is enabled at once. */
export function useFormField(validate: (text: string) => ValidationResult): TextFieldState {
  const [text, handleChange, found, handleValidate] = useTextFieldState({ onValidate: validate });
  const validation = found.valid || validate(text).valid ? VALID_VALIDATION : found;
  return [text, handleChange, validation, handleValidate];
}
