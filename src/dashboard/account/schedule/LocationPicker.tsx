import type { ReactNode } from 'react';

import type { AssignedLocation } from '@/dashboard/state/records';
import { Picker } from '@/ui/fields/Picker';
import { fieldStyles } from './fieldStyles';
import { findLocation } from './scheduleForm';

interface LocationPickerProps {
  /** Tells screen readers what the location is for. */
  label: string;
  assignedLocations: AssignedLocation[];
  /** One that is no longer assigned counts as none. */
  locationId: number | null;
  onChange: (locationId: number) => void;
  icon: ReactNode;
  renderLabel?: (location: AssignedLocation) => ReactNode;
}

export function LocationPicker({
  label,
  assignedLocations,
  locationId,
  onChange,
  icon,
  renderLabel,
}: LocationPickerProps) {
  const location = findLocation(assignedLocations, locationId);
  const text = location?.locationNameToDisplay ?? 'Select Location';
  return (
    <Picker
      accessibilityLabel={`${label}: ${text}`}
      hasIcon
      icon={icon}
      items={assignedLocations}
      labelKey="locationNameToDisplay"
      onChange={(chosen) => onChange(chosen.locationId)}
      renderLabel={renderLabel}
      selectedItemButtonStyle={fieldStyles.button}
      selectedItemButtonWidth="100%"
      selectedItemLabel={text}
      selectedItemLabelStyle={[fieldStyles.value, !location && fieldStyles.placeholder]}
    />
  );
}
