import type { ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { KeyboardAvoidingViewBehavior } from '@/ui/keyboardAvoiding';

/** A page that shrinks to the space which the keyboard leaves. */
export function AboveKeyboard({ children }: { children: ReactNode }) {
  const { top } = useSafeAreaInsets();
  return (
    // The keyboard is measured from the screen's edge, the page from below the status bar. The header counts already:
    // the navigator draws it into the same view as the page.
    <KeyboardAvoidingView
      behavior={KeyboardAvoidingViewBehavior()}
      keyboardVerticalOffset={top}
      style={styles.page}
    >
      {children}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
