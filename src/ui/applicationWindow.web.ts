import { Dimensions, type ScaledSize } from 'react-native';

/** In a browser window wider than any phone, the application stands in a frame of the design's size. */
export const PHONE_FRAME = { width: 375, height: 812, widestPhone: 500 };

// The toolkit hands everybody one and the same record of the window's size. Fitted here, before anybody else
// reads it, it is the frame's size for every view and library.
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
