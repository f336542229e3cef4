import { ActivityIndicator } from 'react-native';

import { Picker } from '@/ui/fields/Picker';
import { colors } from '@/ui/theme/theme';
import { useCompanyLocationSelectorState } from './useCompanyLocationSelectorState';

/** Chooses one of the offices that the user administers. The old one stays until the backend has agreed. */
export function CompanyLocationSelector({ selectedItemButtonWidth }: { selectedItemButtonWidth: number }) {
  const { handleLocationChange, isSwitching, locations, selectedName } = useCompanyLocationSelectorState();
  return (
    <Picker
      hasIcon={isSwitching}
      icon={<ActivityIndicator accessibilityLabel="Loading" color={colors.secondary.s900} size="small" />}
      isCompact
      items={locations}
      onChange={handleLocationChange}
      selectedItemButtonWidth={selectedItemButtonWidth}
      selectedItemLabel={selectedName ?? 'Select Location'}
    />
  );
}
