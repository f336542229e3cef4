import { getDeviceId } from '@/platform/device';
import { getPushToken } from '@/platform/push';
import { generateParamForRegisteringDevice } from './deviceRegistration';

jest.mock('@/platform/device', () => ({ getDeviceId: jest.fn(async () => 'device-1') }));
jest.mock('@/platform/push', () => ({ getPushToken: jest.fn(async () => 'token-1') }));

it('describes the device, unless it gets no push messages', async () => {
  const register = () => generateParamForRegisteringDevice({ email: 'ada@example.com' });
  expect(await register()).toEqual({
    mobile_number: '',
    name: '',
    email: 'ada@example.com',
    device: { device_key: 'device-1', firebase_key: 'token-1', application_key: 'dashboard' },
  });

  jest.mocked(getPushToken).mockRejectedValueOnce(new Error('declined'));
  expect(await register()).toBeNull();

  jest.mocked(getDeviceId).mockRejectedValueOnce(new Error('no identifier'));
  await expect(register()).rejects.toThrow('no identifier');
});
