/*
 * Draws the question whether to leave the profile builder. It holds no state: the parent shows it
 * through `isVisible` and learns the answer through `hideModal`.
 */
import { StyleSheet, View } from 'react-native';

import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { OvModal } from '@/ui/overlays/OvModal';
import { Text } from '@/ui/Text';
import { textStyles } from '@/ui/theme/theme';

interface ExitModalProps {
  isVisible: boolean;
  /**
   * Gets true only from "Yes - Exit". A call without an argument has to mean that the user stays.
   */
  hideModal: (isExitConfirmed?: boolean) => void;
}

/** Asks before the user leaves an unfinished profile. */
export function PreferencesBuilderExitModal({ isVisible, hideModal }: ExitModalProps) {
  // The wrapper drops whatever a handler is called with. Passed directly, `hideModal` could take a
  // press event for a confirmed exit.
  const stay = () => hideModal();
  // A tap outside the dialog counts as "No - Continue", so leaving takes an explicit press.
  return (
    <OvModal
      alignItems="stretch"
      animationType="fade"
      closeOnOutsideClick={stay}
      hideCloseButton
      isVisible={isVisible}
      label="Exit the profile builder"
      onBackdropPress={stay}
      width={296}
    >
      <Text style={styles.question}>{'Are you sure you want to exit\nthe Preference Profile Builder?'}</Text>
      <View style={styles.buttons}>
        <OvButton
          height={44}
          label="Yes - Exit"
          onClick={() => hideModal(true)}
          style={styles.button}
          variant={BUTTON_TYPES.outline}
        />
        <OvButton
          height={44}
          label="No - Continue"
          onClick={stay}
          style={styles.button}
          variant={BUTTON_TYPES.primary}
        />
      </View>
    </OvModal>
  );
}

const styles = StyleSheet.create({
  question: {
    ...textStyles.heading,
    lineHeight: 22,
    marginHorizontal: -12,
    marginTop: 12,
    textAlign: 'center',
  },
  buttons: { columnGap: 8, flexDirection: 'row', marginHorizontal: -12, marginTop: 20 },
  button: { flex: 1 },
});
