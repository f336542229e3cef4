import { type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { OverlayNoticeContext, useIsPageCovered } from '@/ui/overlays/overlayNotice';
import { useTimeInSight } from '@/ui/overlays/useTimeInSight';
import { ErrorToast } from './ErrorToast';

const SHOWN_MS = 10_000;
/** The buttons that lead back stay free. */
const HEADER_HEIGHT = 60;

interface PassingNoticeProps {
  children: ReactNode;
  /** A new one shows the message anew, null none. */
  id: number | null;
  message: string;
  onEnd: () => void;
}

/** Says something on every page, and above every drawer and dialog inside it, until it has been read. */
export function PassingNotice({ children, id, message, onEnd }: PassingNoticeProps) {
  const outerNotice = use(OverlayNoticeContext);
  // Both would lie in the same place.
  const isShown = id !== null && !outerNotice;
  useTimeInSight(isShown, SHOWN_MS, onEnd, id);
  const notice = isShown && (
    // A new key, so that screen readers announce each one.
    <ErrorToast containerStyle={styles.notice} errorMessage={message} key={id} onClick={onEnd} />
  );
  return (
    <OverlayNoticeContext value={outerNotice || notice}>
      {children}
      <NoticeOnPage>{notice}</NoticeOnPage>
    </OverlayNoticeContext>
  );
}

function NoticeOnPage({ children }: { children: ReactNode }) {
  const { top } = useSafeAreaInsets();
  return !useIsPageCovered() && children ? (
    <View style={[styles.place, { top: top + HEADER_HEIGHT }]}>{children}</View>
  ) : null;
}

const styles = StyleSheet.create({
  place: { left: 0, pointerEvents: 'box-none', position: 'absolute', right: 0 },
  notice: { marginHorizontal: 16 },
});
