import { NavigationContext } from '@react-navigation/core';
import { use, useLayoutEffect, useRef } from 'react';

import { DOUBLE_TAP_MS, noteSurprise } from './doubleTaps';
import { OverlaySceneContext } from './overlays/overlayMotion';
import { isPageCovered } from './overlays/overlayNotice';

/**
 * For a menu that turns from ordering to rating when it is served: a tap on a dish must not rate it. `rateable` grows with
 * each thing that can be rated. `choice` is what the user switches to see others, and then they expect them. While
 * there is nothing to switch it is undefined.
 */
export function useTurnToRating(rateable: number, choice: unknown): void {
  const navigation = use(NavigationContext);
  const isInOverlay = use(OverlaySceneContext) !== null;
  const shown = useRef<{ choice: unknown; rateable: number; since: number }>(null);
  useLayoutEffect(() => {
    const before = shown.current;
    if (before && before.choice === choice && before.rateable === rateable) return;
    const since = performance.now();
    shown.current = { choice, rateable, since };
    if (!before || before.rateable >= rateable) return;
    if (before.choice !== choice && before.choice !== undefined && choice !== undefined) return;
    // A menu that has just been drawn may get its view a moment later. Nobody aims at it before.
    const isKnown = since - before.since >= DOUBLE_TAP_MS;
    const isInSight = navigation?.isFocused() !== false && (isInOverlay || !isPageCovered());
    if (isKnown && isInSight) noteSurprise();
  }, [choice, isInOverlay, navigation, rateable]);
}
