import { isMisdirected } from '../doubleTaps';

let now = 0;

/** A thumb that taps one place four times a second. The application's outermost view asks the same of each touch. */
export function nervousThumb(): (press: () => void) => void {
  now += 10_000;
  return (press) => {
    now += 250;
    if (!isMisdirected({ pageX: 0, pageY: 0, timestamp: now })) press();
  };
}
