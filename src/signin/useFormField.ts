import { type TextFieldState, useTextFieldState } from '../core/textField';
import { VALID_VALIDATION, type ValidationResult } from '../core/validators';

/** A field whose message goes as soon as the text is right: a corrected address must not keep its button waiting. */
export function useFormField(validate: (text: string) => ValidationResult): TextFieldState {
  const [text, handleChange, found, handleValidate] = useTextFieldState({ onValidate: validate });
  const validation = found.valid || validate(text).valid ? VALID_VALIDATION : found;
  return [text, handleChange, validation, handleValidate];
}
