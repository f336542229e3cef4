import { DATE_FORMATS, isBeforeToday, TIME_FORMATS, timeZoneAwareTime } from '@/core/values/dates';
import type { DishPage } from '@/dashboard/common/dishPage';
import { selectIsAfterDeliveryView } from '@/dashboard/common/usePageContext';
import { ITEM_AVAILABILITY_STATUS } from '@/dashboard/state/constants/menuConstants';
import { formatDuration, type FormattedDuration } from '@/dashboard/state/durations';
import {
  selectLmoBannerViewForKey,
  selectLmoBannerVisibleForKey,
} from '@/dashboard/state/overlays/lmoBannerSlice';
import type { MenuItem } from '@/dashboard/state/records';
import { isMenuItemLocked } from '@/dashboard/state/rules/availability';
import { getMealServiceKey } from '@/dashboard/state/rules/mealServiceKey';
import { getRecommendationMapByItemType, itemMatchesTasteProfile } from '@/dashboard/state/rules/menuItems';
import { selectMetaTags } from '@/dashboard/state/tags/metaTagsSelectors';
import { selectUserTasteProfile } from '@/dashboard/state/user/userSelectors';
import type { V3State } from '@/dashboard/state/v3State';
import { selectQuantity, selectValidation } from '../ordering/orderingRules';
import { selectServiceOfMeal } from '../subsidyRules';

/** Rules for what a dish's card shows. */

export interface CardKind {
  isMealDetails?: boolean;
  isPantrio?: boolean;
}

const getKey = ({ location, mealType, time }: MenuItem) =>
  getMealServiceKey({ locationId: location.locationId, mealType, time });

export const selectLmoBannerView = (state: V3State, item: MenuItem) =>
  selectLmoBannerViewForKey(getKey(item))(state);

/** In rating mode a card shows thumbs instead of price and ordering control. */
export function selectShowRatings(
  state: V3State,
  item: MenuItem,
  { isMealDetails, isPantrio }: CardKind,
): boolean {
  // While last-minute boxes are left, the user switches between rating and ordering.
  if (isPantrio && selectLmoBannerVisibleForKey(state, getKey(item))) {
    return selectLmoBannerView(state, item) === 'rating';
  }
  return (
    item.isAfterMealAndOrderingClosed === true ||
    item.isDelivered === true ||
    (isMealDetails === true && selectIsAfterDeliveryView(state))
  );
}

/** The user hasn't ordered the dish and can't do so any more. */
export function selectIsLocked(state: V3State, page: DishPage, item: MenuItem, kind: CardKind): boolean {
  if (selectShowRatings(state, item, kind)) return false;
  return (
    isMenuItemLocked(item) ||
    (item.productType === 'pantrio' &&
      selectQuantity(state, page, item) === 0 &&
      selectValidation(state, page, item).isIncrementDisabled)
  );
}

/** The best of the service's entrees, or of its sides, for this user. Several can be equally good. */
export function selectIsRecommended(state: V3State, page: DishPage, item: MenuItem): boolean {
  const service = selectServiceOfMeal(state, page, item.mealId);
  if (!service || !item.recommendationScore) return false;
  const scores = getRecommendationMapByItemType(service.recommendationMap, item);
  const best = Object.values(scores).reduce<number>((highest, score) => Math.max(highest, score ?? 0), 0);
  const { allergen, dietary } = selectMetaTags(state);
  return (
    best > 0 &&
    best === item.recommendationScore &&
    itemMatchesTasteProfile(item, selectUserTasteProfile(state), dietary, allergen)
  );
}

export interface OrderByTime extends Pick<FormattedDuration, 'hours' | 'minutes'> {
  /** The deadline's date, while it is at least a day away. */
  orderByTime: string | null;
}

/** The remaining time for ordering the dish. */
export function getOrderByTime(item: MenuItem, now = Date.now()): OrderByTime {
  const { isSdo, isSdoEnabled, normalLockTime, sdoLockTime, timezone } = item;
  const lockTime = timeZoneAwareTime({
    time: isSdo && isSdoEnabled ? sdoLockTime : normalLockTime,
    timezone,
  });
  const { days, hours, minutes } = formatDuration(lockTime.diff(now, 'seconds'));
  const format = `${DATE_FORMATS.MMDD}, ${TIME_FORMATS.hhmmA}`;
  return { hours, minutes, orderByTime: days > 0 ? lockTime.format(format) : null };
}

export interface MenuItemPillState extends OrderByTime {
  isDelivered: boolean;
  itemAvailability: MenuItem['itemAvailability'] | null;
  isOpenForLastMinOrders: boolean;
  isSample: boolean;
  showCpLevelStatus: boolean;
  showEndsInPill: boolean;
  showItemAvailabilityPill: boolean;
  showLastMinuteItemsLeftPill: boolean;
}

const { atLocationCapacity, limited, soldOut } = ITEM_AVAILABILITY_STATUS;

export function getMenuItemPillState({
  hasOrders,
  isPantrio,
  item,
  orderByTime: deadline,
}: {
  hasOrders: boolean;
  isPantrio: boolean;
  item: MenuItem;
  orderByTime: OrderByTime;
}): MenuItemPillState {
  const { isAfterMealAndOrderingClosed, isDelivered = false, itemAvailability } = item;
  const { isOpenForLastMinOrders = false } = item;
  const isGone = itemAvailability === soldOut || itemAvailability === atLocationCapacity;
  const isTimeLeft = deadline.orderByTime !== null || deadline.hours > 0 || deadline.minutes > 0;

  const showLastMinuteItemsLeftPill = isPantrio && itemAvailability !== soldOut && isOpenForLastMinOrders;
  const showItemAvailabilityPill =
    isPantrio && !isDelivered && !isAfterMealAndOrderingClosed && (isGone || itemAvailability === limited);
  const showEndsInPill = isPantrio && !isGone && !isOpenForLastMinOrders && isTimeLeft;
  return {
    ...deadline,
    isDelivered: isDelivered && (!isPantrio || item.isOrderedWhenFetched === true),
    itemAvailability: isDelivered ? null : itemAvailability,
    isOpenForLastMinOrders,
    isSample: item.isSample ?? false,
    showCpLevelStatus:
      isPantrio &&
      hasOrders &&
      !isDelivered &&
      !showLastMinuteItemsLeftPill &&
      !showItemAvailabilityPill &&
      !showEndsInPill &&
      !isBeforeToday(item.time, item.timezone),
    showEndsInPill,
    showItemAvailabilityPill,
    showLastMinuteItemsLeftPill,
  };
}
