/*
 * Tells the user that the email is on its way, and offers two links: one back to the form and one
 * to the login screen. It keeps no state, and each link just calls the handler it was given.
 */
import { StyleSheet, View } from 'react-native';

import { Illustration } from '@/ui/pictures/Illustration';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';
import { LinkLine } from '../LinkLine';

interface InviteUserSucessViewProps {
  /** Brings the form back. */
  clickHandler: () => void;
  navigateToLogin: () => void;
}

/**
 * The sentence has the alert role because it replaces the form without a change of page, which a
 * screen reader might otherwise not announce.
 */
export const InviteUserSucessView = ({ clickHandler, navigateToLogin }: InviteUserSucessViewProps) => (
  <View style={styles.view}>
    <Illustration name="mailSent" />
    <Text accessibilityRole="alert" style={styles.sentence}>
      An email has been sent to complete your account registration.
    </Text>
    <LinkLine clickHandler={clickHandler} textOne="Don’t see the email?" textTwo="Request it again." />
    <LinkLine clickHandler={navigateToLogin} textOne="Go back to" textTwo="login screen" />
  </View>
);

const styles = StyleSheet.create({
  view: { alignItems: 'center', marginHorizontal: 24, marginTop: 72 },
  sentence: { ...textStyles.title, lineHeight: 25, marginVertical: 20, maxWidth: 240, textAlign: 'center' },
});
