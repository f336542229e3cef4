import { type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { OverlayNoticeContext, useIsPageCovered } from '@/ui/overlays/overlayNotice';
import { useTimeInSight } from '@/ui/overlays/useTimeInSight';
import { ErrorToast } from './ErrorToast';

const SHOWN_MS = 10_000;
/** Keeps the header's back button free. */
const HEADER_HEIGHT = 60;

interface PassingNoticeProps {
  children: ReactNode;
  /** A new id shows the message again. Null hides it. */
  id: number | null;
  message: string;
  onEnd: () => void;
}

/** Shows a message for some seconds, also above every drawer and dialog among its children. */
export function PassingNotice({ children, id, message, onEnd }: PassingNoticeProps) {
  const outerNotice = use(OverlayNoticeContext);
  // An outer notice stands in the same place, so this one waits.
  const isShown = id !== null && !outerNotice;
  useTimeInSight(isShown, SHOWN_MS, onEnd, id);
  const notice = isShown && (
    // Screen readers announce each notice only if its key is new.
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
