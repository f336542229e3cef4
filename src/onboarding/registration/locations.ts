import type { RegistrationLocation } from '@/signin/onboardingApi';

/** An office as the drop-down lists it. */
export type LabelledLocation = RegistrationLocation & { label: string };

export const labelLocations = (locations: RegistrationLocation[]): LabelledLocation[] =>
  locations.map((location) => ({ ...location, label: location.name }));
