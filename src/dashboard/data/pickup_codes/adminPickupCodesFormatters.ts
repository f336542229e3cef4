import { LMO_BOX_LABEL, LMO_PROXY_USER_NAME } from '@/core/enums';
import { byString, sortPure } from '@/core/values/comparators';
import { getDateValueOrToday, type DateValue } from '@/core/values/dates';
import type { Vendor } from '@/dashboard/state/records';
import { sortByCaseInsensitiveString } from '@/dashboard/state/rules/comparators';
import { formatVendor, type VendorAnswer } from '@/dashboard/state/vendors';

interface Box {
  id: number;
  pickupCode: string;
  menuItem: string;
  eaterName: string;
  /** The user who ordered. Missing for a last-minute box without an owner. */
  userName?: string | null;
  userEmail?: string | null;
  locationName: string;
  mealType: string;
  timezone: string;
  vendor: Vendor;
}

/** A box as the backend lists it. */
export interface PickupCodeAnswer extends Omit<Box, 'vendor'> {
  mealTime: string;
  vendor: VendorAnswer;
}

export interface PickupCodeRow extends Box {
  mealTime: DateValue;
}

export interface AdminPickupCodesData {
  /** Empty until the codes are loaded. */
  filters: {
    /** `mealTime` is the partner's earliest. */
    culinaryPartners?: { id: number; mealTime: DateValue; name: string }[];
    mealTypes?: { id: string; name: string }[];
  };
  meals: PickupCodeRow[];
}

export interface PickupCodeUserSuggestion {
  userName: string;
  userEmail?: string | null;
  eaterName: string;
  searchString: string;
}

/** The boxes of the selected person, grouped by meal type, the earliest first. */
export interface AdminPickupCodeUser extends PickupCodeUserSuggestion {
  meals: [mealType: string, rows: PickupCodeRow[]][];
}

const byMealTime = (first: { mealTime: DateValue }, second: { mealTime: DateValue }) =>
  first.mealTime.diff(second.mealTime);

export const sortPickupCodeMeals = <Row extends Pick<PickupCodeRow, 'mealTime'> & Partial<PickupCodeRow>>(
  rows: readonly Row[],
): Row[] =>
  sortPure(
    rows,
    (first, second) =>
      byString(first.userEmail ?? '', second.userEmail ?? '') ||
      byMealTime(first, second) ||
      byString(first.locationName ?? '', second.locationName ?? '') ||
      byString(first.pickupCode ?? '', second.pickupCode ?? '') ||
      byString(first.menuItem ?? '', second.menuItem ?? ''),
  );

const MEAL_TYPES_IN_ORDER = ['breakfast', 'lunch', 'dinner'];

function getMealTypeRank(name: string): number {
  const position = MEAL_TYPES_IN_ORDER.indexOf(name.toLowerCase());
  return position < 0 ? MEAL_TYPES_IN_ORDER.length : position;
}

export const sortPickupCodeMealTypes = <Choice extends { name: string }>(choices: readonly Choice[]) =>
  sortPure(choices, (first, second) => getMealTypeRank(first.name) - getMealTypeRank(second.name));

export const sortPickupCodeSuggestions = <Suggestion extends { userName: string }>(
  suggestions: readonly Suggestion[],
) =>
  sortPure(
    suggestions,
    (first, second) =>
      Number(second.userName === LMO_PROXY_USER_NAME) - Number(first.userName === LMO_PROXY_USER_NAME) ||
      sortByCaseInsensitiveString(first.userName, second.userName),
  );

export function formatPickupCodeData(boxes: readonly PickupCodeAnswer[]): AdminPickupCodesData {
  const meals = boxes.map((box) => ({
    ...box,
    mealTime: getDateValueOrToday(box.mealTime),
    vendor: formatVendor(box.vendor),
  }));
  const partners = new Map<number, { id: number; mealTime: DateValue; name: string }>();
  for (const { mealTime, vendor } of meals) {
    if (!vendor.name) continue;
    const partner = partners.get(vendor.id);
    if (!partner) partners.set(vendor.id, { id: vendor.id, mealTime, name: vendor.name });
    else if (mealTime.isBefore(partner.mealTime)) partner.mealTime = mealTime;
  }
  const mealTypes = [...new Set(meals.map(({ mealType }) => mealType))];
  return {
    filters: {
      culinaryPartners: sortPure([...partners.values()], byMealTime),
      mealTypes: sortPickupCodeMealTypes(mealTypes.map((name) => ({ id: name, name }))),
    },
    meals: sortPickupCodeMeals(meals),
  };
}

/** A last-minute box that nobody has ordered. */
export const isUnorderedBox = ({ eaterName, userName }: PickupCodeRow) =>
  !userName && eaterName === LMO_BOX_LABEL;

/** `rows` are all boxes of the day, regardless of filters. */
export function pickupCodeModalSelectedUserFormatter(
  user: PickupCodeUserSuggestion,
  rows: readonly PickupCodeRow[],
): AdminPickupCodeUser {
  const isForEverybody = user.userName === LMO_PROXY_USER_NAME && user.eaterName === LMO_BOX_LABEL;
  const isOfUser = ({ eaterName, userEmail, userName }: PickupCodeRow) =>
    userEmail || user.userEmail ? userEmail === user.userEmail : (userName || eaterName) === user.userName;

  const byMealType = new Map<string, PickupCodeRow[]>();
  for (const row of sortPure(rows.filter(isForEverybody ? isUnorderedBox : isOfUser), byMealTime)) {
    byMealType.set(row.mealType, [...(byMealType.get(row.mealType) ?? []), row]);
  }
  return { ...user, meals: [...byMealType] };
}
