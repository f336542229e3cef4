import { QuestionIcon } from 'phosphor-react-native/src/icons/Question';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { resetDeeplinkObj } from '@/core/navigation/deepLinks';
import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { OvButton } from '@/ui/buttons/OvButton';
import { colors } from '@/ui/theme/theme';
import { AccountPage } from '../AccountPage';
import { MyScheduleSettingsContent } from './MyScheduleSettingsContent';

/** The offices, days and hours that the calendar's "My Schedule" view follows. */
export function MyScheduleSettings() {
  useEffect(() => void resetDeeplinkObj(), []);
  return (
    <View style={styles.page}>
      <AccountPage action={<GuideButton />} title="Schedule Settings">
        <MyScheduleSettingsContent />
      </AccountPage>
    </View>
  );
}

const GuideButton = () => (
  <OvButton
    accessibilityLabel="Guide to the schedule settings"
    height={44}
    onClick={() => navigate(PAGE_NAME.userGuide, { screen: PAGE_NAME.myScheduleSettings })}
    width={44}
  >
    <QuestionIcon color={colors.secondary.s900} size={22} />
  </OvButton>
);

const styles = StyleSheet.create({
  page: { backgroundColor: colors.background.b100, flex: 1 },
});
