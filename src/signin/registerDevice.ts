import { generateParamForRegisteringDevice } from '../core/deviceRegistration';
import { registerDeviceForNotification } from './onboardingApi';

/** Has this person's push messages sent to this device, if it gets any. */
export async function registerDevice(email: string): Promise<void> {
  const device = await generateParamForRegisteringDevice({ email });
  if (device) await registerDeviceForNotification(device);
}
