import { useState } from 'react';

import { VALID_VALIDATION, type ValidationResult } from './validators';

interface TextFieldOptions {
  initialValue?: string;
  onValidate: (value: string) => ValidationResult;
}

/** The value, how to change it, what the last check found, and how to check. Nothing is checked while typing. */
export type TextFieldState = [
  value: string,
  handleChange: (value: string) => void,
  validation: ValidationResult,
  handleValidate: () => void,
];

/** A new `initialValue` replaces what was typed. */
export function useTextFieldState({ initialValue = '', onValidate }: TextFieldOptions): TextFieldState {
  const [value, setValue] = useState(initialValue);
  const [validation, setValidation] = useState(VALID_VALIDATION);
  const [knownInitialValue, setKnownInitialValue] = useState(initialValue);
  if (initialValue !== knownInitialValue) {
    setKnownInitialValue(initialValue);
    setValue(initialValue);
  }
  return [value, setValue, validation, () => setValidation(onValidate(value))];
}

/** For the `ref` of a field that is to have the focus as soon as it shows. */
export const createAutofocusHook = () => (view: { focus: () => void } | null) => view?.focus();
