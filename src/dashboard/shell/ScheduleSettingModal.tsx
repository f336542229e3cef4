import { StyleSheet, View } from 'react-native';

import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { Illustration } from '@/ui/pictures/Illustration';
import { Text } from '@/ui/Text';
import { colors, fontSizes, textStyles } from '@/ui/theme/theme';
import { FullScreenSheet } from './FullScreenSheet';

export const SCHEDULE_SETTINGS_TEXT = {
  lineOne: 'Your office schedule has been automatically configured for',
  lineTwo: 'on all weekdays',
  lineThree: 'You can customize your schedule anytime from your Account page',
} as const;

interface ScheduleSettingModalProps {
  closeHandler: () => void;
  goToSchedule: () => void;
  isVisible: boolean;
  primaryLocationName?: string;
}

export function ScheduleSettingModal({
  closeHandler,
  goToSchedule,
  isVisible,
  primaryLocationName,
}: ScheduleSettingModalProps) {
  const { lineOne, lineThree, lineTwo } = SCHEDULE_SETTINGS_TEXT;
  return (
    <FullScreenSheet isVisible={isVisible} label="Office schedule" onClose={closeHandler}>
      <View style={styles.message}>
        <Illustration height={160} name="schedule" />
        <Text style={[styles.text, styles.first]}>{lineOne}</Text>
        <Text accessibilityRole="header" style={styles.location}>
          {primaryLocationName}
        </Text>
        <Text style={styles.text}>{lineTwo}</Text>
        <Text style={[styles.text, styles.note]}>{lineThree.replace(' anytime', '\nanytime')}</Text>
      </View>
      <View style={styles.buttons}>
        <OvButton
          height={48}
          label="Customize Schedule now"
          onClick={() => {
            closeHandler();
            goToSchedule();
          }}
          variant={BUTTON_TYPES.primary}
        />
        <OvButton
          height={48}
          label="Go to Meal Calendar"
          onClick={closeHandler}
          variant={BUTTON_TYPES.outline}
        />
      </View>
    </FullScreenSheet>
  );
}

const styles = StyleSheet.create({
  message: { alignItems: 'center', flexGrow: 1, justifyContent: 'center', padding: 24 },
  text: { ...textStyles.paragraph, color: colors.secondary.s700, maxWidth: 260, textAlign: 'center' },
  first: { marginTop: 28 },
  location: { ...textStyles.display, marginVertical: 8, textAlign: 'center' },
  note: { color: colors.secondary.s600, fontSize: fontSizes.small, lineHeight: 20, marginTop: 24 },
  buttons: { gap: 12, paddingBottom: 24, paddingHorizontal: 24 },
});
