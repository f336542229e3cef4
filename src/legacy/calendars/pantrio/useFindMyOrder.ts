import { useNavigation, useRoute } from '@react-navigation/core';
import { useEffect } from 'react';
import { useStore } from 'react-redux';

import { navigate } from '@/core/navigation/navigation';
import { selectIsQrCodeEnabled } from '../../focus/pendingLink';
import type { LinkedNavigation, LinkedRoute } from '../../focus/useProductScreen';
import { isCateringEnabled, selectProductContextData, selectUser } from '../../state/app/user';
import { get_meals } from '../../state/catering/cateringApi';
import { selectCalendarState } from '../../state/pantrio/pantrioSelectors';
import { getDateKey, getEndOfWeek, getStartOfWeek } from '../../state/pantrio/rules/weeks';
import { type LegacyState, useLegacySelector } from '../../state/store';
import { getOfficeToday } from '../officeToday';

function selectIsLoaded(state: LegacyState): boolean {
  const { busy, hasFailed } = selectCalendarState(state);
  return !busy && !hasFailed;
}

async function findMyOrder(state: LegacyState, navigation: LinkedNavigation): Promise<void> {
  const { dataLocationId: locationId, meals } = selectCalendarState(state);
  const today = getOfficeToday(meals[0]?.timezone);
  const ordered = meals.filter(({ mealDate, orderedItems }) => mealDate === today && orderedItems > 0);
  const [first] = ordered;
  if (first) {
    // If there are orders from two partners, or for lunch and dinner, the user chooses in the calendar.
    const isUnambiguous = ordered.every(
      ({ mealType, vendor }) => mealType === first.mealType && vendor.id === first.vendor.id,
    );
    if (isUnambiguous) navigate('PantrioMealDetails', { mealId: first.id });
    return;
  }

  // A QR code doesn't say which product it means. So look for a catering meal today, or this week if the location has
  // no Pantrio meals.
  const mayBeCatering =
    selectIsQrCodeEnabled(state, 'pantrio') && isCateringEnabled(selectProductContextData(state));
  if (!mayBeCatering || locationId === null) return;
  const monday = getDateKey(getStartOfWeek(today));
  const days = meals.some(({ mealDate }) => mealDate >= monday)
    ? { start: today, end: today }
    : { start: monday, end: getDateKey(getEndOfWeek(today)) };
  let hasLeft = false;
  const stopListening = navigation.addListener('blur', () => (hasLeft = true));
  const cateringMeals = await get_meals({
    ...days,
    companyAddressId: locationId,
    user: selectUser(state),
  }).catch(() => []);
  stopListening();
  if (cateringMeals.length > 0 && !hasLeft && navigation.isFocused()) {
    navigate('CateringCalendar', { locationId, findMyOrder: true });
  }
}

/** After a find-my-order link, opens today's order. Decides only once, when the location's meals have loaded. */
export function useFindMyOrder(isReady: boolean): void {
  const store = useStore<LegacyState>();
  const navigation = useNavigation<LinkedNavigation>();
  const isWanted = useRoute<LinkedRoute>().params?.findMyOrder;
  const isLoaded = useLegacySelector(selectIsLoaded);
  useEffect(() => {
    if (!isWanted) return undefined;
    const forget = () => navigation.setParams({ findMyOrder: undefined });
    // The store is asked again, because a load may have started since this was drawn.
    if (!isReady || !isLoaded || !selectIsLoaded(store.getState()))
      return navigation.addListener('blur', forget);
    forget();
    void findMyOrder(store.getState(), navigation);
    return undefined;
  }, [isLoaded, isReady, isWanted, navigation, store]);
}
