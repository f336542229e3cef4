import { useEffect } from 'react';
import type { ViewProps } from 'react-native';

import { isMisdirected } from './doubleTaps';

const NO_PROPS: ViewProps = {};

function guardClicks(): () => void {
  let droppedFrom = Infinity;
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  const judge = ({ pageX, pageY, pointerType, timeStamp }: PointerEvent) => {
    // Browsers count a mouse's clicks. The first is meant, however soon it comes: a mouse aims.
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

/** In a browser the click presses, and overlays lie beside the outermost view. */
export function useTouchGuard(): ViewProps {
  useEffect(guardClicks, []);
  return NO_PROPS;
}
