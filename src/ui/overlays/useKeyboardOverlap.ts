import { useEffect, useState } from 'react';
import { Keyboard, type KeyboardEvent } from 'react-native';

import { isIos } from '../theme/sizing';

/** How much of a layer of this height, starting at the top of the screen, is covered by the keyboard. */
export function useKeyboardOverlap(height: number): number {
  const [keyboardTop, setKeyboardTop] = useState<number>();

  useEffect(() => {
    const show = (event: KeyboardEvent) => {
      Keyboard.scheduleLayoutAnimation(event);
      setKeyboardTop(event.endCoordinates.screenY);
    };
    const hide = (event: KeyboardEvent) => {
      Keyboard.scheduleLayoutAnimation(event);
      setKeyboardTop(undefined);
    };
    // Only iOS reports the keyboard before it moves.
    const subscriptions = isIos()
      ? [Keyboard.addListener('keyboardWillShow', show), Keyboard.addListener('keyboardWillHide', hide)]
      : [Keyboard.addListener('keyboardDidShow', show), Keyboard.addListener('keyboardDidHide', hide)];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, []);

  return keyboardTop === undefined ? 0 : Math.max(0, height - keyboardTop);
}
