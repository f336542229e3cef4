import { getDeviceId } from '@/platform/device';
import { getPushToken } from '@/platform/push';

/** Registers the device for the user's push messages. */
export interface DeviceRegistration {
  mobile_number: string;
  name: string;
  email: string;
  device: { device_key: string; firebase_key: string; application_key: string };
}

/** Null when the device gets no push messages, for instance because the user declined them. */
export async function generateParamForRegisteringDevice({
  email,
}: {
  email: string;
}): Promise<DeviceRegistration | null> {
  const deviceId = await getDeviceId();
  try {
    const pushToken = await getPushToken();
    return {
      mobile_number: '',
      name: '',
      email,
      device: { device_key: deviceId, firebase_key: pushToken, application_key: 'dashboard' },
    };
  } catch {
    return null;
  }
}
