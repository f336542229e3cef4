import { StyleSheet, View } from 'react-native';

import { APP_VERSION, currentEnvironment } from '@/core/config';
import { applicationVersion } from '@/platform/device';
import { OvModal } from '@/ui/overlays/OvModal';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

const FACTS: [heading: string, value: string][] = [
  ['Environment:', currentEnvironment],
  ['App Version:', applicationVersion],
  ['Build Version:', String(APP_VERSION)],
];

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
      {FACTS.map(([heading, value]) => (
        <View accessible key={heading} style={styles.row}>
          <Text style={styles.heading}>{heading}</Text>
          <Text style={styles.value}>{value.toUpperCase()}</Text>
        </View>
      ))}
    </OvModal>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16, justifyContent: 'space-between', paddingVertical: 10 },
  heading: { ...textStyles.lead, color: colors.secondary.s600 },
  value: { ...textStyles.heading, flexShrink: 1 },
});
