import type { DimensionValue, Insets } from 'react-native';

/** The minimum size of a comfortable touch target. */
const TOUCH_AREA = 44;

/** The height of a button that doesn't set one. */
export const LINE_HEIGHT = 20;

const missing = (size: DimensionValue | undefined): number =>
  typeof size === 'number' ? Math.max(0, (TOUCH_AREA - size) / 2) : 0;

/** The `hitSlop` that a control of this size needs. */
export function growTouchArea(width: DimensionValue | undefined, height: DimensionValue | undefined): Insets {
  const [x, y] = [missing(width), missing(height)];
  return { top: y, bottom: y, left: x, right: x };
}
