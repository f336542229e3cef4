import { WarningCircleIcon } from 'phosphor-react-native/src/icons/WarningCircle';
import { StyleSheet } from 'react-native';

import { DISCARD_DIETARY_AND_ALLERGEN_PREFERENCES_WARNING_TEXT } from '@/dashboard/common/sharedTexts';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { OvModal } from '@/ui/overlays/OvModal';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

interface WarningProps {
  isVisible: boolean;
  onClose: () => void;
}

/** Tells that the taste profile has replaced the diets and allergens that were chosen by hand. */
export function DiscardDietaryAllergenFiltersWarning({ isVisible, onClose }: WarningProps) {
  return (
    <OvModal
      closeOnOutsideClick={onClose}
      hideCloseButton
      isVisible={isVisible}
      label="Custom filters disabled"
      onBackdropPress={onClose}
      style={styles.dialog}
    >
      <WarningCircleIcon color={colors.warning.w100} size={48} weight="fill" />
      <Text style={styles.message}>{DISCARD_DIETARY_AND_ALLERGEN_PREFERENCES_WARNING_TEXT}</Text>
      <OvButton
        height={48}
        label="Close"
        onClick={onClose}
        style={styles.button}
        variant={BUTTON_TYPES.primary}
      />
    </OvModal>
  );
}

const styles = StyleSheet.create({
  dialog: { paddingTop: 28 },
  message: { ...textStyles.paragraph, marginTop: 12, maxWidth: 240, textAlign: 'center' },
  button: { alignSelf: 'stretch', marginTop: 24 },
});
