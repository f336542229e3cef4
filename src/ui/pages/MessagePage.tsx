import { StyleSheet, View } from 'react-native';

import { BUTTON_TYPES, type ButtonVariant, OvButton } from '../buttons/OvButton';
import { Logo } from '../pictures/Logo';
import { Text } from '../Text';
import { colors, textStyles } from '../theme/theme';

interface MessagePageProps {
  heading: string;
  text?: string;
  /** The button's label. */
  label: string;
  onPress: () => void;
  /** Adds a way back, where the page has no header with one. */
  onBack?: () => void;
  /** A value of `BUTTON_TYPES`. */
  variant: ButtonVariant;
}

/** A page that only shows a message. */
export function MessagePage({ heading, text, label, onPress, onBack, variant }: MessagePageProps) {
  return (
    <View style={styles.page}>
      <Logo height={40} />
      <Text accessibilityRole="header" style={styles.heading}>
        {heading}
      </Text>
      {text !== undefined && <Text style={styles.text}>{text}</Text>}
      <OvButton
        height={48}
        label={label}
        onClick={onPress}
        style={styles.button}
        variant={variant}
        width={200}
      />
      {onBack && (
        <OvButton
          height={48}
          label="Back"
          onClick={onBack}
          style={styles.back}
          variant={BUTTON_TYPES.outline}
          width={200}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: 32,
  },
  heading: { ...textStyles.title, marginTop: 32 },
  text: {
    ...textStyles.paragraph,
    color: colors.secondary.s700,
    marginTop: 8,
    maxWidth: 240,
    textAlign: 'center',
  },
  button: { marginTop: 24 },
  back: { marginTop: 12 },
});
