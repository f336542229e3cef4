import { createContext, use, useEffect, useState } from 'react';
import {
  Easing,
  ReduceMotion,
  type SharedValue,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';

const OPENING_MS = 280;
const CLOSING_MS = 200;

/** True while `isVisible`, and until what was visible has had the time to leave. */
export function useLingering(isVisible: boolean): boolean {
  const [isDrawn, setIsDrawn] = useState(isVisible);
  if (isVisible && !isDrawn) setIsDrawn(true);
  useEffect(() => {
    if (isVisible) return undefined;
    // A clock rather than the animation's own end: a layer that never went away would swallow every tap.
    const leaving = setTimeout(() => setIsDrawn(false), CLOSING_MS);
    return () => clearTimeout(leaving);
  }, [isVisible]);
  return isDrawn;
}

/** From 0 (away) to 1 (open), and back. */
export function useOpening(isVisible: boolean): SharedValue<number> {
  const progress = useSharedValue(0);
  useEffect(() => {
    progress.set(
      withTiming(isVisible ? 1 : 0, {
        duration: isVisible ? OPENING_MS : CLOSING_MS,
        easing: Easing.out(Easing.cubic),
        // People who prefer less motion still get the fade; useRise leaves out the way.
        reduceMotion: ReduceMotion.Never,
      }),
    );
  }, [isVisible, progress]);
  return progress;
}

export interface OverlayScene {
  opening: SharedValue<number>;
  height: number;
}

export const OverlaySceneContext = createContext<OverlayScene | null>(null);

/** The layer that a dialog or sheet stands on: how far it has opened and how high it is. */
export function useOverlayScene(): OverlayScene {
  const scene = use(OverlaySceneContext);
  if (!scene) throw new Error('A sheet or dialog card was drawn outside of an Overlay');
  return scene;
}

export function useFade(opening: SharedValue<number>) {
  return useAnimatedStyle(() => ({ opacity: opening.get() }));
}

/** Comes up from a whole own height below. */
export function useRise(opening: SharedValue<number>) {
  const isStill = useReducedMotion();
  return useAnimatedStyle(() =>
    isStill ? { opacity: opening.get() } : { transform: [{ translateY: `${(1 - opening.get()) * 100}%` }] },
  );
}
