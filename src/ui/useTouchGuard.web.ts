import { useEffect } from 'react';
import type { ViewProps } from 'react-native';

import { isMisdirected } from './doubleTaps';

const NO_PROPS: ViewProps = {};

function guardClicks(): () => void {
  let droppedFrom = Infinity;
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  const judge = ({ pageX, pageY, pointerType, timeStamp }: PointerEvent) => {
    // With a mouse, only the second click of a double click is dropped, since the user aims each single one.
    const count = pointerType === 'mouse' ? 2 : 1;
    droppedFrom = isMisdirected({ pageX, pageY, timestamp: timeStamp }) ? count : Infinity;
  };
  const drop = (event: MouseEvent) => {
    // A key's or a screen reader's click counts as 0.
    if (event.detail < droppedFrom) return;
    event.preventDefault();
    event.stopPropagation();
  };
  window.addEventListener('pointerdown', judge, options);
  window.addEventListener('click', drop, options);
  return () => listening.abort();
}

/**
 * In a browser, buttons react to clicks, and overlays are outside of the outermost view. So this watches the whole
 * page.
 */
export function useTouchGuard(): ViewProps {
  useEffect(guardClicks, []);
  return NO_PROPS;
}
