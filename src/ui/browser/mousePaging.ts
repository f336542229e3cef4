import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';

/** Lets a mouse swipe through a horizontal paging scroll view. Phones need nothing for it. */
export function useMousePaging(_pager: RefObject<ScrollView | null>): void {}
