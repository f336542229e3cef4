import type { ReactNode } from 'react';

import type { AssignedLocation } from '@/dashboard/state/records';
import { Picker } from '@/ui/fields/Picker';
import { fieldStyles } from './fieldStyles';
import { findLocation } from './scheduleForm';

interface LocationPickerProps {
  /** Tells screen readers what the location is for. */
  label: string;
  assignedLocations: AssignedLocation[];
  /** A location that is no longer assigned to the user counts as not chosen. */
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
