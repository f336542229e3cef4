import { config } from '@/core/config';
import { ask, build_query, build_url, get, post, readBody } from '@/core/http/http';
import type { DeviceRegistration } from '@/core/session/deviceRegistration';
import { snakeToCamel } from '@/core/values/keyCase';
import { createRefusal } from './refusal';
import { generateParams } from './signInApi';

/** An office that a new user may choose, spelled as the backend does. */
export interface RegistrationLocation {
  id: number;
  name: string;
  company_id: number;
}

export interface RegistrationCompany {
  useRestrictedView?: boolean;
}

interface NewUser {
  name: string;
  email: string;
  password: string;
  locationId: number;
  useRestrictedView?: boolean;
  company_pk: number;
}

/**
 * For requests without a session: unlike `readAnswer`, this never signs anybody out. The error has the backend's
 * answer, and its `stack` is the status, as in a `ResponseError`.
 */
async function readAnswerWithoutSession<Answer>(response: Response): Promise<Answer> {
  if (response.ok) return readBody<Answer>(response);
  const answer = await readBody(response).catch(() => undefined);
  throw Object.assign(createRefusal(answer), { stack: String(response.status) });
}

export async function inviteUserApiCall(invitation: {
  email: string;
  registration_code: string;
}): Promise<unknown> {
  const response = await ask(build_url('/cateringsurvey/invite_user_survey'), invitation);
  return (await readAnswerWithoutSession<{ data?: unknown }>(response)).data;
}

export async function getLocationFromGoogleToken(account: {
  google_client_id: string;
  google_id_token: string;
  registration_code: string;
}): Promise<RegistrationLocation[]> {
  return readAnswerWithoutSession(
    await ask(build_url('/cateringsurvey/addresses_from_registration_code'), account),
  );
}

/** The offices of the company whose key stands in a registration link. */
export async function getLocations(key: string): Promise<RegistrationLocation[]> {
  return readAnswerWithoutSession(
    await get(build_url(`/cateringsurvey/company_locations/${build_query({ mg: key })}`)),
  );
}

/** Found by the key of a registration link or by a typed code. The code takes precedence. */
export async function getCompanyInfo({
  mg,
  rc,
}: {
  mg?: string;
  rc?: string;
}): Promise<RegistrationCompany[]> {
  const query = build_query(rc ? { rc } : { mg: mg || undefined });
  return snakeToCamel(
    await readAnswerWithoutSession(await get(build_url(`/cateringsurvey/api/company/${query}`))),
  );
}

export async function registerUserApiCall({
  name,
  email,
  password,
  locationId,
  useRestrictedView,
  company_pk,
}: NewUser): Promise<void> {
  const user = { email, password, name, roles: ['user', 'catering_customer'] };
  const response = await post(build_url('/users'), {
    meta: {
      company_address: locationId,
      company: company_pk,
      registration_source: 'catering_survey',
      catering_survey_url: `${config.hostUrlBase}/catering_survey`,
      use_restricted_view: useRestrictedView,
    },
    ...generateParams('User', user),
  });
  // A successful status means that the account exists, even if the body gets lost.
  if (!response.ok) throw createRefusal(await readBody(response));
}

/** Null when the backend refuses: the user just doesn't get push messages. */
export async function registerDeviceForNotification(device: DeviceRegistration): Promise<unknown> {
  const response = await ask(build_url('/api/v4/notification/user_registration'), device);
  return response.ok ? readBody(response) : null;
}
