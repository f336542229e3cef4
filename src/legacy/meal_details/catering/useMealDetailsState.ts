import { type NavigationProp, type RouteProp, useNavigation, useRoute } from '@react-navigation/core';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useEffect, useEffectEvent, useRef } from 'react';

import { inBackground } from '@/core/http/inBackground';
import { resetDeeplinkObj } from '@/core/navigation/deepLinks';
import type { LegacyRoutes } from '@/core/navigation/navigation';
import { useReload } from '@/ui/pages/useReload';
import { selectLinkedLocation, useActiveProduct } from '../../focus/useProductScreen';
import { selectLocation } from '../../state/app/header';
import {
  load_meal_detail,
  load_meal_feedback_reasons,
  setupCateringCalendar,
} from '../../state/catering/cateringLoading';
import type { CateringMealDetail } from '../../state/catering/cateringRecords';
import { type MealFailure, selectCateringCalendar } from '../../state/catering/cateringSlice';
import { set_current_session_ratings } from '../../state/ratings/ratingsOperations';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import type { CarouselProps } from '../MealDetailsCarouselButtons';

/** Loads the route's meal, and returns no other one. */
export function useMealDetailsState(): CateringMealDetail | 'loading' | MealFailure {
  const dispatch = useLegacyDispatch();
  const navigation = useNavigation<NativeStackNavigationProp<LegacyRoutes, 'MealDetails'>>();
  const { params } = useRoute<RouteProp<LegacyRoutes, 'MealDetails'>>();
  // The backend answers with 403 for another office's meal, and that would sign the user out. So don't request it.
  const isForeign = useLegacySelector(
    (state) => Boolean(params?.locationId) && !selectLinkedLocation(state, 'catering', params?.locationId),
  );
  const id = Number((!isForeign && params?.id) || Number.NaN);
  const isReady = useActiveProduct('catering');
  const held = useLegacySelector((state) => {
    const { meal_id, meal_detail } = selectCateringCalendar(state);
    return meal_id === id ? meal_detail : null;
  });

  const locationId = useLegacySelector((state) => selectLocation(state, 'catering')?.id);
  const lastVisit = useRef<{ locationId?: number; meal: number; params: object }>(null);
  const open = useEffectEvent((meal: number) => {
    const last = lastVisit.current;
    lastVisit.current = { locationId, meal, params };
    // The user has chosen another office in the drawer, and it doesn't serve this meal. A link with new parameters may
    // still ask for the meal.
    if (last?.params === params && last.locationId !== locationId) {
      navigation.popTo('CateringCalendar');
      return;
    }
    // When the user returns, load the meal only if it has failed or if a calendar above this screen has closed it.
    if (last?.meal === meal && held && held !== 'error' && held !== 'unavailable') return;
    void dispatch(setupCateringCalendar({ query: { meal } }));
    void resetDeeplinkObj();
  });
  useReload(isReady && held !== null && held !== 'loading', () => {
    void dispatch(inBackground(load_meal_detail({ id })));
    void dispatch(inBackground(load_meal_feedback_reasons()));
    void dispatch(set_current_session_ratings({ product: 'catering', meal_id: id }));
  });
  useEffect(() => {
    if (isReady) open(id);
  }, [id, isReady, locationId, params]);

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
