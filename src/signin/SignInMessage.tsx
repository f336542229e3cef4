import { WarningCircleIcon } from 'phosphor-react-native/src/icons/WarningCircle';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Illustration } from '@/ui/pictures/Illustration';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface SignInMessageProps {
  message: ReactNode;
  /** If false, the picture shows an envelope. */
  showErrorIcon?: boolean;
}

/** The content of a dialog on the signed-out screens. */
export const SignInMessage = ({ message, showErrorIcon = true }: SignInMessageProps) => (
  <View style={styles.message}>
    {showErrorIcon ? (
      <WarningCircleIcon color={colors.primary.p700} size={48} weight="fill" />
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
  text: { ...textStyles.paragraph, maxWidth: 240, textAlign: 'center' },
});
