import {
  createContext,
  type Dispatch,
  type ReactNode,
  type SetStateAction,
  use,
  useEffect,
  useRef,
  useState,
} from 'react';
import type { View } from 'react-native';

import { PageScrollContext } from '@/dashboard/common/pageScroll';
import { getApplicationOrigin } from '@/ui/theme/applicationWindow';
import { isIos } from '@/ui/theme/sizing';

/** The day whose header the sticky bar repeats, "YYYY-MM-DD". */
export const PinnedDayContext = createContext<string | null>(null);
const SetPinnedDayContext = createContext<Dispatch<SetStateAction<string | null>>>(() => undefined);

/** Holds the day apart from the page, so that a change redraws only the bar. */
export function PinnedDayProvider({ children }: { children: ReactNode }) {
  const [day, setDay] = useState<string | null>(null);
  return (
    <SetPinnedDayContext value={setDay}>
      <PinnedDayContext value={day}>{children}</PinnedDayContext>
    </SetPinnedDayContext>
  );
}

/** Counted from the window's top edge, which on an iPhone lies further above the page. */
const PINNING = isIos() ? { begins: 120, ends: 200 } : { begins: 80, ends: 170 };

/**
 * Pins an open day from when its header slides under the bar until little of it is left. Returns the ref of its view.
 */
export function usePinning(day: string, isExpanded: boolean) {
  const ref = useRef<View>(null);
  const setDay = use(SetPinnedDayContext);
  const { subscribe } = use(PageScrollContext);
  useEffect(() => {
    if (!isExpanded) return undefined;
    let isPinned = false;
    let isWatched = true;
    const pin = (shouldBePinned: boolean) => {
      if (shouldBePinned === isPinned) return;
      isPinned = shouldBePinned;
      setDay((last) => (shouldBePinned ? day : last === day ? null : last));
    };
    const measure = () =>
      ref.current?.measureInWindow((_x, y, _width, height) => {
        const top = y - getApplicationOrigin().y;
        pin(isWatched && top < PINNING.begins && top + height > PINNING.ends);
      });
    measure();
    const unsubscribe = subscribe(measure);
    return () => {
      isWatched = false;
      unsubscribe();
      pin(false);
    };
  }, [day, isExpanded, setDay, subscribe]);
  return ref;
}
