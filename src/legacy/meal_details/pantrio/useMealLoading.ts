import { type RouteProp, useNavigation, useRoute } from '@react-navigation/core';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { isRefusal, statusOf } from '@/core/http/http';
import { resetDeeplinkObj } from '@/core/navigation/deepLinks';
import type { LegacyRoutes } from '@/core/navigation/navigation';
import { useMinute } from '@/dashboard/common/useClock';
import { useReload } from '@/ui/pages/useReload';
import { API_TIMEOUT_DEFAULT_MESSAGE, DEEP_LINKS_DEFAULT_MESSAGE, GONE_MEAL_MESSAGE } from '../../constants';
import { useProductScreen } from '../../focus/useProductScreen';
import { init_user_catering_data } from '../../state/app/userOperations';
import {
  followDeadlines,
  loadMealDetail,
  setupPantrioCalendar,
} from '../../state/pantrio/order/orderLoading';
import { mealPageClosed } from '../../state/pantrio/order/orderModalSlice';
import { selectDidOrderChange, selectOrderModal } from '../../state/pantrio/pantrioSelectors';
import { set_current_session_ratings } from '../../state/ratings/ratingsOperations';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';

export type MealNavigation = NativeStackNavigationProp<LegacyRoutes, 'PantrioMealDetails'>;

/** Loads the route's meal, and never returns another one. Without a meal and an error message, it is still loading. */
export function useMealLoading() {
  const dispatch = useLegacyDispatch();
  const navigation = useNavigation<MealNavigation>();
  const { params } = useRoute<RouteProp<LegacyRoutes, 'PantrioMealDetails'>>();
  const mealId = Number(params?.mealId) || 0;
  const isMealIdValid = Number.isInteger(mealId) && mealId > 0;
  const reloadPage = !!params?.reloadPage;
  const { isLocationUnknown, isReady, linkCount, locationId } = useProductScreen('pantrio');

  const isHeld = useLegacySelector((state) => selectOrderModal(state).mealId === mealId);
  const meal = useLegacySelector((state) => selectOrderModal(state).meal);
  const isLoadDue = useLegacySelector((state) => selectOrderModal(state).isLoadDue);
  const isGone = useLegacySelector((state) => selectOrderModal(state).isGone);
  const isSaving = useLegacySelector((state) => selectOrderModal(state).isSaving);
  const isUnsaved = useLegacySelector(selectDidOrderChange);
  // Whether this screen's own load was refused. Null while it runs.
  const [isRefused, setIsRefused] = useState<boolean | null>(null);
  // Before this screen's first load, the store may still have this meal from an earlier visit.
  const [hasStarted, setHasStarted] = useState(false);

  const latestLoad = useRef<{ locationId?: number; mealId: number }>(null);
  const load = useEffectEvent(() => {
    const own = { locationId, mealId };
    latestLoad.current = own;
    const end = (wasRefused: boolean) => latestLoad.current === own && setIsRefused(wasRefused);
    setIsRefused(null);
    setHasStarted(true);
    dispatch(setupPantrioCalendar({ query: { meal: mealId } })).then(
      () => end(false),
      // Only a refusal means that something is wrong with this meal.
      (error) => end(isRefusal(statusOf(error))),
    );
  });

  // The user may have added an allergy on the web. The menu's filter is updated when the answer comes.
  const renewProfile = () => void dispatch(init_user_catering_data());

  const seenLinks = useRef(0);
  const loadIfNeeded = useEffectEvent(() => {
    const isFromLink = seenLinks.current !== linkCount;
    seenLinks.current = linkCount;
    const last = latestLoad.current;
    // The user has chosen another office in the drawer, and it doesn't serve this meal.
    if (last?.mealId === mealId && last.locationId !== locationId && !isFromLink) {
      navigation.popTo('PantrioCalendar');
      return;
    }
    // When the user returns, the unsaved order must stay. So load the meal only if it has failed, or if another screen
    // has closed it.
    if (!isHeld || (isLoadDue && !meal) || last?.mealId !== mealId || last.locationId !== locationId) {
      renewProfile();
      load();
    }
  });
  useEffect(() => {
    if (isReady && isMealIdValid && !reloadPage) loadIfNeeded();
  }, [isMealIdValid, isReady, linkCount, locationId, mealId, reloadPage]);

  const reload = () => {
    renewProfile();
    // The store notes the failure.
    dispatch(loadMealDetail({ mealId })).catch(() => undefined);
    void dispatch(set_current_session_ratings({ meal_id: mealId, product: 'pantrio' }));
  };
  // Also reload a meal that was missing, because it may exist again.
  const isSettled = isReady && isHeld && (meal !== null || isLoadDue) && !isSaving;
  // Must be called before the two reloads, which depend on its result.
  const minute = useMinute();
  useEffect(() => dispatch(followDeadlines(minute)), [dispatch, minute]);
  const noteLoad = useReload(isSettled && isUnsaved, reload);
  // With unsaved changes, a delivered meal still shows its menu. So it loads again once they are saved or dropped.
  useReload(
    isSettled && !isUnsaved,
    () => {
      // Otherwise the first dish that the user picks would load the meal once more.
      noteLoad();
      reload();
    },
    isLoadDue && meal !== null,
  );

  // Set by the profile builder when the user returns from it.
  useEffect(() => {
    if (!isReady || !isMealIdValid || !reloadPage) return undefined;
    let isWanted = true;
    void dispatch(init_user_catering_data()).then(() => {
      if (!isWanted) return;
      load();
      navigation.setParams({ reloadPage: null });
    });
    return () => void (isWanted = false);
  }, [dispatch, isMealIdValid, isReady, navigation, reloadPage]);

  useEffect(() => void resetDeeplinkObj(), [linkCount, mealId]);
  useEffect(() => () => void dispatch(mealPageClosed({ mealId })), [dispatch, mealId]);

  if (!isMealIdValid || isLocationUnknown)
    return { errorMessage: DEEP_LINKS_DEFAULT_MESSAGE, meal: null, mealId };
  const isShown = hasStarted && isHeld && !reloadPage;
  const reloadMessage = isGone ? GONE_MEAL_MESSAGE : API_TIMEOUT_DEFAULT_MESSAGE;
  const message = isRefused ? DEEP_LINKS_DEFAULT_MESSAGE : reloadMessage;
  return {
    errorMessage: isShown && isLoadDue && !meal && isRefused !== null ? message : null,
    meal: isShown ? meal : null,
    mealId,
  };
}
