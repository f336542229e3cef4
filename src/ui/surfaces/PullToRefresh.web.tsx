import { ArrowClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowClockwise';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { followDrags } from '../browser/drags';
import { colors, shadows } from '../theme/theme';
import type { PullToRefreshProps } from './PullToRefresh';

const DISC = 40;
/** The disc follows the pointer at half its speed. Letting go beyond this distance refreshes. */
const FAR_ENOUGH = 56;
const FARTHEST = 84;

const toPull = (distance: number) => Math.max(0, Math.min(distance / 2, FARTHEST));

function isScrolled(element: Element | null): boolean {
  return element !== null && (element.scrollTop > 0 || isScrolled(element.parentElement));
}

/** react-native-web's own control does nothing. This one follows a mouse or a finger, and looks like Android's. */
export function PullToRefresh({
  color = colors.secondary.s900,
  onRefresh,
  style,
  children,
}: PullToRefreshProps) {
  const frame = useRef<View>(null);
  const [pull, setPull] = useState(0);
  const refresh = useEffectEvent(onRefresh);
  useEffect(
    () =>
      followDrags(frame.current as unknown as HTMLElement, {
        axis: 'y',
        followsFingers: true,
        begins: (target, distance) => distance > 0 && !isScrolled(target),
        onMove: (distance) => setPull(toPull(distance)),
        onEnd(distance) {
          setPull(0);
          if (toPull(distance) >= FAR_ENOUGH) refresh();
        },
      }),
    [],
  );
  return (
    <View ref={frame} style={[style, styles.frame]}>
      {children}
      {pull > 0 && (
        <View style={[styles.disc, { transform: [{ translateY: pull }, { rotate: `${pull * 4}deg` }] }]}>
          <ArrowClockwiseIcon
            color={pull >= FAR_ENOUGH ? color : colors.secondary.s400}
            size={22}
            weight="bold"
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // The scroll view's style comes with its overflow, but only the view itself may scroll.
  frame: { overflowX: 'hidden', overflowY: 'hidden' } as object,
  disc: {
    alignItems: 'center',
    alignSelf: 'center',
    backgroundColor: colors.background.b0,
    borderRadius: DISC / 2,
    height: DISC,
    justifyContent: 'center',
    position: 'absolute',
    top: -DISC,
    width: DISC,
    ...shadows.touch,
  },
});
