import { StyleSheet } from 'react-native';

import { APP_STORE_LINK, FORCE_UPDATE_APP, PLAY_STORE_LINK } from '@/core/config';
import { operatingSystem } from '@/platform/device';
import { openAddress } from '@/platform/links';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { OvModal } from '@/ui/overlays/OvModal';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

const openStore = () => openAddress(operatingSystem === 'ios' ? APP_STORE_LINK : PLAY_STORE_LINK);

/** Blocks everything until the application is updated, in builds that say so. */
export function ForceUpdateModal() {
  return (
    <OvModal label="Update" hideCloseButton isVisible={FORCE_UPDATE_APP}>
      <Text accessibilityRole="header" style={styles.heading}>
        Update Required
      </Text>
      <Text style={styles.text}>
        A new version of the application is available and is required to continue, please click below to
        update to the latest version.
      </Text>
      <OvButton
        height={48}
        label="Update App"
        onClick={() => void openStore()}
        variant={BUTTON_TYPES.primary}
        width="100%"
      />
    </OvModal>
  );
}

const styles = StyleSheet.create({
  heading: { ...textStyles.title, marginTop: 12 },
  text: {
    ...textStyles.paragraph,
    color: colors.secondary.s700,
    marginBottom: 24,
    marginTop: 8,
    textAlign: 'center',
  },
});
