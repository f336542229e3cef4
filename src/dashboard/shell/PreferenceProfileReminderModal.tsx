import { useMemo } from 'react';
import { StyleSheet } from 'react-native';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { DATE_FORMATS, getToday } from '@/core/values/dates';
import { INCOMPLETE_PREFERENCES_PROFILE_MODAL_TEXT } from '@/dashboard/common/sharedTexts';
import { usePreferenceProfileReminderModalState } from '@/dashboard/common/usePreferenceProfileReminderModalState';
import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import { PREFERENCE_PROFILE_REMINDER_MODAL_LAST_SEEN_KEY } from '@/dashboard/state/constants/menuConstants';
import { localStorageHelper } from '@/dashboard/state/overlays/onceADay';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { OvModal } from '@/ui/overlays/OvModal';
import { Illustration } from '@/ui/pictures/Illustration';
import { Text } from '@/ui/Text';
import { getFontSize } from '@/ui/theme/sizing';
import { colors, textStyles } from '@/ui/theme/theme';

interface ContentStateProps {
  setIsVisible: (isVisible: boolean) => void;
}

/** However the reminder is closed, it stays away for a week. */
export function usePreferenceProfileReminderModalContentState({ setIsVisible }: ContentStateProps) {
  return useMemo(() => {
    const leave = () => {
      const today = getToday(DATE_FORMATS.YYYYMMDD);
      void localStorageHelper.set(PREFERENCE_PROFILE_REMINDER_MODAL_LAST_SEEN_KEY, today);
      setIsVisible(false);
    };
    return { goToPreferenceSurvey: leave, handleCloseModal: leave };
  }, [setIsVisible]);
}

export function PreferenceProfileReminderModal() {
  const { isVisible, setIsVisible } = usePreferenceProfileReminderModalState();
  const { goToPreferenceSurvey, handleCloseModal } = usePreferenceProfileReminderModalContentState({
    setIsVisible,
  });
  const track = useTrackAnalytics();
  const handleGoToPreferenceSurvey = () => {
    void track(V3_TRACKING_EVENTS.tasteProfile.clicksCompleteTasteProfileFromQuickReminderModal);
    goToPreferenceSurvey();
    navigate(PAGE_NAME.preferenceSurvey);
  };
  return (
    <OvModal
      label="Preference profile"
      isVisible={isVisible}
      onClose={handleCloseModal}
      onLinkOpened={handleCloseModal}
    >
      <ProfileBuilderReminderModal handleGoToPreferenceSurvey={handleGoToPreferenceSurvey} />
    </OvModal>
  );
}

export function ProfileBuilderReminderModal({
  handleGoToPreferenceSurvey,
}: {
  handleGoToPreferenceSurvey: () => void;
}) {
  const { button, description, title } = INCOMPLETE_PREFERENCES_PROFILE_MODAL_TEXT;
  return (
    <>
      <Illustration name="tasteProfile" />
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.text}>{description}</Text>
      <Text style={[styles.text, styles.strong]}>
        Please provide your Dietary, Portioning and Taste Preferences
      </Text>
      <OvButton
        height={48}
        label={button}
        labelStyle={styles.buttonLabel}
        onClick={handleGoToPreferenceSurvey}
        style={styles.button}
        variant={BUTTON_TYPES.primary}
      />
    </>
  );
}

const styles = StyleSheet.create({
  title: { ...textStyles.title, lineHeight: 25, marginTop: 20, textAlign: 'center' },
  text: { ...textStyles.paragraph, color: colors.secondary.s700, marginTop: 12, textAlign: 'center' },
  strong: { ...textStyles.strong, color: colors.secondary.s900 },
  button: { alignSelf: 'stretch', marginTop: 24 },
  buttonLabel: { fontSize: getFontSize() },
});
