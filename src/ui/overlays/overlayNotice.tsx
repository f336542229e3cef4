import { createContext, type ReactNode, use, useId, useLayoutEffect, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

/**
 * A notice that no drawer or dialog may hide, such as the message that saving has failed. Each overlay is a window of
 * its own, so the foremost one shows the notice.
 */
export const OverlayNoticeContext = createContext<ReactNode>(null);

/** The overlays that are open, the foremost last. */
let openOverlays: string[] = [];
const listeners = new Set<() => void>();

function setOpenOverlays(ids: string[]): void {
  openOverlays = ids;
  for (const listener of listeners) listener();
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export const isPageCovered = (): boolean => openOverlays.length > 0;

/** Returns a function that tells whether another overlay has opened since, above what the user sees now. */
export function noteForemostOverlay(): () => boolean {
  const foremost = openOverlays.at(-1);
  return () => isPageCovered() && openOverlays.at(-1) !== foremost;
}

/** True while an overlay draws the notice, so that the page doesn't show it a second time. */
export const useIsPageCovered = (): boolean => useSyncExternalStore(subscribe, isPageCovered);

/** At the top of the screen, so that it covers no sheet's buttons and the keyboard doesn't cover it. */
export function OverlayNotice() {
  const id = useId();
  const notice = use(OverlayNoticeContext);
  const top = use(SafeAreaInsetsContext)?.top ?? 0;
  useLayoutEffect(() => {
    setOpenOverlays([...openOverlays, id]);
    return () => setOpenOverlays(openOverlays.filter((other) => other !== id));
  }, [id]);
  const isForemost = useSyncExternalStore(subscribe, () => openOverlays.at(-1) === id);
  return isForemost && notice ? <View style={[styles.place, { top: top + 12 }]}>{notice}</View> : null;
}

const styles = StyleSheet.create({
  place: { left: 0, pointerEvents: 'box-none', position: 'absolute', right: 0, zIndex: 2 },
});
