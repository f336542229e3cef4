import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { BottomDrawer } from '@/ui/overlays/BottomDrawer';
import { selectedState } from '@/ui/selectedState';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { LocationTab } from '../days/LocationSelectionTab';
import type { PlaceOption } from '../placeOptions';
import { useSampleMenuFilterState } from './useSampleMenuState';

/** Chooses the company, if there are several, and the location whose sample menus are listed. */
export function SampleMenuFilters() {
  const filters = useSampleMenuFilterState();
  return (
    <View style={styles.filters}>
      {filters.hasMultipleCompanies && (
        <Pressable
          accessibilityLabel={`Company: ${filters.selectedCompanyLabel}`}
          accessibilityRole="button"
          hitSlop={1}
          onPress={() => filters.setIsLocationDrawerVisible(true)}
          style={styles.company}
        >
          <Text numberOfLines={1} style={styles.companyName}>
            {filters.selectedCompanyLabel}
          </Text>
          <CaretDownIcon color={colors.secondary.s900} size={14} weight="bold" />
        </Pressable>
      )}
      <ScrollView
        contentContainerStyle={styles.locations}
        horizontal
        // Another company's row starts unscrolled, at the location that is selected.
        key={filters.selectedCompanyLabel}
        showsHorizontalScrollIndicator={false}
      >
        {filters.locationOptions.map(({ label, value }) => (
          <LocationTab
            hasPin
            isSelected={value === filters.selectedLocation}
            key={value}
            locationName={label}
            onClick={() => filters.onLocationChange(value)}
          />
        ))}
      </ScrollView>
      <LocationBottomDrawer
        companies={filters.companyOptions}
        isVisible={filters.isLocationDrawerVisible}
        onClose={() => filters.setIsLocationDrawerVisible(false)}
        onFilterChange={filters.onCompanyChange}
        selectedLabel={filters.selectedCompanyLabel}
      />
    </View>
  );
}

interface LocationBottomDrawerProps {
  companies: PlaceOption[];
  isVisible: boolean;
  onClose: () => void;
  onFilterChange: (companyId: number) => void;
  selectedLabel?: string;
}

function LocationBottomDrawer({
  companies,
  isVisible,
  onClose,
  onFilterChange,
  selectedLabel,
}: LocationBottomDrawerProps) {
  return (
    <BottomDrawer height={240} isVisible={isVisible} onClose={onClose} title="Select Company">
      <ScrollView contentContainerStyle={styles.choices} showsVerticalScrollIndicator={false}>
        {companies.map(({ label, value }) => (
          <Pressable
            accessibilityRole="button"
            key={value}
            {...selectedState(label === selectedLabel)}
            onPress={() => onFilterChange(value)}
            style={styles.choice}
          >
            <Text style={styles.choiceLabel}>{label}</Text>
            {label === selectedLabel && <CheckIcon color={colors.secondary.s900} size={20} />}
          </Pressable>
        ))}
      </ScrollView>
    </BottomDrawer>
  );
}

const styles = StyleSheet.create({
  filters: { paddingVertical: 6 },
  company: {
    alignItems: 'center',
    borderColor: colors.secondary.s300,
    borderRadius: 21,
    borderWidth: 1,
    columnGap: 8,
    flexDirection: 'row',
    height: 42,
    marginHorizontal: 16,
    marginVertical: 6,
    paddingHorizontal: 16,
  },
  companyName: { ...textStyles.heading, flex: 1 },
  locations: { alignItems: 'center', columnGap: 10, paddingHorizontal: 16, paddingVertical: 6 },
  choices: { paddingBottom: 16, paddingHorizontal: 16 },
  choice: {
    alignItems: 'center',
    borderBottomColor: colors.secondary.s200,
    borderBottomWidth: 1,
    flexDirection: 'row',
    minHeight: 53,
  },
  choiceLabel: { ...textStyles.lead, flex: 1, paddingVertical: 12 },
});
