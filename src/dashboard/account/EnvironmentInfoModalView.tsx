import { StyleSheet } from 'react-native';

import { InterfaceButtons } from '@/ui/buttons/InterfaceButtons';
import { OvModal } from '@/ui/overlays/OvModal';
import { EnvironmentRows } from '@/ui/surfaces/EnvironmentRows';

interface EnvironmentInfoModalViewProps {
  isVisible: boolean;
  onClose: () => void;
}

/** For the operator's staff: the build's details, and the choice between the newer and the older interface. */
export function EnvironmentInfoModalView({ isVisible, onClose }: EnvironmentInfoModalViewProps) {
  return (
    // `closeOnOutsideClick` is left out: quick taps open this panel, and the last of them could close it again.
    <OvModal
      alignItems="stretch"
      isVisible={isVisible}
      label="Environment"
      onBackdropPress={onClose}
      onClose={onClose}
      style={styles.panel}
    >
      <EnvironmentRows />
      <InterfaceButtons onChoose={onClose} style={styles.buttons} />
    </OvModal>
  );
}

const styles = StyleSheet.create({
  panel: { minHeight: 250 },
  buttons: { marginTop: 20 },
});
