import { Dimensions, type ScaledSize } from 'react-native';

/** The size of the window in which the application stands. */
export const getApplicationWindow = (): ScaledSize => Dimensions.get('window');

/** Where that window begins for `measureInWindow`: not at the corner when the application stands in a frame. */
export const getApplicationOrigin = (): { x: number; y: number } => ({ x: 0, y: 0 });
