import { type TextFieldState, useTextFieldState } from '@/core/textField';
import type { ValidationResult } from '@/core/values/validators';

/** A text field whose error disappears as soon as the text is valid, so that the button is enabled at once. */
export function useFormField(
  validate: (text: string) => ValidationResult,
  initialValue?: string,
): TextFieldState {
  const [text, handleChange, found, handleValidate] = useTextFieldState({
    initialValue,
    onValidate: validate,
  });
  return [text, handleChange, found.valid ? found : validate(text), handleValidate];
}
