import { useUserLocationsState } from '@/dashboard/common/useUserLocationsState';
import { chooseOffice } from '@/dashboard/data/orders/invoicesOperations';
import { type HeaderLocation, selectHeader } from '@/dashboard/state/user/headerSlice';
import { useV3Dispatch, useV3Selector } from '@/dashboard/state/v3State';

export function useCompanyLocationSelectorState() {
  const dispatch = useV3Dispatch();
  const { locationsUserIsAdminOn } = useUserLocationsState();
  const { isLoading, selectedLocation } = useV3Selector(selectHeader);
  return {
    isSwitching: isLoading,
    locations: locationsUserIsAdminOn.map(
      ({ companyId, companyPersonId, locationId, locationNameToDisplay }): HeaderLocation => ({
        companyId,
        companyPersonId,
        label: locationNameToDisplay,
        locationId,
        value: locationId,
      }),
    ),
    selectedLocation,
    handleLocationChange: (location: HeaderLocation) => void dispatch(chooseOffice(location)),
  };
}
