import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Overlay } from '@/ui/overlays/Overlay';
import { OverlayNoticeContext } from '@/ui/overlays/overlayNotice';
import { Toast } from '@/ui/overlays/Toast';
import { useTimeInSight } from '@/ui/overlays/useTimeInSight';

interface TimedNoticeProps {
  isVisible: boolean;
  /** The text for screen readers. */
  announcement: string;
  durationMs: number;
  /** Called when the time is up, or when the user taps outside of the notice. */
  onClose: () => void;
  /** The distance from the status bar. */
  top?: number;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * A bar at the top of the dimmed screen. While another screen covers that one, the bar is hidden and its time stops.
 */
export function TimedNotice({
  announcement,
  children,
  durationMs,
  isVisible,
  onClose,
  style,
  top = 40,
}: TimedNoticeProps) {
  const insets = useSafeAreaInsets();
  const isShown = useIsFocused() && isVisible;
  useTimeInSight(isShown, durationMs, onClose);
  return (
    // An error from before would cover the bar. It is hidden until the bar closes.
    <OverlayNoticeContext value={null}>
      <Overlay isVisible={isShown} label={announcement} onPressOutside={onClose} onRequestClose={onClose}>
        <Toast announcement={announcement} style={[styles.bar, { marginTop: insets.top + top }, style]}>
          {children}
        </Toast>
      </Overlay>
    </OverlayNoticeContext>
  );
}

const styles = StyleSheet.create({
  // Taps on the bar go through to the background, which closes it.
  bar: {
    borderRadius: 3,
    columnGap: 10,
    minHeight: 52,
    paddingHorizontal: 14,
    paddingVertical: 8,
    pointerEvents: 'none',
    zIndex: 1,
  },
});
