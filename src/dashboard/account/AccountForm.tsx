import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { removeAllAppErrors } from '@/dashboard/state/appErrorsSlice';
import { useV3Dispatch } from '@/dashboard/state/v3State';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { FieldScrollView } from '@/ui/fields/FieldScrollView';
import { AboveKeyboard } from '@/ui/pages/AboveKeyboard';

interface AccountFormProps {
  children: ReactNode;
  /** Floats at the lower edge, above the keyboard. */
  toast?: ReactNode;
}

/** Cards with fields, which scroll in the space that the keyboard leaves. */
export const AccountForm = ({ children, toast }: AccountFormProps) => (
  <AboveKeyboard>
    <View style={styles.fill}>
      <FieldScrollView bounces={false} contentContainerStyle={styles.cards}>
        {children}
      </FieldScrollView>
      {toast}
    </View>
  </AboveKeyboard>
);

interface SubmitButtonProps {
  label: string;
  isBusy?: boolean;
  isDisabled?: boolean;
  onClick: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Hides the error toasts of earlier attempts, which would look like the result of the new one. */
export function SubmitButton({
  isBusy = false,
  isDisabled = false,
  label,
  onClick,
  style,
}: SubmitButtonProps) {
  const dispatch = useV3Dispatch();
  return (
    <OvButton
      disabled={isDisabled || isBusy}
      height={40}
      isLoading={isBusy}
      label={label}
      onClick={() => {
        dispatch(removeAllAppErrors());
        onClick();
      }}
      style={[styles.submit, style]}
      variant={BUTTON_TYPES.primary}
    />
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  cards: { paddingBottom: 24, paddingTop: 16, rowGap: 12 },
  submit: { marginTop: 20 },
});
