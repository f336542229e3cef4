import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { navigateInMain } from '@/core/navigation/navigation';
import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE } from '@/core/reporting/analyticsEvents';
import { Overlay } from '@/ui/overlays/Overlay';
import { OverlayBody } from '@/ui/overlays/OverlayBody';
import { useFade, useOverlayScene } from '@/ui/overlays/overlayMotion';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/legacyTheme';
import { shadows, textStyles } from '@/ui/theme/theme';
import { PillButton } from '../../widgets/buttons/PillButton';
import { MARGIN } from '../../widgets/spacing';
import { ProfileReminderHeader } from './ProfileReminderHeader';
import { useTrackShowing } from './useTrackShowing';

const TITLE = 'Incomplete Preference Profile';

/** Asks the user to finish the preference survey. */
export function ProfileBuilderReminderModal({
  hideModal,
  isVisible,
}: {
  hideModal: () => void;
  isVisible: boolean;
}) {
  const trackEvent = useTrackAnalytics();
  useTrackShowing(EVENTS_TO_LOG_TO_FIREBASE.reminderModalPrefSurveyViewed, isVisible);

  function openSurvey() {
    hideModal();
    void trackEvent(EVENTS_TO_LOG_TO_FIREBASE.reminderModalPrefSurveyGotoClicked);
    navigateInMain('PreferenceSurvey');
  }

  return (
    <Overlay
      isVisible={isVisible}
      label={TITLE}
      onPressOutside={hideModal}
      onRequestClose={hideModal}
      style={styles.centre}
    >
      <FadingCard>
        <ProfileReminderHeader onClose={hideModal} />
        <View style={styles.content}>
          <Text accessibilityRole="header" style={styles.title}>
            {TITLE}
          </Text>
          <Text style={styles.text}>
            You have not finished your Orvane Preference Profile which we use to custom curate your office
            meals. Please provide your:
          </Text>
          <Text style={styles.steps}>
            {'1. Taste Preferences\n2. Dietary Needs\n3. Portioning Preferences'}
          </Text>
          <PillButton label="Complete My Preference Profile" onPress={openSurvey} style={styles.button} />
        </View>
      </FadingCard>
    </Overlay>
  );
}

/** A card without padding, because the picture reaches its edges. `OvModal` would add some. */
function FadingCard({ children }: { children: ReactNode }) {
  const fade = useFade(useOverlayScene().opening);
  return (
    <Animated.View style={[styles.card, fade]}>
      <OverlayBody>{children}</OverlayBody>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  centre: { justifyContent: 'center', paddingHorizontal: 10 },
  card: {
    ...shadows.float,
    backgroundColor: colors.bgUnshaded,
    borderRadius: 20,
    maxHeight: '90%',
    overflow: 'hidden',
    zIndex: 1,
  },
  content: { padding: MARGIN, rowGap: 12 },
  title: { ...textStyles.title, textAlign: 'center' },
  text: { ...textStyles.paragraph, color: colors.medium_slate },
  steps: { ...textStyles.heading, lineHeight: 26, paddingLeft: 8 },
  // On a small phone, the label needs the full width.
  button: { marginTop: 8, paddingHorizontal: 8 },
});
