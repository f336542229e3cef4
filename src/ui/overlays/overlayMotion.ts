import { createContext, use, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import {
  Easing,
  ReduceMotion,
  type SharedValue,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';

import { noteSurprise } from '../doubleTaps';

const OPENING_MS = 280;
const CLOSING_MS = 200;

/**
 * Loads the animation library. The start doesn't need it, but the first sheet and the first scroll shouldn't wait for
 * it.
 */
export const preloadMotion = () => Easing;

/** True while `isVisible` and during the closing animation. */
export function useLingering(isVisible: boolean): boolean {
  const [isDrawn, setIsDrawn] = useState(isVisible);
  if (isVisible && !isDrawn) setIsDrawn(true);
  useEffect(() => {
    if (isVisible) return undefined;
    // A timer instead of the animation's end event: a layer that stayed would block all taps.
    const leaving = setTimeout(() => setIsDrawn(false), CLOSING_MS);
    return () => clearTimeout(leaving);
  }, [isVisible]);
  return isDrawn;
}

/** The animation's progress from 0 (closed) to 1 (open). */
export function useOpening(isVisible: boolean): SharedValue<number> {
  const progress = useSharedValue(0);
  useEffect(() => {
    progress.set(
      withTiming(isVisible ? 1 : 0, {
        duration: isVisible ? OPENING_MS : CLOSING_MS,
        easing: Easing.out(Easing.cubic),
        // With reduced motion the overlay still fades; `useRise` leaves out the movement.
        reduceMotion: ReduceMotion.Never,
      }),
    );
  }, [isVisible, progress]);
  return progress;
}

/**
 * For a sheet that opens by itself: until it has stopped moving, a tap is meant for what it covers. `isSurprise` is
 * only read when the sheet opens.
 */
export function useSurprisingOpening(isVisible: boolean, isSurprise = true): void {
  const open = useEffectEvent(() => isSurprise && noteSurprise(OPENING_MS));
  useLayoutEffect(() => {
    if (isVisible) open();
  }, [isVisible]);
}

export interface OverlayScene {
  opening: SharedValue<number>;
  height: number;
}

export const OverlaySceneContext = createContext<OverlayScene | null>(null);

/** The progress and height of the overlay that contains a dialog or sheet. */
export function useOverlayScene(): OverlayScene {
  const scene = use(OverlaySceneContext);
  if (!scene) throw new Error('A sheet or dialog card was drawn outside of an Overlay');
  return scene;
}

export function useFade(opening: SharedValue<number>) {
  return useAnimatedStyle(() => ({ opacity: opening.get() }));
}

/** Slides in from below, by the sheet's own height. */
export function useRise(opening: SharedValue<number>) {
  const isStill = useReducedMotion();
  return useAnimatedStyle(() =>
    isStill ? { opacity: opening.get() } : { transform: [{ translateY: `${(1 - opening.get()) * 100}%` }] },
  );
}
