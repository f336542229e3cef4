import { CONTACT_US_URL } from '@/core/config';
import { openAddress } from '@/platform/links';

/** Begins a mail to the operator. Nothing happens on a phone without a mail application. */
export function openNativeMailApp(): void {
  // iOS 16 refuses an address with a blank.
  openAddress(CONTACT_US_URL.replace(' ', '')).catch(() => undefined);
}
