import { useRef } from 'react';
import type { BlurEvent } from 'react-native';

interface FieldHandlers {
  validate?: () => void;
  onBlur?: (event: BlurEvent) => void;
  onChangeText: (text: string) => void;
  /** Whether a change that leaves the field empty already asks for validation. */
  isEmptyTextAnEdit?: boolean;
}

/** A field is validated whenever it's left, but not before something was typed into it. */
export function useOvInput({ validate, onBlur, onChangeText, isEmptyTextAnEdit = false }: FieldHandlers) {
  const isEdited = useRef(false);
  return {
    handleOnBlur: (event: BlurEvent): void => {
      onBlur?.(event);
      if (isEdited.current) validate?.();
    },
    handleOnChange: (text: string): void => {
      if (text !== '' || isEmptyTextAnEdit) isEdited.current = true;
      onChangeText(text);
    },
  };
}
