import { AppState } from 'react-native';

/**
 * Calls `listener` whenever the application returns from the background, with the instant at which it left. In a
 * browser that is a hidden tab. Returns the function that stops it.
 */
export function onReturn(listener: (leftAt: number) => void): () => void {
  let leftAt = AppState.currentState === 'background' ? Date.now() : null;
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'background') leftAt ??= Date.now();
    if (state !== 'active' || leftAt === null) return;
    listener(leftAt);
    leftAt = null;
  });
  return () => subscription.remove();
}
