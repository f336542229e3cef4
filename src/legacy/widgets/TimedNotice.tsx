import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { Overlay } from '@/ui/overlays/Overlay';
import { Toast } from '@/ui/overlays/Toast';
import { useTimeInSight } from '@/ui/overlays/useTimeInSight';

interface TimedNoticeProps {
  isVisible: boolean;
  /** What a screen reader says. */
  announcement: string;
  durationMs: number;
  /** The time is up, or the user tapped beside the notice. */
  onClose: () => void;
  /** How far below the status bar it stands. */
  top?: number;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A bar at the top of the dimmed screen. While that screen is covered, it is hidden and its time doesn't run. */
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
    <Overlay isVisible={isShown} label={announcement} onPressOutside={onClose} onRequestClose={onClose}>
      <Toast announcement={announcement} style={[styles.bar, { marginTop: insets.top + top }, style]}>
        {children}
      </Toast>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  // A tap on the bar falls through to the backdrop, which closes it.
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
