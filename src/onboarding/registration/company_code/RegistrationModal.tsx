/*
 * Turns the lines of a refusal into the content of a dialog. If the account exists already, a
 * sentence with links to the login and the password reset replaces them.
 */
import { StyleSheet } from 'react-native';

import { SignInMessage } from '@/signin/SignInMessage';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/theme';

interface AccountLinks {
  navigateToLogin: () => void;
  navigateToForgotPassword: () => void;
}

/** The content of the dialog that says why an address or a company code was refused. */
export function RegistrationModal({ errorMessage, ...links }: AccountLinks & { errorMessage: string[] }) {
  // One matching line is enough, and then none of the original lines are shown. The match depends
  // on case and on the full stop: "Account exists" alone doesn't count.
  const hasAccount = errorMessage.some((text) => text.includes('Account exists.'));
  return <SignInMessage message={hasAccount ? describeAccount(links) : errorMessage.join('\n')} />;
}

/**
 * The explicit spaces are needed because JSX drops white space at line breaks, which would join
 * the links to the words around them.
 */
const describeAccount = ({ navigateToForgotPassword, navigateToLogin }: AccountLinks) => (
  <>
    An account already exists using this email address. Please either{' '}
    <Text accessibilityRole="link" onPress={navigateToLogin} style={styles.link}>
      log in
    </Text>{' '}
    or{' '}
    <Text accessibilityRole="link" onPress={navigateToForgotPassword} style={styles.link}>
      reset your password
    </Text>{' '}
    if you’ve forgotten it.
  </>
);

const styles = StyleSheet.create({ link: { color: colors.primary.p500, textDecorationLine: 'underline' } });
