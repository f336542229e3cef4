import type { ReactNode } from 'react';
import { KeyboardAvoidingView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { removeAllAppErrors } from '@/dashboard/state/appErrorsSlice';
import { useV3Dispatch } from '@/dashboard/state/v3State';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { FieldScrollView } from '@/ui/fields/FieldScrollView';
import { KeyboardAvoidingViewBehavior } from '@/ui/keyboardAvoiding';

interface AccountFormProps {
  children: ReactNode;
  /** Floats at the lower edge, above the keyboard. */
  toast?: ReactNode;
}

/** Cards with fields, which scroll in the space that the keyboard leaves. */
export function AccountForm({ children, toast }: AccountFormProps) {
  const { top } = useSafeAreaInsets();
  return (
    // The keyboard is measured from the screen's edge, the page from below the status bar.
    <KeyboardAvoidingView
      behavior={KeyboardAvoidingViewBehavior()}
      keyboardVerticalOffset={top}
      style={styles.fill}
    >
      <View style={styles.fill}>
        <FieldScrollView bounces={false} contentContainerStyle={styles.cards}>
          {children}
        </FieldScrollView>
        {toast}
      </View>
    </KeyboardAvoidingView>
  );
}

interface SubmitButtonProps {
  label: string;
  isBusy?: boolean;
  isDisabled?: boolean;
  onClick: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Takes away the error toasts of an earlier attempt, which would be taken for this one's outcome. */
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
