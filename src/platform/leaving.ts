import { AppState } from 'react-native';

/**
 * Calls `listener` when the application leaves the foreground. iOS is "inactive" on the way to the background, and may
 * end there. Returns the function that stops it.
 */
export function onLeave(listener: () => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state !== 'active') listener();
  });
  return () => subscription.remove();
}
