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
