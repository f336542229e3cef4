import type { AssignedLocation } from '@/dashboard/state/records';

/** A company or a location that an administrator can choose. */
export interface PlaceOption {
  label: string;
  value: number;
}

/** Each company once, in the order of its first location. */
export const toCompanyOptions = (locations: readonly AssignedLocation[]): PlaceOption[] =>
  locations
    .filter(({ companyId }, index) => locations.findIndex((other) => other.companyId === companyId) === index)
    .map(({ companyId, companyName }) => ({ label: companyName, value: companyId }));

export const toLocationOption = ({ locationId, locationName }: AssignedLocation): PlaceOption => ({
  label: locationName,
  value: locationId,
});
