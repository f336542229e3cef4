import { StyleSheet } from 'react-native';

import { OvModal } from '@/ui/overlays/OvModal';
import { Illustration } from '@/ui/pictures/Illustration';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface NotificationImportanceModalProps {
  isVisible: boolean;
  onClose: () => void;
}

/** Warns somebody who has switched off the last type. */
export function NotificationImportanceModal({ isVisible, onClose }: NotificationImportanceModalProps) {
  return (
    <OvModal isVisible={isVisible} label="Notifications" onClose={onClose}>
      <Illustration name="notifications" />
      <Text style={styles.warning}>
        You might miss out an important information, delivery status, and alerts on your meal.
      </Text>
    </OvModal>
  );
}

const styles = StyleSheet.create({
  warning: {
    ...textStyles.paragraph,
    color: colors.secondary.s900,
    marginTop: 16,
    maxWidth: 240,
    textAlign: 'center',
  },
});
