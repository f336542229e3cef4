import { getDeviceId } from '@/platform/device';
import { endMessages, getPushToken } from '@/platform/push';
import { generateParamForRegisteringDevice, unregisterDevice } from './deviceRegistration';

jest.mock('@/platform/device', () => ({ getDeviceId: jest.fn(async () => 'device-1') }));
jest.mock('@/platform/push', () => ({
  endMessages: jest.fn(),
  getPushToken: jest.fn(async () => 'token-1'),
}));

const register = () => generateParamForRegisteringDevice({ email: 'ada@example.com' });

it('describes the device, unless it gets no push messages', async () => {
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

it('a device registers only after the push token of the last user is deleted, and tries again after a failure', async () => {
  jest.mocked(endMessages).mockRejectedValue(new Error('offline'));
  unregisterDevice();
  expect(await register()).toBeNull();
  expect(getPushToken).not.toHaveBeenCalled();

  let finish = () => {};
  jest.mocked(endMessages).mockClear();
  jest.mocked(endMessages).mockReturnValue(new Promise((resolve) => (finish = resolve)));
  const registrations = Promise.all([register(), register()]);
  await new Promise(setImmediate);
  expect(getPushToken).not.toHaveBeenCalled();
  finish();
  expect(await registrations).toMatchObject([{ device: {} }, { device: {} }]);
  await register();
  expect(endMessages).toHaveBeenCalledTimes(1);
});
