import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';

import type { CalendarFilters } from '@/dashboard/data/calendar/calendarSlice';
import { SELECTED_ALL_LOCATIONS } from '@/dashboard/state/constants/calendarConstants';
import type { AssignedLocation } from '@/dashboard/state/records';
import { noteChangeUnderFinger } from '@/ui/doubleTaps';
import { OutlinedTabSelector } from '@/ui/surfaces/OutlinedTabSelector';
import { colors, fontSizes } from '@/ui/theme/theme';
import { useChosenInSight } from '@/ui/useChosenInSight';

type Selection = CalendarFilters['selectedLocation'];

interface LocationSelectionTabProps {
  assignedLocations: AssignedLocation[];
  isCalendarWeeklyView: boolean;
  onSelect: (location: Selection) => void;
  selectedLocation: Selection;
}

/** Only the daily view can show all locations at once. */
export function LocationSelectionTab({
  assignedLocations,
  isCalendarWeeklyView,
  onSelect,
  selectedLocation,
}: LocationSelectionTabProps) {
  const { chosen, row, scroller } = useChosenInSight(selectedLocation);
  const choose = (location: Selection) => {
    noteChangeUnderFinger();
    onSelect(location);
  };
  return (
    <ScrollView horizontal ref={scroller} showsHorizontalScrollIndicator={false} style={styles.scroller}>
      <View collapsable={false} ref={row} style={styles.tabs}>
        {!isCalendarWeeklyView && (
          <LocationTab
            isSelected={selectedLocation === SELECTED_ALL_LOCATIONS}
            locationName={SELECTED_ALL_LOCATIONS}
            onClick={() => choose(SELECTED_ALL_LOCATIONS)}
          />
        )}
        {assignedLocations.map(({ locationId, locationNameToDisplay }) => (
          <View
            collapsable={false}
            key={locationId}
            ref={locationId === selectedLocation ? chosen : undefined}
          >
            <LocationTab
              hasPin
              isSelected={locationId === selectedLocation}
              locationName={locationNameToDisplay}
              onClick={() => choose(locationId)}
            />
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

interface LocationTabProps {
  hasPin?: boolean;
  isSelected: boolean;
  locationName: string;
  onClick: () => void;
}

export function LocationTab({ hasPin = false, isSelected, locationName, onClick }: LocationTabProps) {
  const maxWidth = useWindowDimensions().width - 2 * MARGIN;
  return (
    <OutlinedTabSelector
      accessibilityLabel={locationName}
      customComponent={
        hasPin && <MapPinIcon color={isSelected ? colors.secondary.s900 : colors.secondary.s600} size={16} />
      }
      height={HEIGHT}
      inactiveColor={colors.secondary.s300}
      isSelected={isSelected}
      onClick={onClick}
      style={[styles.tab, { maxWidth }]}
      text={locationName}
      textStyle={[styles.name, isSelected && styles.selectedName]}
    />
  );
}

const HEIGHT = 34;
const MARGIN = 16;

const styles = StyleSheet.create({
  scroller: { flexGrow: 0 },
  tabs: {
    alignItems: 'center',
    columnGap: 10,
    flexDirection: 'row',
    paddingHorizontal: MARGIN,
    paddingVertical: 6,
  },
  tab: {
    borderRadius: HEIGHT / 2,
    flexDirection: 'row-reverse',
    // A long name wraps.
    height: 'auto',
    minHeight: HEIGHT,
    paddingHorizontal: 16,
    paddingVertical: 4,
  },
  name: { color: colors.secondary.s600, fontSize: fontSizes.small },
  selectedName: { color: colors.secondary.s900 },
});
