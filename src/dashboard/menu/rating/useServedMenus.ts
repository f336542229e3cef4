import { shallowEqual } from 'react-redux';

import type { MenuItem } from '@/dashboard/state/records';
import { useV3Selector } from '@/dashboard/state/v3State';
import { useTurnToRating } from '@/ui/useTurnToRating';
import { type CardKind, selectLmoBannerView, selectShowRatings } from '../card/menuItemRules';

/** Keeps a tap on one of these dishes from rating it when its menu is served. Cards may change places then. */
export function useServedMenus(items: readonly MenuItem[], kind: CardKind): void {
  // All dishes of a menu are served together.
  const menus = [...new Map(items.map((item) => [item.mealId, item])).values()];
  const { isOrdering, rateable } = useV3Selector(
    (state) => ({
      isOrdering: menus.some((item) => selectLmoBannerView(state, item) === 'ordering'),
      rateable: menus.filter((item) => selectShowRatings(state, item, kind)).length,
    }),
    shallowEqual,
  );
  useTurnToRating(rateable, `${kind.isPantrio} ${isOrdering}`);
}
