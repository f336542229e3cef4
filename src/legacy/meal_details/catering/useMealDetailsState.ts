import { type NavigationProp, type RouteProp, useNavigation, useRoute } from '@react-navigation/core';
import { useEffect, useEffectEvent, useRef } from 'react';

import { resetDeeplinkObj } from '@/core/navigation/deepLinks';
import type { LegacyRoutes } from '@/core/navigation/navigation';
import { useReload } from '@/ui/pages/useReload';
import { selectLinkedLocation, useActiveProduct } from '../../focus/useProductScreen';
import { load_meal_detail, setupCateringCalendar } from '../../state/catering/cateringLoading';
import type { CateringMealDetail } from '../../state/catering/cateringRecords';
import { selectCateringCalendar } from '../../state/catering/cateringSlice';
import { set_current_session_ratings } from '../../state/ratings/ratingsOperations';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import type { CarouselProps } from '../MealDetailsCarouselButtons';

/** Loads the route's meal, and returns no other one. */
export function useMealDetailsState(): CateringMealDetail | 'loading' | 'error' {
  const dispatch = useLegacyDispatch();
  const { params } = useRoute<RouteProp<LegacyRoutes, 'MealDetails'>>();
  // The service answers another office's meal with 403, which would sign the user out.
  const isForeign = useLegacySelector(
    (state) => Boolean(params?.locationId) && !selectLinkedLocation(state, 'catering', params?.locationId),
  );
  const id = Number((!isForeign && params?.id) || Number.NaN);
  const isReady = useActiveProduct('catering');
  const held = useLegacySelector((state) => {
    const { meal_id, meal_detail } = selectCateringCalendar(state);
    return meal_id === id ? meal_detail : null;
  });

  const openedId = useRef<number>(null);
  const open = useEffectEvent((meal: number) => {
    // Coming back loads nothing, unless a calendar above this screen has closed the meal, or it has failed.
    if (openedId.current === meal && held && held !== 'error') return;
    openedId.current = meal;
    void dispatch(setupCateringCalendar({ query: { meal } }));
    void resetDeeplinkObj();
  });
  useReload(isReady && held !== null && typeof held === 'object', () => {
    void dispatch(load_meal_detail({ id }));
    void dispatch(set_current_session_ratings({ product: 'catering', meal_id: id }));
  });
  useEffect(() => {
    if (isReady) open(id);
  }, [id, isReady]);

  return Number.isInteger(id) ? (held ?? 'loading') : 'error';
}

/** The arrows change this screen's parameters, so "Back" still leads to where the first meal was opened. */
export function useCarouselProps({ meal }: { meal: CateringMealDetail }): CarouselProps {
  const navigation = useNavigation<NavigationProp<LegacyRoutes, 'MealDetails'>>();
  return {
    isPrevDisabled: !meal.previous_meal,
    isNextDisabled: !meal.next_meal,
    onPrevClick: () => navigation.setParams({ id: meal.previous_meal }),
    onNextClick: () => navigation.setParams({ id: meal.next_meal }),
  };
}
