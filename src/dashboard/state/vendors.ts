import type { Vendor } from './records';

/** A partner as the backend names it. A menu can still be without one. */
export type VendorAnswer = (Partial<Omit<Vendor, 'name'>> & { name?: string | null }) | null;

/** Without a name there is no partner to choose or to like, but the menu shows all the same. */
export const formatVendor = (vendor: VendorAnswer | undefined): Vendor => ({
  ...vendor,
  id: vendor?.id ?? 0,
  name: vendor?.name ?? '',
});
