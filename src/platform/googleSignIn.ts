import { GoogleSignin } from '@react-native-google-signin/google-signin';

export interface GoogleAccount {
  idToken: string;
  email: string;
  name: string;
}

export interface GoogleSignInSettings {
  webClientId: string;
  /** iOS uses a client id of its own. */
  iosClientId: string;
  scopes: string[];
}

export function configureGoogleSignIn(settings: GoogleSignInSettings): void {
  GoogleSignin.configure({ ...settings, offlineAccess: true });
}

/** Always shows the account chooser. Null when the user closed it. Other failures are thrown. */
export async function googleSignIn(): Promise<GoogleAccount | null> {
  // Without this, the last account would be used without asking.
  if (GoogleSignin.hasPreviousSignIn()) await GoogleSignin.signOut();
  await GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true });
  const answer = await GoogleSignin.signIn();
  if (answer.type === 'cancelled') return null;
  const { idToken, user } = answer.data;
  if (!idToken) throw new Error('Google gave no identity token');
  return { idToken, email: user.email, name: user.name ?? '' };
}

export async function googleSignOut(): Promise<void> {
  await GoogleSignin.signOut();
}
