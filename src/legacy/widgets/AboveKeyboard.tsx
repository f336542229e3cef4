import type { ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { KeyboardAvoidingViewBehavior } from '@/ui/keyboardAvoiding';

const HEADER_HEIGHT = 56;

/** A page that shrinks to the space which the keyboard leaves. */
export function AboveKeyboard({ children, hasHeader = true }: { children: ReactNode; hasHeader?: boolean }) {
  const { top } = useSafeAreaInsets();
  return (
    // The keyboard is measured from the screen's edge, the page from below the status bar and the header.
    <KeyboardAvoidingView
      behavior={KeyboardAvoidingViewBehavior()}
      keyboardVerticalOffset={top + (hasHeader ? HEADER_HEIGHT : 0)}
      style={styles.page}
    >
      {children}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
