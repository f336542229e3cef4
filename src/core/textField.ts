import { useState } from 'react';

import { VALID_VALIDATION, type ValidationResult } from './values/validators';

interface TextFieldOptions {
  initialValue?: string;
  onValidate: (value: string) => ValidationResult;
}

/** The value, its setter, the last validation result and the validation. */
export type TextFieldState = [
  value: string,
  handleChange: (value: string) => void,
  validation: ValidationResult,
  handleValidate: () => ValidationResult,
];

/**
 * Typing never makes a valid field invalid. An error disappears as soon as the text is valid, so that the button is
 * enabled at once. A new `initialValue` replaces the typed text.
 */
export function useTextFieldState({ initialValue = '', onValidate }: TextFieldOptions): TextFieldState {
  const [value, setValue] = useState(initialValue);
  const [validation, setValidation] = useState(VALID_VALIDATION);
  const [knownInitialValue, setKnownInitialValue] = useState(initialValue);
  if (initialValue !== knownInitialValue) {
    setKnownInitialValue(initialValue);
    setValue(initialValue);
  }
  const validate = () => {
    const result = onValidate(value);
    setValidation(result);
    return result;
  };
  return [value, setValue, validation.valid ? validation : onValidate(value), validate];
}

/** A `ref` for the field that gets the focus when it appears. */
export const createAutofocusHook = () => (view: { focus: () => void } | null) => view?.focus();
