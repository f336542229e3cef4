import { generateParamForRegisteringDevice } from '@/core/session/deviceRegistration';
import { registerDeviceForNotification } from './onboardingApi';

/** Registers this device for the user's push messages, if it can get any. */
export async function registerDevice(email: string): Promise<void> {
  const device = await generateParamForRegisteringDevice({ email });
  if (device) await registerDeviceForNotification(device);
}
