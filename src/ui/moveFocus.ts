import { AccessibilityInfo, type View } from 'react-native';

/** Takes a screen reader to this view. Does nothing while none is on. */
export const moveFocusTo = (view: View): void => AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
