/*
 * Signs in through a separate chooser window that posts the account back as a message. The promise
 * settles through `finish`, either with that account or with null once the window is found closed.
 */
import type { GoogleAccount, GoogleSignInSettings } from './googleSignIn';

// The local backend imitates Google's account chooser. Production has no browser version, so Google sign-in isn't
// available there.
const CHOOSER = process.env.EXPO_PUBLIC_GOOGLE_CHOOSER || 'http://localhost:4001/dev/google';

export function configureGoogleSignIn(_settings: GoogleSignInSettings): void {}

function isAccount(data: unknown): data is GoogleAccount & { source: 'orvane-google' } {
  return typeof data === 'object' && data !== null && 'source' in data && data.source === 'orvane-google';
}

/** Null when the user closed the account chooser. */
export function googleSignIn(): Promise<GoogleAccount | null> {
  // Opened directly within the call, since browsers tend to block windows that don't follow a
  // click.
  const chooser = window.open(CHOOSER, 'google', 'width=420,height=640');
  if (!chooser) return Promise.reject(new Error('The browser kept the account chooser from opening'));
  return new Promise((resolve) => {
    // Both outcomes end here, so neither the listener nor the timer outlives the attempt.
    const finish = (account: GoogleAccount | null) => {
      window.removeEventListener('message', onMessage);
      clearInterval(watch);
      chooser.close();
      resolve(account);
    };
    const onMessage = (event: MessageEvent<unknown>) => {
      // Other windows and scripts can post messages too; those are ignored and the wait goes on.
      if (event.origin !== new URL(CHOOSER).origin || !isAccount(event.data)) return;
      const { idToken, email, name } = event.data;
      finish({ idToken, email, name });
    };
    // Closing the window posts no message, so its state is polled.
    const watch = setInterval(() => {
      if (chooser.closed) finish(null);
    }, 300);
    window.addEventListener('message', onMessage);
  });
}

export async function googleSignOut(): Promise<void> {}
