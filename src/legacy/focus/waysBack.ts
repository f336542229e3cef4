import type { NavigationAction } from '@react-navigation/core';

/**
 * The header's button, the hardware button, the swipe and the browser's back button. The drawer and links don't count.
 */
export const isWayBack = ({ type }: NavigationAction): boolean => ['GO_BACK', 'POP', 'RESET'].includes(type);
