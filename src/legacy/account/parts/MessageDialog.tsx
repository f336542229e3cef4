import { useIsFocused } from '@react-navigation/native';
import { StyleSheet } from 'react-native';

import { CloseButtonView } from '@/ui/buttons/CloseButton';
import { OvModal } from '@/ui/overlays/OvModal';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';

interface MessageDialogProps {
  isVisible: boolean;
  isError?: boolean;
  message: string;
  onClose: () => void;
}

/** A dialog covers the whole app, so this one waits while another screen is open above its own. */
export function MessageDialog({ isError, isVisible, message, onClose }: MessageDialogProps) {
  const isFocused = useIsFocused();
  return (
    <OvModal
      alignItems="stretch"
      animationType="fade"
      closeOnOutsideClick={onClose}
      hideCloseButton
      isVisible={isVisible && isFocused}
      label={message}
      onBackdropPress={onClose}
      width={320}
    >
      <CloseButtonView containerStyle={styles.content} hideModal={onClose} showErrorIcon={isError}>
        <Text style={styles.message}>{message}</Text>
      </CloseButtonView>
    </OvModal>
  );
}

const styles = StyleSheet.create({
  // Moves the close button into the card's corner, with enough space for a finger.
  content: { marginHorizontal: -12 },
  message: { ...textStyles.paragraph, marginTop: 4, paddingHorizontal: 8, textAlign: 'center' },
});
