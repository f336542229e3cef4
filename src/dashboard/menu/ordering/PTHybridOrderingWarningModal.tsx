import { StyleSheet, View } from 'react-native';

import {
  selectPTHybridWarningModal,
  setPTHybridWarningModalVisibility,
} from '@/dashboard/data/ordering/warningModalsSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { OvModal } from '@/ui/overlays/OvModal';
import { Illustration } from '@/ui/pictures/Illustration';
import { Text } from '@/ui/Text';
import { getFontSize } from '@/ui/theme/sizing';
import { colors, textStyles } from '@/ui/theme/theme';

/**
 * Asks before the first order of a meal that is also served as a buffet, because users who order aren't counted for the
 * buffet.
 */
export function PTHybridOrderingWarningModal() {
  const dispatch = useV3Dispatch();
  const { isPTHybridWarningModalVisible, mealType, onSuccess } = useV3Selector(selectPTHybridWarningModal);
  const hide = () => dispatch(setPTHybridWarningModalVisibility({ isVisible: false }));
  const confirm = () => {
    hide();
    onSuccess?.();
  };
  return (
    <OvModal
      label="Confirm order"
      hideCloseButton
      isVisible={isPTHybridWarningModalVisible}
      onLinkOpened={hide}
    >
      <View style={styles.picture}>
        <Illustration name="buffet" />
      </View>
      <Text style={styles.text}>
        Placing this order will remove you from the hot buffet meal option available for {mealType}.
      </Text>
      <Text style={styles.question}>Please confirm if you wish to proceed</Text>
      <View style={styles.buttons}>
        <OvButton
          borderColor={colors.secondary.s400}
          height={38}
          label="Cancel"
          onClick={hide}
          labelStyle={styles.buttonLabel}
          style={styles.button}
          variant={BUTTON_TYPES.outline}
        />
        <OvButton
          height={38}
          label="Confirm Order"
          onClick={confirm}
          labelStyle={styles.buttonLabel}
          style={styles.button}
          variant={BUTTON_TYPES.primary}
        />
      </View>
    </OvModal>
  );
}

const styles = StyleSheet.create({
  picture: { paddingBottom: 20, paddingTop: 12 },
  text: { ...textStyles.paragraph, color: colors.secondary.s700, maxWidth: 240, textAlign: 'center' },
  question: { ...textStyles.heading, lineHeight: 22, marginTop: 12, maxWidth: 200, textAlign: 'center' },
  buttons: { alignSelf: 'stretch', columnGap: 12, flexDirection: 'row', marginTop: 24 },
  button: { flex: 1 },
  buttonLabel: { fontSize: getFontSize() },
});
