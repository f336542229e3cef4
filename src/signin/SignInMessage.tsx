import { WarningCircle } from 'phosphor-react-native/src/icons/WarningCircle';
import { StyleSheet, View } from 'react-native';

import { Illustration } from '../ui/Illustration';
import { Text } from '../ui/Text';
import { colors, fontSizes } from '../ui/theme';

interface SignInMessageProps {
  message: string;
  /** Otherwise the picture is a letter on its way. */
  showErrorIcon?: boolean;
}

/** What a dialog of the signed-out screens says. */
export const SignInMessage = ({ message, showErrorIcon = true }: SignInMessageProps) => (
  <View style={styles.message}>
    {showErrorIcon ? (
      <WarningCircle color={colors.primary.p700} size={48} weight="fill" />
    ) : (
      <Illustration name="mailSent" />
    )}
    <Text accessibilityRole="alert" style={styles.text}>
      {message}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  message: { alignItems: 'center', gap: 16 },
  text: { fontSize: fontSizes.default, lineHeight: 22, maxWidth: 240, textAlign: 'center' },
});
