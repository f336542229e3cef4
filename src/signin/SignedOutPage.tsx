import type { ReactNode, Ref } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { AboveKeyboard } from '@/ui/pages/AboveKeyboard';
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
  <AboveKeyboard style={isPlain ? styles.plain : styles.screen}>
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
  </AboveKeyboard>
);

export const PageLogo = () => (
  <View style={styles.logo}>
    <Logo height={36} />
  </View>
);

const styles = StyleSheet.create({
  logo: { alignItems: 'center', marginTop: 10 },
  screen: { backgroundColor: colors.background.b0 },
  plain: { backgroundColor: colors.background.b50 },
  content: { flexGrow: 1 },
});
