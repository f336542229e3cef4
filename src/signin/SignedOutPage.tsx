import type { ReactNode, Ref } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';

import { KeyboardAvoidingViewBehavior } from '@/ui/keyboardAvoiding';
import { colors } from '@/ui/theme/theme';
import { SignInBackground } from './SignInBackground';

interface SignedOutPageProps {
  scrollRef?: Ref<ScrollView>;
  children: ReactNode;
}

/** A form above the drawing of a laid table. It scrolls when the keyboard or a small screen leaves too little space. */
export const SignedOutPage = ({ scrollRef, children }: SignedOutPageProps) => (
  <KeyboardAvoidingView behavior={KeyboardAvoidingViewBehavior()} style={styles.screen}>
    <ScrollView
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
      ref={scrollRef}
      showsVerticalScrollIndicator={false}
    >
      {/* oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- phones have no tags, browsers make it one */}
      <View role="form">{children}</View>
      <SignInBackground />
    </ScrollView>
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({
  screen: { backgroundColor: colors.background.b0, flex: 1 },
  content: { flexGrow: 1 },
});
