import { StyleSheet } from 'react-native';

import type { ComparedLocation } from '@/dashboard/data/preferences/preferencesConstants';
import { NO_LOCATION } from '@/dashboard/state/constants/menuConstants';
import { selectUserCompanyInfoAssignedLocations } from '@/dashboard/state/user/userSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { LocationPicker } from './LocationPicker';

const NONE = { ...NO_LOCATION, locationNameToDisplay: 'None' };

interface CompareLocationProps {
  selectedLocation: ComparedLocation;
  onLocationChange: (location: ComparedLocation) => void;
  isComparingAgainstMe?: boolean;
  /** The location whose profile the page shows. It isn't offered. */
  currentLocationId?: number;
}

export function CompareLocation({
  selectedLocation,
  onLocationChange,
  isComparingAgainstMe = false,
  currentLocationId,
}: CompareLocationProps) {
  const locations = useV3Selector(selectUserCompanyInfoAssignedLocations);
  const others = locations.filter(({ locationId }) => locationId !== currentLocationId);
  return (
    <>
      <Text style={styles.invitation}>
        Choose another location from your company and see how your preferences stack up below!
      </Text>
      <LocationPicker<ComparedLocation>
        locations={isComparingAgainstMe ? [NONE, ...others] : others}
        onChange={onLocationChange}
        placeholder="Select a location to compare"
        selected={others.find(({ locationId }) => locationId === selectedLocation.locationId)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  invitation: { ...textStyles.body, color: colors.secondary.s700, lineHeight: 20, marginBottom: 8 },
});
