import { StyleSheet, View } from 'react-native';

import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { Logo } from '@/ui/pictures/Logo';
import { colors, textStyles } from '@/ui/theme/theme';

/** The top row of every step, with the way out. */
export function SurveyHeader({ toggleModal }: { toggleModal: () => void }) {
  return (
    <View style={styles.row}>
      <Logo />
      <OvButton
        height={44}
        label="Go to calendar"
        labelStyle={styles.label}
        onClick={() => toggleModal()}
        style={styles.link}
        variant={BUTTON_TYPES.link}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  link: { backgroundColor: colors.transparent },
  label: { ...textStyles.label, color: colors.primary.p700 },
});
