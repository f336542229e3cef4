import { AccessibilityInfo, type View } from 'react-native';

/** Moves a screen reader's focus to this view. Does nothing if no screen reader is on. */
export const moveFocusTo = (view: View): void => AccessibilityInfo.sendAccessibilityEvent(view, 'focus');
