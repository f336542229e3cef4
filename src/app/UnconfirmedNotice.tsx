import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { catchUp } from '@/core/http/catchUp';
import { CHANGE_UNCONFIRMED, onUnconfirmedChange } from '@/core/http/lostAnswers';
import { ErrorToast } from '@/dashboard/common/ErrorToast';
import { OverlayNoticeContext, useIsPageCovered } from '@/ui/overlays/overlayNotice';

const SHOWN_MS = 10_000;
/** The buttons that lead back stay free. */
const HEADER_HEIGHT = 60;

/** Tells that a change stayed unconfirmed, on every page and above every drawer and dialog inside it. */
export function UnconfirmedNotice({ children }: { children: ReactNode }) {
  const [since, setSince] = useState<number | null>(null);
  useEffect(
    () =>
      onUnconfirmedChange((isUnconfirmed) => {
        setSince(isUnconfirmed ? Date.now() : null);
        if (isUnconfirmed) catchUp();
      }),
    [],
  );
  useEffect(() => {
    if (since === null) return undefined;
    const timer = setTimeout(() => setSince(null), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [since]);
  const notice = since !== null && (
    <ErrorToast
      containerStyle={styles.notice}
      errorMessage={CHANGE_UNCONFIRMED}
      // A new key, so that screen readers announce each one.
      key={since}
      onClick={() => setSince(null)}
    />
  );
  return (
    <OverlayNoticeContext value={notice}>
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
