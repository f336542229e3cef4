import { PencilSimpleIcon } from 'phosphor-react-native/src/icons/PencilSimple';
import { StyleSheet, View } from 'react-native';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import { OvButton } from '@/ui/buttons/OvButton';
import { colors, shadows, textStyles } from '@/ui/theme/theme';

export function UserProfileBuilderLinkButton() {
  const track = useTrackAnalytics();
  const openBuilder = () => {
    void track(V3_TRACKING_EVENTS.tasteProfile.clicksUpdatePreferencesFromTasteProfile);
    navigate(PAGE_NAME.preferenceSurvey);
  };
  return (
    <OvButton
      label="Update Preferences"
      labelStyle={textStyles.heading}
      onClick={openBuilder}
      style={styles.button}
    >
      <View style={styles.disc}>
        <PencilSimpleIcon color={colors.secondary.s900} size={16} />
      </View>
    </OvButton>
  );
}

const styles = StyleSheet.create({
  button: {
    backgroundColor: colors.background.b0,
    borderRadius: 20,
    flexDirection: 'row',
    height: 40,
    justifyContent: 'space-between',
    marginBottom: 6,
    marginTop: 10,
    paddingLeft: 16,
    ...shadows.touch,
  },
  disc: {
    alignItems: 'center',
    backgroundColor: colors.background.b0,
    borderRadius: 21,
    height: 42,
    justifyContent: 'center',
    width: 42,
    ...shadows.touch,
  },
});
