import { getDeviceId } from '@/platform/device';
import { endMessages, getPushToken } from '@/platform/push';
import { getHasOldPushToken, setHasOldPushToken } from './storage';

/** The data that registers the device for the user's push messages. */
export interface DeviceRegistration {
  mobile_number: string;
  name: string;
  email: string;
  device: { device_key: string; firebase_key: string; application_key: string };
}

let ending: Promise<void> | null = null;

function deleteOldToken(): Promise<void> {
  ending ??= endMessages()
    .then(() => setHasOldPushToken(false))
    .finally(() => {
      ending = null;
    });
  return ending;
}

/** Stops this user's push messages on the device. Only the next registration waits until that is done. */
export function unregisterDevice(): void {
  void setHasOldPushToken(true);
  deleteOldToken().catch(() => undefined);
}

/** Null when the device gets no push messages, for instance because the user declined them. */
export async function generateParamForRegisteringDevice({
  email,
}: {
  email: string;
}): Promise<DeviceRegistration | null> {
  const deviceId = await getDeviceId();
  try {
    // The last sign-out couldn't delete the old token if there was no network.
    if (await getHasOldPushToken()) await deleteOldToken();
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
