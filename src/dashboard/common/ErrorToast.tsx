import { XIcon } from 'phosphor-react-native/src/icons/X';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { OvButton } from '@/ui/buttons/OvButton';
import { Text } from '@/ui/Text';
import { colors, shadows, textStyles } from '@/ui/theme/theme';

interface ErrorToastProps {
  errorMessage?: string;
  /** Called by the close button. */
  onClick: () => void;
  containerStyle?: StyleProp<ViewStyle>;
}

export function ErrorToast({ containerStyle, errorMessage, onClick }: ErrorToastProps) {
  return (
    <View style={[styles.toast, containerStyle]}>
      <Text accessibilityRole="alert" style={styles.message}>
        {errorMessage || 'Something went wrong'}
      </Text>
      <OvButton accessibilityLabel="Close" height={20} onClick={onClick} width={20}>
        <XIcon color={colors.secondary.s0} size={20} />
      </OvButton>
    </View>
  );
}

const styles = StyleSheet.create({
  toast: {
    alignItems: 'center',
    backgroundColor: colors.primary.p500,
    // Separates the toast from a button of the same colour behind it.
    borderColor: colors.secondary.s0,
    borderRadius: 30,
    borderWidth: 2,
    flexDirection: 'row',
    gap: 12,
    minHeight: 48,
    paddingHorizontal: 18,
    paddingVertical: 10,
    ...shadows.float,
  },
  message: { ...textStyles.heading, color: colors.secondary.s0, flex: 1 },
});
