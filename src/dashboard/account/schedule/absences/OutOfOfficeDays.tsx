import { CalendarBlankIcon } from 'phosphor-react-native/src/icons/CalendarBlank';
import { useState } from 'react';

import {
  MY_SCHEDULE_SETTINGS_SECTION_DESCRIPTIONS,
  type OutOfOfficeRange,
} from '@/dashboard/state/user/scheduleSettings';
import { OvButton } from '@/ui/buttons/OvButton';
import { Text } from '@/ui/Text';
import { colors } from '@/ui/theme/theme';
import { fieldStyles } from '../fieldStyles';
import { RangeDrawer } from '../RangeDrawer';
import type { DispatchScheduleSettings } from '../scheduleForm';
import { SettingsCard } from '../SettingsCard';
import { DateRangeSelection } from './DateRangeSelection';
import { SelectedOutOfOfficeDays } from './SelectedOutOfOfficeDays';

const PROMPT = 'Select Out Of Office Days';

interface OutOfOfficeDaysProps {
  dispatchScheduleSettings: DispatchScheduleSettings;
  outOfOfficeDays: OutOfOfficeRange[];
}

export function OutOfOfficeDays({ dispatchScheduleSettings, outOfOfficeDays }: OutOfOfficeDaysProps) {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  const add = (range: OutOfOfficeRange) => {
    dispatchScheduleSettings({ outOfOfficeDays: [...outOfOfficeDays, range] });
    close();
  };
  const remove = (index: number) =>
    dispatchScheduleSettings({ outOfOfficeDays: outOfOfficeDays.filter((_, other) => other !== index) });
  return (
    <SettingsCard
      description={MY_SCHEDULE_SETTINGS_SECTION_DESCRIPTIONS.outOfOfficeDays}
      title="Out Of Office Dates"
    >
      <OvButton
        accessibilityLabel={PROMPT}
        childrenContainerStyle={fieldStyles.content}
        onClick={() => setIsOpen(true)}
        style={fieldStyles.button}
      >
        <Text style={[fieldStyles.value, fieldStyles.placeholder]}>{PROMPT}</Text>
        <CalendarBlankIcon color={colors.secondary.s900} size={20} />
      </OvButton>
      <SelectedOutOfOfficeDays onRemove={remove} outOfOfficeDays={outOfOfficeDays} />
      <RangeDrawer isVisible={isOpen} onClose={close} title="Add Out Of Office Dates">
        <DateRangeSelection onClose={close} onSave={add} outOfOfficeDays={outOfOfficeDays} />
      </RangeDrawer>
    </SettingsCard>
  );
}
