import type { NavigationAction } from '@react-navigation/core';

/** The header's button, the hardware key, the swipe and the browser's back button; not the drawer or a link. */
export const isWayBack = ({ type }: NavigationAction): boolean => ['GO_BACK', 'POP', 'RESET'].includes(type);
