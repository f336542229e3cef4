/*
 * Passes its label and handler on to the shared `Button`, and adds only a look: a thin border, no
 * background colour and dark text.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

interface OutlinedButtonProps {
  label: string;
  /**
   * Called without the arguments that `Button` may pass to its handler.
   */
  onPress: () => void;
  hasArrow?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The quiet button of a card. */
export function OutlinedButton({ label, onPress, hasArrow, style }: OutlinedButtonProps) {
  return (
    <Button
      buttonContainerStyle={[styles.button, style]}
      buttonText={label}
      buttonTextStyle={styles.label}
      onClick={() => onPress()}
      showRightArrow={hasArrow}
    />
  );
}

/**
 * The radius is half the height of 44, which makes the ends round. A caller that changes the
 * height through `style` has to adapt the radius too.
 */
const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    borderColor: colors.light_slate,
    borderRadius: 22,
    borderWidth: 1,
    columnGap: 8,
    flexDirection: 'row',
    height: 44,
    justifyContent: 'center',
    paddingHorizontal: 20,
  },
  label: { ...textStyles.heading, color: colors.dark_charcoal },
});
