import { useUserLocationsState } from '@/dashboard/common/useUserLocationsState';
import { chooseOffice } from '@/dashboard/data/orders/invoicesOperations';
import { type HeaderLocation, selectHeader } from '@/dashboard/state/user/headerSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';

export function useCompanyLocationSelectorState() {
  const dispatch = useV3Dispatch();
  const { hasMultipleCompanies, locationsUserIsAdminOn } = useUserLocationsState();
  const { isLoading, selectedLocation } = useV3Selector(selectHeader);
  const selected = locationsUserIsAdminOn.find(
    ({ locationId }) => locationId === selectedLocation?.locationId,
  );
  return {
    isSwitching: isLoading,
    locations: locationsUserIsAdminOn.map(
      ({ companyId, companyName, companyPersonId, locationId, locationName }): HeaderLocation => ({
        companyId,
        companyPersonId,
        // Not `locationNameToDisplay`, which shortens the office's name beside the company's.
        label: hasMultipleCompanies ? `${companyName} - ${locationName}` : locationName,
        locationId,
        value: locationId,
      }),
    ),
    /** Without the company's name, which wouldn't fit on the button. */
    selectedName: selected?.locationName,
    handleLocationChange: (location: HeaderLocation) => void dispatch(chooseOffice(location)),
  };
}
