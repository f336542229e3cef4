import { StyleSheet, View } from 'react-native';

import { setV3App } from '@/core/session/storage';
import { restartApplication } from '@/platform/restart';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { OvModal } from '@/ui/overlays/OvModal';
import { EnvironmentRows } from '@/ui/surfaces/EnvironmentRows';

const GENERATIONS = [
  { isV3App: true, label: 'Use V3 APP' },
  { isV3App: false, label: 'Use V2 APP' },
];

interface EnvironmentInfoModalViewProps {
  isVisible: boolean;
  onClose: () => void;
}

/** For the operator's staff: the build's details, and the choice between the two generations of the interface. */
export function EnvironmentInfoModalView({ isVisible, onClose }: EnvironmentInfoModalViewProps) {
  const switchGeneration = async (isV3App: boolean) => {
    onClose();
    await setV3App(isV3App);
    await restartApplication();
  };
  return (
    // A tap outside doesn't close it: it opens under a finger that is still tapping.
    <OvModal
      alignItems="stretch"
      isVisible={isVisible}
      label="Environment"
      onBackdropPress={onClose}
      onClose={onClose}
      style={styles.panel}
    >
      <EnvironmentRows />
      <View style={styles.buttons}>
        {GENERATIONS.map(({ isV3App, label }) => (
          <OvButton
            height={40}
            key={label}
            label={label}
            onClick={() => void switchGeneration(isV3App)}
            style={styles.button}
            variant={BUTTON_TYPES.outline}
          />
        ))}
      </View>
    </OvModal>
  );
}

const styles = StyleSheet.create({
  panel: { minHeight: 250 },
  buttons: { columnGap: 12, flexDirection: 'row', marginTop: 20 },
  button: { flex: 1 },
});
