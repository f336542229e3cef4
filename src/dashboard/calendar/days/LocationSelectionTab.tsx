import { MapPin } from 'phosphor-react-native/src/icons/MapPin';
import { useRef } from 'react';
import { FlatList, StyleSheet } from 'react-native';

import type { CalendarFilters } from '@/dashboard/data/calendar/calendarSlice';
import { SELECTED_ALL_LOCATIONS } from '@/dashboard/state/constants/calendarConstants';
import type { AssignedLocation } from '@/dashboard/state/records';
import { scrollToIndexHandler } from '@/ui/scrollToIndex';
import { OutlinedTabSelector } from '@/ui/surfaces/OutlinedTabSelector';
import { colors, fontSizes } from '@/ui/theme/theme';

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
  const list = useRef<FlatList<AssignedLocation>>(null);
  return (
    <FlatList
      ListHeaderComponent={
        isCalendarWeeklyView ? null : (
          <LocationTab
            isSelected={selectedLocation === SELECTED_ALL_LOCATIONS}
            locationName={SELECTED_ALL_LOCATIONS}
            onClick={() => onSelect(SELECTED_ALL_LOCATIONS)}
          />
        )
      }
      contentContainerStyle={styles.tabs}
      data={assignedLocations}
      horizontal
      keyExtractor={({ locationId }) => String(locationId)}
      onScrollToIndexFailed={() => undefined}
      ref={list}
      renderItem={({ index, item }) => (
        <LocationTab
          hasPin
          isSelected={selectedLocation === item.locationId}
          locationName={item.locationNameToDisplay}
          onClick={() => {
            scrollToIndexHandler({ index, ref: list, viewOffset: MARGIN });
            onSelect(item.locationId);
          }}
        />
      )}
      showsHorizontalScrollIndicator={false}
    />
  );
}

interface LocationTabProps {
  hasPin?: boolean;
  isSelected: boolean;
  locationName: string;
  onClick: () => void;
}

export function LocationTab({ hasPin = false, isSelected, locationName, onClick }: LocationTabProps) {
  return (
    <OutlinedTabSelector
      accessibilityLabel={locationName}
      customComponent={
        hasPin && <MapPin color={isSelected ? colors.secondary.s900 : colors.secondary.s600} size={16} />
      }
      height={34}
      inactiveColor={colors.secondary.s300}
      isSelected={isSelected}
      onClick={onClick}
      style={styles.tab}
      text={locationName}
      textStyle={[styles.name, isSelected && styles.selectedName]}
    />
  );
}

const MARGIN = 16;

const styles = StyleSheet.create({
  tabs: { columnGap: 10, paddingHorizontal: MARGIN, paddingVertical: 6 },
  tab: { borderRadius: 17, flexDirection: 'row-reverse', paddingHorizontal: 16 },
  name: { color: colors.secondary.s600, fontSize: fontSizes.small },
  selectedName: { color: colors.secondary.s900 },
});
