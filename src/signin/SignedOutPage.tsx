import type { ReactNode, Ref } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';

import { KeyboardAvoidingViewBehavior } from '@/ui/keyboardAvoiding';
import { Logo } from '@/ui/pictures/Logo';
import { colors } from '@/ui/theme/theme';
import { SignInBackground } from './SignInBackground';

interface SignedOutPageProps {
  scrollRef?: Ref<ScrollView>;
  /** For a form in a card: a tinted page without the drawing. */
  isPlain?: boolean;
  children: ReactNode;
}

/** A form above the drawing of a laid table. It scrolls when the keyboard or a small screen leaves too little space. */
export const SignedOutPage = ({ scrollRef, isPlain = false, children }: SignedOutPageProps) => (
  <KeyboardAvoidingView
    behavior={KeyboardAvoidingViewBehavior()}
    style={[styles.screen, isPlain && styles.plain]}
  >
    <ScrollView
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
      ref={scrollRef}
      showsVerticalScrollIndicator={false}
    >
      {/* oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- phones have no tags, browsers make it one */}
      <View role="form">{children}</View>
      {!isPlain && <SignInBackground />}
    </ScrollView>
  </KeyboardAvoidingView>
);

export const PageLogo = () => (
  <View style={styles.logo}>
    <Logo height={36} />
  </View>
);

const styles = StyleSheet.create({
  logo: { alignItems: 'center', marginTop: 10 },
  screen: { backgroundColor: colors.background.b0, flex: 1 },
  plain: { backgroundColor: colors.background.b50 },
  content: { flexGrow: 1 },
});
