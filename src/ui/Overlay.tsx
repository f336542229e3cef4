import { memo, type ReactNode, useMemo, useState } from 'react';
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import Animated from 'react-native-reanimated';

import { OverlaySceneContext, useFade, useLingering, useOpening } from './overlayMotion';
import { OverlayWindow } from './OverlayWindow';
import { colors } from './theme';

interface OverlayProps {
  isVisible: boolean;
  /** What a screen reader calls the layer. */
  label?: string;
  /** The hardware back button, Escape, a screen reader's closing gesture. */
  onRequestClose?: () => void;
  onPressOutside?: () => void;
  /** Places the content; its background lies under the dimming. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A dimmed layer above the application with something standing on it: what dialogs and drawers share. */
export function Overlay({ isVisible, ...layer }: OverlayProps) {
  // Hidden ones cost next to nothing, since long lists hold one in every row.
  return useLingering(isVisible) ? <OpenOverlay isVisible={isVisible} {...layer} /> : null;
}

function OpenOverlay({ isVisible, label, onRequestClose, onPressOutside, style, children }: OverlayProps) {
  const opening = useOpening(isVisible);
  const fade = useFade(opening);
  const [height, setHeight] = useState(useWindowDimensions().height);
  const scene = useMemo(() => ({ opening, height }), [opening, height]);
  const { backgroundColor, ...place } = StyleSheet.flatten(style) ?? {};
  return (
    <OverlayWindow label={label} onRequestClose={() => isVisible && onRequestClose?.()}>
      {/* A tap that nothing in the layer takes ends here, and not at the pressable card that the layer belongs to. */}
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
          <View style={[styles.fill, place]}>
            <OverlaySceneContext value={scene}>{children}</OverlaySceneContext>
            {/* Drawn behind the content but named after it, so that the focus goes to the content. */}
            <Animated.View style={[styles.behind, { backgroundColor }, fade]}>
              <Pressable
                accessible={false}
                onPress={onPressOutside}
                style={styles.dimming}
                tabIndex={-1}
                testID="overlay-backdrop"
              />
            </Animated.View>
          </View>
        </Held>
      </Pressable>
    </OverlayWindow>
  );
}

// What leaves stays as it was: callers often empty the content in the same moment in which they hide it.
const Held = memo(
  ({ children }: { isHeld: boolean; children: ReactNode }) => children,
  (_, next) => next.isHeld,
);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  layer: { cursor: 'auto', flex: 1 },
  behind: { inset: 0, position: 'absolute', zIndex: 0 },
  dimming: { backgroundColor: colors.overlay.o42, cursor: 'auto', flex: 1 },
});
