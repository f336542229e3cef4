import { StyleSheet, View } from 'react-native';

import { restartApplication } from '@/platform/restart';
import { BUTTON_TYPES, OvButton } from '../buttons/OvButton';
import { Logo } from '../pictures/Logo';
import { Text } from '../Text';
import { colors, textStyles } from '../theme/theme';

/** Shown in place of a page that has crashed. `onBack` adds a back button if the page has no header with one. */
export const StartAgainPage = ({ onBack }: { onBack?: () => void }) => (
  <View style={styles.page}>
    <Logo height={40} />
    <Text accessibilityRole="header" style={styles.heading}>
      Something went wrong.
    </Text>
    <Text style={styles.text}>We have informed our team. Starting again usually helps.</Text>
    <OvButton
      height={48}
      label="Start again"
      onClick={() => void restartApplication()}
      style={styles.button}
      variant={BUTTON_TYPES.primary}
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
