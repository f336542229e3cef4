import type { DimensionValue, Insets } from 'react-native';

/** The least width and height that a finger hits without aiming. */
const TOUCH_AREA = 44;

const missing = (size: DimensionValue | undefined): number =>
  typeof size === 'number' ? Math.max(0, (TOUCH_AREA - size) / 2) : 0;

/** The extra touch area that a control drawn at this size needs around it. */
export function growTouchArea(width: DimensionValue | undefined, height: DimensionValue | undefined): Insets {
  const [x, y] = [missing(width), missing(height)];
  return { top: y, bottom: y, left: x, right: x };
}
