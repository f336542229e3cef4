import { StyleSheet, View } from 'react-native';

import { navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { useNoDefaultScheduleConfiguredState } from '@/dashboard/common/useCalendarState';
import { BUTTON_TYPES, OvButton } from '@/ui/buttons/OvButton';
import { Illustration } from '@/ui/pictures/Illustration';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';

/** Shown in the schedule's view to users without a schedule. */
export function NoDefaultScheduleConfigured() {
  const { onViewMenusByLocation } = useNoDefaultScheduleConfiguredState();
  return (
    <View style={styles.card}>
      <Illustration name="schedule" />
      <Text accessibilityRole="header" style={styles.heading}>
        {'Configure Your Default\nSchedule?'}
      </Text>
      <Text style={styles.description}>
        {
          'Set your default schedule to\nview your menus only for the\ndays and locations you are in the office.'
        }
      </Text>
      <View style={styles.buttons}>
        <OvButton
          borderRadius={25}
          height={48}
          label="Configure Now"
          onClick={() => navigate(PAGE_NAME.myScheduleSettings)}
          variant={BUTTON_TYPES.primary}
        />
        <OvButton
          borderRadius={25}
          height={48}
          label="View Menus By Locations"
          onClick={onViewMenusByLocation}
          variant={BUTTON_TYPES.outline}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    flexGrow: 1,
    justifyContent: 'center',
    marginBottom: 20,
    paddingVertical: 24,
  },
  heading: { ...textStyles.title, lineHeight: 25, marginTop: 20, textAlign: 'center' },
  description: { ...textStyles.paragraph, color: colors.secondary.s700, marginTop: 10, textAlign: 'center' },
  buttons: { alignSelf: 'stretch', marginHorizontal: 40, marginTop: 24, rowGap: 10 },
});
