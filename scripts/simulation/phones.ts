/** All sizes are in the units that the app uses. */
export interface Phone {
  os: 'android' | 'ios';
  width: number;
  height: number;
  /** Pixels in a unit. */
  scale: number;
  insets: { top: number; bottom: number; left: number; right: number };
}

/** A narrow and a wide phone. What fits on both also fits on those between them. */
export const PHONES: Phone[] = [
  { os: 'android', width: 360, height: 740, scale: 3, insets: { top: 24, bottom: 24, left: 0, right: 0 } },
  { os: 'ios', width: 430, height: 932, scale: 3, insets: { top: 59, bottom: 34, left: 0, right: 0 } },
];
