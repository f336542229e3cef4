import { TurboModuleRegistry } from 'react-native';

// On iOS, expo-notifications only knows Apple's own token, not Firebase's. Firebase's library intercepts all messages
// but passes them on, so `push.ts` still shows them and handles taps.
export async function getFirebaseToken(): Promise<string> {
  // Only builds with Firebase's files contain its library. In others, the import below would crash.
  if (!TurboModuleRegistry.get('NativeRNFBTurboMessaging'))
    throw new Error('This build gets no push messages');
  const kit = await import('@react-native-firebase/messaging');
  const messaging = kit.getMessaging();
  if (!kit.isDeviceRegisteredForRemoteMessages(messaging))
    await kit.registerDeviceForRemoteMessages(messaging);
  return kit.getToken(messaging);
}

/** Rejects without a network, and then messages still come. */
export async function deleteFirebaseToken(): Promise<void> {
  // Without a token, Firebase's library fails to delete it. So get one first.
  await getFirebaseToken();
  const { deleteToken, getMessaging } = await import('@react-native-firebase/messaging');
  await deleteToken(getMessaging());
}
