import { Dimensions, type ScaledSize } from 'react-native';

export const getApplicationWindow = (): ScaledSize => Dimensions.get('window');

/**
 * The window's origin in the coordinates of `measureInWindow`, which isn't the corner when the application is in a
 * frame.
 */
export const getApplicationOrigin = (): { x: number; y: number } => ({ x: 0, y: 0 });
