import { XIcon } from 'phosphor-react-native/src/icons/X';

import { selectQuickRateModalState } from '@/dashboard/data/quick_rate/ratingsSlice';
import { useV3Selector } from '@/dashboard/state/v3State';
import { OvButton } from '@/ui/buttons/OvButton';
import { colors } from '@/ui/theme/theme';

/** Spins while closing waits for saves, and can be pressed again meanwhile. */
export function DrawerCloseButton({ onClose }: { onClose: () => void }) {
  const isClosing = useV3Selector((state) => selectQuickRateModalState(state).pendingStep === 'close');
  return (
    <OvButton accessibilityLabel="Close" height={44} isLoading={isClosing} onClick={onClose} width={44}>
      {!isClosing && <XIcon color={colors.secondary.s900} size={20} />}
    </OvButton>
  );
}
