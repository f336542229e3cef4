import { ClockIcon } from 'phosphor-react-native/src/icons/Clock';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { WorkDay } from '@/dashboard/state/user/scheduleSettings';
import { OvButton } from '@/ui/buttons/OvButton';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/theme';
import { fieldStyles } from '../fieldStyles';
import { RangeDrawer } from '../RangeDrawer';
import { getHoursText } from './officeTimes';
import { TimeSelection } from './TimeSelection';
import type { DaysInOfficeOperations } from './useDaysInOfficeSelection';

interface OfficeTimingsProps {
  onChange: DaysInOfficeOperations['onWorkDayOfficeTimingChange'];
  weekday: string;
  workDay: WorkDay;
}

/** A day's hours, and the drawer that changes them. */
export function OfficeTimings({ onChange, weekday, workDay }: OfficeTimingsProps) {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  const hours = getHoursText(workDay);
  return (
    <View>
      <OvButton
        accessibilityLabel={`Hours on ${weekday}: ${hours}`}
        childrenContainerStyle={[fieldStyles.content, styles.content]}
        onClick={() => setIsOpen(true)}
        style={fieldStyles.button}
      >
        <View style={styles.pill}>
          <Text numberOfLines={1} style={fieldStyles.value}>
            {hours}
          </Text>
        </View>
        <ClockIcon color={colors.secondary.s900} size={16} />
      </OvButton>
      <RangeDrawer isVisible={isOpen} onClose={close} title="Update Time in Office">
        <TimeSelection
          onClose={close}
          onSave={(startTime, endTime) => {
            onChange({ endTime, startTime, workDay });
            close();
          }}
          workDay={workDay}
        />
      </RangeDrawer>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingLeft: 5 },
  pill: {
    backgroundColor: colors.secondary.s100,
    borderRadius: 14,
    flexShrink: 1,
    justifyContent: 'center',
    minHeight: 28,
    paddingHorizontal: 12,
  },
});
