import { Dimensions, PixelRatio, Platform } from 'react-native';

import { getApplicationWindow } from './applicationWindow';
import { fontSizes } from './theme';

// Read once, so that proportions stay the same when the window changes.
const { width: windowWidth, height: windowHeight } = getApplicationWindow();

const DESIGN_WIDTH = 375;
const DESIGN_HEIGHT = 812;
/** On wider screens, nothing grows further: a tablet shows more content instead of larger letters. */
const WIDEST_SCALED = 500;

export const isIos = (): boolean => Platform.OS === 'ios';

const scale = (size: number, ratio: number): number => {
  const snapped = Math.round(PixelRatio.roundToNearestPixel(size * ratio));
  return Platform.OS === 'android' ? snapped - 1 : snapped;
};

/** A horizontal size of the 375 wide design, scaled to this device. */
export const actuatedNormalize = (size: number): number =>
  scale(size, Math.min(windowWidth, WIDEST_SCALED) / DESIGN_WIDTH);

/** @public */
export const actuatedNormalizeVertical = (size: number): number => scale(size, windowHeight / DESIGN_HEIGHT);

export const getFontSize = (): number => {
  if (windowWidth > 350) return fontSizes.default;
  return windowWidth > 250 ? fontSizes.small : fontSizes.xsmall;
};

export const isNormalScreen = Dimensions.get('screen').width > 350;

/** @public */
export const isTab = (): boolean => windowWidth > 550;
