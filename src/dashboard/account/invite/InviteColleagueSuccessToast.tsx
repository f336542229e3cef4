import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { StyleSheet } from 'react-native';

import { Toast } from '@/ui/overlays/Toast';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

const MESSAGE = 'The invitation has been sent successfully.';

export function InviteColleagueSuccessToast() {
  return (
    <Toast announcement={MESSAGE} backgroundColor={colors.success.s50} style={styles.toast}>
      <CheckCircleIcon color={colors.secondary.s900} size={20} />
      <Text style={styles.message}>{MESSAGE}</Text>
    </Toast>
  );
}

const styles = StyleSheet.create({
  toast: {
    bottom: 20,
    columnGap: 8,
    left: 16,
    minHeight: 48,
    paddingHorizontal: 16,
    paddingVertical: 12,
    pointerEvents: 'none',
    position: 'absolute',
    right: 16,
  },
  message: { ...textStyles.strong, flex: 1 },
});
