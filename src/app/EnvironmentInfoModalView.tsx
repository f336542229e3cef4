import { OvModal } from '@/ui/overlays/OvModal';
import { EnvironmentRows } from '@/ui/surfaces/EnvironmentRows';

interface EnvironmentInfoModalViewProps {
  isVisible: boolean;
  hideModal: () => void;
}

/** Build and version details, for support. */
export function EnvironmentInfoModalView({ isVisible, hideModal }: EnvironmentInfoModalViewProps) {
  return (
    <OvModal
      label="Environment"
      alignItems="stretch"
      closeOnOutsideClick={hideModal}
      isVisible={isVisible}
      onBackdropPress={hideModal}
      onClose={hideModal}
    >
      <EnvironmentRows />
    </OvModal>
  );
}
