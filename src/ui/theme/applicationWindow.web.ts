import { Dimensions, type ScaledSize } from 'react-native';

/** In a browser window that is wider than a phone, the application is shown in a frame of the design's size. */
export const PHONE_FRAME = { width: 375, height: 812, widestPhone: 500 };

// React Native returns the same object for the window's size everywhere. Changing it here, before anything reads it,
// gives every view and library the frame's size.
function fitIntoFrame(window: ScaledSize): ScaledSize {
  if (window.width > PHONE_FRAME.widestPhone) {
    window.width = PHONE_FRAME.width;
    window.height = Math.min(window.height, PHONE_FRAME.height);
  }
  return window;
}

export const getApplicationWindow = (): ScaledSize => fitIntoFrame(Dimensions.get('window'));

export const getApplicationOrigin = (): { x: number; y: number } => document.body.getBoundingClientRect();

getApplicationWindow();
Dimensions.addEventListener('change', ({ window }) => fitIntoFrame(window));
