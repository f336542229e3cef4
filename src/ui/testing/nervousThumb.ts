import { isMisdirected } from '../doubleTaps';

let now = 0;

/** Simulates a thumb that taps the same place four times a second, with the touch guard of the app's root view. */
export function nervousThumb(): (press: () => void) => void {
  now += 10_000;
  return (press) => {
    now += 250;
    if (!isMisdirected({ pageX: 0, pageY: 0, timestamp: now })) press();
  };
}
