import { TurboModuleRegistry } from 'react-native';

// On iOS expo-notifications only knows Apple's own token. Firebase's kit takes over the system's notification delegate,
// but passes every message on, so showing and tapping them stays with `push.ts`.
export async function getFirebaseToken(): Promise<string> {
  // Only a build that names the project's file links the kit, and its import crashes without it.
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
  // The kit can't delete on a phone that has never had a token.
  await getFirebaseToken();
  const { deleteToken, getMessaging } = await import('@react-native-firebase/messaging');
  await deleteToken(getMessaging());
}
