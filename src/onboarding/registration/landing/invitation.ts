import { isRefusal, statusOf } from '@/core/http/http';
import { validateEmail } from '@/core/values/validators';
import { getCompanyInfo, getLocations } from '@/signin/onboardingApi';
import { getLoginMethod, type LoginMethodInfo } from '@/signin/signInApi';
import { type LabelledLocation, labelLocations } from '../locations';

/** A quoted name is valid in an address, but could be any sentence. */
const PLAIN_ADDRESS = /^[^\s"]{1,254}$/;

/** The address in an invitation link, which is UTF-8 in Base64. Null when the link is damaged. */
export function decodeEmailHelper(encodedEmail: string): string | null {
  try {
    const escapes = Array.from(
      atob(encodedEmail),
      (byte) => `%${byte.charCodeAt(0).toString(16).padStart(2, '0')}`,
    );
    const text = decodeURIComponent(escapes.join(''));
    // Anybody can write such a link, so check the address before the app shows and registers it.
    return PLAIN_ADDRESS.test(text) && validateEmail(text).valid ? text : null;
  } catch {
    return null;
  }
}

export interface Invitation {
  locations: LabelledLocation[];
  isRestrictedView?: boolean;
  /** Empty if it is unknown. The user then registers with a password. */
  loginMethod: LoginMethodInfo;
}

/**
 * A refusal means that there is no such record. Any other failure must be thrown, or the user would get the wrong kind
 * of account.
 */
function expectRefusal(failure: unknown): undefined {
  if (!isRefusal(statusOf(failure))) throw failure;
}

/** What account creation must know about the invitee and their company. */
export async function loadInvitation(companyKey: string, email: string): Promise<Invitation> {
  const locations = labelLocations(await getLocations(companyKey));
  // Nobody can register without an office. A damaged key finds none either.
  if (locations.length === 0) throw new Error('No offices for this invitation');
  const companies = await getCompanyInfo({ mg: companyKey }).catch(expectRefusal);
  const loginMethod = await getLoginMethod({ email }).catch(expectRefusal);
  return { isRestrictedView: companies?.[0]?.useRestrictedView, locations, loginMethod: loginMethod ?? {} };
}
