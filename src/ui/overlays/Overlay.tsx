import { memo, type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import {
  type GestureResponderEvent,
  Keyboard,
  Pressable,
  type StyleProp,
  StyleSheet,
  TextInput,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import Animated from 'react-native-reanimated';

import { onLinkOpening } from '@/core/navigation/deepLinks';
import { noteChangeUnderFinger, useChangeUnderFinger } from '../doubleTaps';
import { colors } from '../theme/theme';
import { OverlaySceneContext, useFade, useLingering, useOpening } from './overlayMotion';
import { OverlayNotice } from './overlayNotice';
import { OverlayWindow } from './OverlayWindow';

interface OverlayProps {
  isVisible: boolean;
  /** Label for screen readers. */
  label?: string;
  /** Called by the hardware back button, Escape, a screen reader's closing gesture, and a link to another screen. */
  onRequestClose?: () => void;
  /** Called instead when a link opens another screen, for questions that the back button can't close. */
  onLinkOpened?: () => void;
  /** Not called by a tap that puts the keyboard away. */
  onPressOutside?: () => void;
  /** Positions the content. A background colour replaces the dimming. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A dimmed layer with content above the whole application, for dialogs and drawers. */
export function Overlay({ isVisible, ...layer }: OverlayProps) {
  // Hidden overlays must be cheap, because long lists have one in every row.
  return useLingering(isVisible) ? <OpenOverlay isVisible={isVisible} {...layer} /> : null;
}

function OpenOverlay({
  isVisible,
  label,
  onRequestClose,
  onLinkOpened = onRequestClose,
  onPressOutside,
  style,
  children,
}: OverlayProps) {
  const opening = useOpening(isVisible);
  const fade = useFade(opening);
  useChangeUnderFinger(isVisible);
  const [height, setHeight] = useState(useWindowDimensions().height);
  const { backgroundColor = colors.overlay.o42, ...place } = StyleSheet.flatten(style) ?? {};
  const requestClose = () => isVisible && onRequestClose?.();
  // An open overlay would cover the screen that the link opens.
  const makeWay = useEffectEvent(() => isVisible && onLinkOpened?.());
  useEffect(() => onLinkOpening(() => makeWay()), []);
  return (
    <OverlayWindow label={label} onRequestClose={requestClose}>
      {/* Stops taps from reaching the pressable card that the overlay was opened from. */}
      <Pressable
        accessibilityElementsHidden={!isVisible}
        accessible={false}
        importantForAccessibility={isVisible ? 'auto' : 'no-hide-descendants'}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        pointerEvents={isVisible ? 'auto' : 'none'}
        style={styles.layer}
        tabIndex={-1}
      >
        <Held isHeld={!isVisible}>
          <View onStartShouldSetResponder={leaveToScrolling} style={[styles.fill, place]}>
            <OverlaySceneContext value={{ opening, height }}>{children}</OverlaySceneContext>
            {/* Drawn behind the content but placed after it, so that the content gets the focus. */}
            <Animated.View style={[styles.behind, { backgroundColor }, fade]}>
              <Pressable
                accessible={false}
                onPress={() => putKeyboardAway() || onPressOutside?.()}
                style={styles.backdrop}
                tabIndex={-1}
                testID="overlay-backdrop"
              />
            </Animated.View>
          </View>
        </Held>
        {isVisible && <OverlayNotice />}
      </Pressable>
    </OverlayWindow>
  );
}

/**
 * Hides the keyboard and returns whether there was one. Only the next tap closes the overlay, which also drops the
 * typed text.
 */
function putKeyboardAway(): boolean {
  // Without a keyboard, a field can still have the focus, after Android's back button. A keyboard without a focused
  // field belongs to a web page, and stays.
  if (!Keyboard.isVisible() || !TextInput.State.currentlyFocusedInput()) return false;
  Keyboard.dismiss();
  // The sheet moves down with the keyboard, so a double tap could press something else.
  noteChangeUnderFinger();
  return true;
}

// Phones don't scroll a list if a view around it takes the touch. So this keeps the touch from all pressable views
// above.
function leaveToScrolling(event: GestureResponderEvent): boolean {
  event.stopPropagation();
  return false;
}

// Callers often clear the content when they hide the overlay, so this keeps the last content while it closes.
const Held = memo(
  ({ children }: { isHeld: boolean; children: ReactNode }) => children,
  (_, next) => next.isHeld,
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  layer: { cursor: 'auto', flex: 1 },
  behind: { inset: 0, position: 'absolute', zIndex: 0 },
  backdrop: { cursor: 'auto', flex: 1 },
});
