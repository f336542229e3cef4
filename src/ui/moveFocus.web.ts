import type { View } from 'react-native';

/** A browser's screen reader follows the keyboard's focus. */
export function moveFocusTo(view: View): void {
  const element = view as unknown as HTMLElement;
  element.tabIndex = -1;
  element.focus({ preventScroll: true });
}
