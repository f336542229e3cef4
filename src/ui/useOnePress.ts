import { useRef } from 'react';

export const DOUBLE_TAP_MS = 300;

/** For moves that put other buttons under the finger: drops the second tap of a double tap. */
export function useOnePress() {
  const isResting = useRef(false);
  return (move: () => void) => {
    if (isResting.current) return;
    isResting.current = true;
    setTimeout(() => (isResting.current = false), DOUBLE_TAP_MS);
    move();
  };
}
