import type { ReactNode } from 'react';
import { KeyboardAvoidingView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { KeyboardAvoidingViewBehavior } from '../keyboardAvoiding';

interface AboveKeyboardProps {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A page that shrinks to the space which the keyboard leaves. */
export function AboveKeyboard({ children, style }: AboveKeyboardProps) {
  const { top } = useSafeAreaInsets();
  return (
    // The keyboard's height counts from the screen's edge, the page's position from below the status bar. A header
    // needs no correction, because the navigator draws it into the same view as the page.
    <KeyboardAvoidingView
      behavior={KeyboardAvoidingViewBehavior()}
      keyboardVerticalOffset={top}
      style={[styles.page, style]}
    >
      {children}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
