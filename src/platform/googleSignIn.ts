import { GoogleSignin } from '@react-native-google-signin/google-signin';

export interface GoogleAccount {
  idToken: string;
  email: string;
  name: string;
}

export interface GoogleSignInSettings {
  webClientId: string;
  /** Apple's devices sign in as a client of their own. */
  iosClientId: string;
  scopes: string[];
}

export function configureGoogleSignIn(settings: GoogleSignInSettings): void {
  GoogleSignin.configure({ ...settings, offlineAccess: true });
}

/** Always offers the choice of accounts. Null when the person closed it. Any other failure is raised. */
export async function googleSignIn(): Promise<GoogleAccount | null> {
  // Without this the account of the last time would be taken without asking.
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
