import { logout } from '@/core/session/logout';
import { refusal, serve } from '@/dashboard/state/testing/server';
import {
  getCompanyInfo,
  getLocations,
  inviteUserApiCall,
  registerDeviceForNotification,
  registerUserApiCall,
} from './onboardingApi';

jest.mock('@/core/session/logout', () => ({ logout: jest.fn() }));

test.each([
  ['a key', () => getLocations('a&b=c'), '/company_locations/?mg=a%26b%3Dc'],
  ['a company key', () => getCompanyInfo({ mg: 'k 1' }), '/api/company/?mg=k%201'],
  ['a key and a code', () => getCompanyInfo({ mg: 'k', rc: 'FERN#1' }), '/api/company/?rc=FERN%231'],
  ['neither', () => getCompanyInfo({}), '/api/company/'],
])('%s goes into the address as it was typed', async (_, ask, address) => {
  const sent = serve({});
  await ask().catch(() => undefined);
  expect(sent[0]?.request).toBe(`GET /cateringsurvey${address}`);
});

const user = { name: 'Ada', email: 'ada@fern.example', password: 'secret', locationId: 412, company_pk: 7 };

test('if the company has no restricted view, the account is created without that field', async () => {
  const sent = serve({ 'POST /users': {} });
  await registerUserApiCall(user);
  expect(sent[0]?.body).toEqual({
    meta: {
      company_address: 412,
      company: 7,
      registration_source: 'catering_survey',
      catering_survey_url: expect.stringMatching(/^https?:.+\/catering_survey$/),
    },
    data: {
      type: 'User',
      attributes: {
        email: 'ada@fern.example',
        name: 'Ada',
        password: 'secret',
        roles: ['user', 'catering_customer'],
      },
    },
  });
});

test('an account counts as created even if the answer’s body is cut off', async () => {
  jest.spyOn(globalThis, 'fetch').mockResolvedValueOnce(new Response('{"da', { status: 201 }));
  await expect(registerUserApiCall(user)).resolves.toBeUndefined();
});

test('a refused invitation throws the backend’s message and signs nobody out', async () => {
  serve({ 'POST /cateringsurvey/invite_user_survey': refusal(403, { errors: 'Unknown code' }) });
  const invitation = { email: 'ada@fern.example', registration_code: 'x' };
  await expect(inviteUserApiCall(invitation)).rejects.toMatchObject({ errors: 'Unknown code' });
  expect(logout).not.toHaveBeenCalled();
});

test('a device that the backend refuses is no failure', async () => {
  serve({ 'POST /api/v4/notification/user_registration': refusal(500) });
  const device = { device_key: 'd', firebase_key: 'f', application_key: 'dashboard' };
  expect(await registerDeviceForNotification({ device, email: '', mobile_number: '', name: '' })).toBeNull();
});
