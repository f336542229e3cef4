import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { useLocationMealServicesState } from '@/dashboard/common/useDailyViewState';
import type { AssignedLocation } from '@/dashboard/state/records';
import { keepTogether } from '@/ui/keepTogether';
import { Accordion } from '@/ui/surfaces/Accordion';
import { Text } from '@/ui/Text';
import { colors, textStyles } from '@/ui/theme/theme';
import { MealServices } from './MealServices';
import { useItemsInViewport } from './useItemsInViewport';

interface LocationAccordionProps {
  isExpanded: boolean;
  location: AssignedLocation;
  onExpand: () => void;
  visibleByDefault: boolean;
}

/**
 * The meal services of one location. While it is far from the screen it keeps its height, so that the page doesn't
 * jump.
 */
export function LocationAccordion({
  isExpanded,
  location,
  onExpand,
  visibleByDefault,
}: LocationAccordionProps) {
  const { isVisibleOnScreen, onLayout, previousHeight, ref } = useItemsInViewport({
    startsVisible: visibleByDefault,
  });
  return (
    <View onLayout={onLayout} ref={ref} style={!isVisibleOnScreen && { height: previousHeight }}>
      <Accordion
        expandedIconContainerStyle={styles.chevron}
        headerContent={<LocationAccordionHeader locationName={location.locationNameToDisplay} />}
        isExpanded={isExpanded}
        onExpand={onExpand}
        useExpandedFlex={false}
      >
        <LocationMealServices isVisibleOnScreen={isVisibleOnScreen} locationId={location.locationId} />
      </Accordion>
    </View>
  );
}

const LocationAccordionHeader = memo(function LocationAccordionHeader({
  locationName,
}: {
  locationName: string;
}) {
  return (
    <View style={styles.header}>
      <MapPinIcon color={colors.secondary.s900} size={20} />
      <Text style={styles.name}>{keepTogether(locationName)}</Text>
    </View>
  );
});

interface LocationMealServicesProps {
  isVisibleOnScreen: boolean;
  locationId: number;
}

function LocationMealServices({ locationId, ...place }: LocationMealServicesProps) {
  return <MealServices {...useLocationMealServicesState(locationId)} {...place} />;
}

const styles = StyleSheet.create({
  header: {
    alignItems: 'center',
    columnGap: 8,
    flex: 1,
    flexDirection: 'row',
    minHeight: 50,
    paddingLeft: 16,
  },
  name: { ...textStyles.subtitle, flex: 1 },
  chevron: { paddingHorizontal: 16 },
});
