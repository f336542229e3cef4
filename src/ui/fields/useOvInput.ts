import { useRef } from 'react';
import type { BlurEvent } from 'react-native';

interface FieldHandlers {
  validate?: () => void;
  onBlur?: (event: BlurEvent) => void;
  onChangeText: (text: string) => void;
  /** Whether clearing the field counts as a change to validate. */
  isEmptyTextAnEdit?: boolean;
}

/** Validates a field whenever it loses the focus, but not before something was typed. */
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
