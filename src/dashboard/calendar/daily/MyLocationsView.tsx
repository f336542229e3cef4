import { useState } from 'react';

import { useMyLocationsViewState } from '@/dashboard/common/useDailyViewState';
import { GuestOrderingDisabled } from './GuestOrderingDisabled';
import { LocationAccordion } from './LocationAccordion';
import { MenuListWrapper } from './MenuListWrapper';

/** If there are more locations than this, all but the first are drawn only when they come near the screen. */
const FEW_LOCATIONS = 2;

/** The day's meals, grouped by location. */
export function MyLocationsView() {
  const {
    isGuestOrderingDisabledForSelectedLocation,
    locations,
    showGuestOrderingDisabledForAllLocations,
    ...day
  } = useMyLocationsViewState();
  const [collapsedLocations, setCollapsedLocations] = useState<ReadonlySet<number>>(new Set());

  if (isGuestOrderingDisabledForSelectedLocation || showGuestOrderingDisabledForAllLocations) {
    const areMany = showGuestOrderingDisabledForAllLocations && locations.length > 1;
    return <GuestOrderingDisabled places={areMany ? 'these locations' : 'this location'} />;
  }
  const toggle = (locationId: number) =>
    setCollapsedLocations((last) => {
      const next = new Set(last);
      if (!next.delete(locationId)) next.add(locationId);
      return next;
    });
  return (
    <MenuListWrapper {...day}>
      {locations.map((location, index) => (
        <LocationAccordion
          isExpanded={!collapsedLocations.has(location.locationId)}
          key={location.locationId}
          location={location}
          onExpand={() => toggle(location.locationId)}
          visibleByDefault={index === 0 || locations.length <= FEW_LOCATIONS}
        />
      ))}
    </MenuListWrapper>
  );
}
