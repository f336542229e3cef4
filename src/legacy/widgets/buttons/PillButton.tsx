/*
 * Gives the shared `Button` one of three looks: filled, disabled or outlined. The flags choose the
 * background and the label colour separately, and `isDisabled` is also passed on, so that `Button`
 * itself knows about it.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

interface PillButtonProps {
  label: string;
  onPress: () => void;
  isDisabled?: boolean;
  /** For buttons that aren't the main action. */
  isOutlined?: boolean;
  hasArrow?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The older interface's text button. */
export function PillButton({
  hasArrow,
  isDisabled,
  isOutlined,
  label,
  onPress,
  style,
  testID,
}: PillButtonProps) {
  // Counts only if the button isn't outlined. One that is both outlined and disabled keeps the
  // outlined look, and its label is dark in either case.
  const ground = isDisabled ? styles.off : styles.filled;
  return (
    <Button
      buttonContainerStyle={[styles.button, isOutlined ? styles.outlined : ground, style]}
      buttonText={label}
      buttonTextStyle={[styles.label, isOutlined || isDisabled ? styles.darkLabel : styles.whiteLabel]}
      isSaveDisabled={isDisabled}
      onClick={() => onPress()}
      showRightArrow={hasArrow}
      testID={testID}
    />
  );
}

/**
 * The filled looks have a border in their own background colour, so the label has the same room in
 * all variants.
 */
const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    borderRadius: 22,
    borderWidth: 1,
    columnGap: 8,
    flexDirection: 'row',
    height: 44,
    justifyContent: 'center',
    paddingHorizontal: 20,
  },
  filled: { backgroundColor: colors.brand_base, borderColor: colors.brand_base },
  // `Button` adds transparency to this colour, which gives the same grey as disabled buttons of the newer interface.
  off: { backgroundColor: colors.light_slate, borderColor: colors.light_slate },
  outlined: { backgroundColor: colors.bgUnshaded, borderColor: colors.light_slate },
  label: { ...textStyles.heading, textAlign: 'center' },
  darkLabel: { color: colors.dark_charcoal },
  whiteLabel: { color: colors.bgUnshaded },
});
