import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';

import type { AssignedLocation } from '@/dashboard/state/records';
import { MY_SCHEDULE_SETTINGS_SECTION_DESCRIPTIONS } from '@/dashboard/state/user/scheduleSettings';
import { colors } from '@/ui/theme/theme';
import { LocationPicker } from './LocationPicker';
import type { DispatchScheduleSettings } from './scheduleForm';
import { SettingsCard } from './SettingsCard';

interface PrimaryLocationSelectionProps {
  assignedLocations: AssignedLocation[];
  dispatchScheduleSettings: DispatchScheduleSettings;
  primaryLocationId: number | null;
}

export function PrimaryLocationSelection({
  assignedLocations,
  dispatchScheduleSettings,
  primaryLocationId,
}: PrimaryLocationSelectionProps) {
  return (
    <SettingsCard
      description={MY_SCHEDULE_SETTINGS_SECTION_DESCRIPTIONS.primaryLocation}
      title="Your Primary Location"
    >
      <LocationPicker
        assignedLocations={assignedLocations}
        icon={<MapPinIcon color={colors.secondary.s900} size={20} />}
        label="Primary location"
        locationId={primaryLocationId}
        onChange={(locationId) => dispatchScheduleSettings({ primaryLocationId: locationId })}
      />
    </SettingsCard>
  );
}
