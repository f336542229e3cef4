import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/theme/legacyTheme';
import { textStyles } from '@/ui/theme/theme';

interface FormButtonProps {
  label: string;
  onPress: () => void;
  isDisabled?: boolean;
  isOutlined?: boolean;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function FormButton({ isDisabled, isOutlined, label, onPress, style, testID }: FormButtonProps) {
  return (
    <Button
      buttonContainerStyle={[styles.button, isOutlined ? styles.outlined : styles.filled, style]}
      buttonText={label}
      buttonTextStyle={[textStyles.heading, isOutlined ? styles.darkLabel : styles.whiteLabel]}
      isSaveDisabled={isDisabled}
      onClick={() => onPress()}
      testID={testID}
    />
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    borderColor: colors.brand_base,
    borderRadius: 22,
    borderWidth: 1,
    height: 44,
    justifyContent: 'center',
  },
  filled: { backgroundColor: colors.brand_base },
  outlined: { backgroundColor: colors.bgUnshaded },
  darkLabel: { color: colors.dark_charcoal },
  whiteLabel: { color: colors.bgUnshaded },
});
