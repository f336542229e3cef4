import type { DishPrice, ItemAvailability, SavorixScore, SubsidyType } from '@/dashboard/state/records';
import type { SavedMealFeedback } from '../feedback/mealFeedbackForm';

/** The older interface's Pantrio records. Money is in whole cents, dates are "YYYY-MM-DD". */

export interface PantrioItem {
  id: number;
  name: string;
  description?: string | null;
  image?: string | null;
  tags: number[];
  displayDietaryTags?: number[];
  displayAllergenTags?: number[];
  totalOunces?: number | null;
  price: DishPrice;
  itemAvailability: ItemAvailability;
  lastMinuteQuantityAvailable?: number | null;
  savorix?: SavorixScore | null;
  isNew?: boolean;
  isSpicy?: boolean;
  isServedAtRoomTemperature?: boolean;
  orderCount?: number;
  lastOrderDate?: string | null;
  /** False is a thumb down. */
  lastRating?: boolean | null;
  priorFeedback?: { isPositive: boolean | null; userFeedbackComment: string | null } | null;
}

export interface PantrioVendor {
  id: number;
  name: string;
  image?: string | null;
  description?: string | null;
  /** The ids of the partner's cuisines. */
  tags: number[];
}

export interface PantrioSubsidyInformation {
  subsidyType: SubsidyType;
  /** A fraction, such as 0.75 for 75 %. The newer interface uses percent. */
  subsidyPct: number;
  canOrderInMeal: boolean;
  userBuyIn?: number | null;
}

/** What a colleague, or the user, said of a meal as a whole. */
export interface PantrioTeamFeedback extends SavedMealFeedback {
  name: string;
  score: number | null;
}

/** The part of a meal that the ordering rules need. The times are ISO 8601 texts. */
export interface MealTimeline {
  /** The time of the delivery. */
  time: string;
  timezone: string;
  lockTime: string;
  isSdoEnabled: boolean;
  sdoLockTime?: string | null;
  isLastMinuteOrderingEnabled: boolean;
  lastMinuteEndTime?: string | null;
  isSample: boolean;
  locksSoon: boolean;
}

/** The state of a meal at a certain time. */
export interface MealOrderingFlags {
  isDelivered: boolean;
  isLocked: boolean;
  /** Also true during same-day and last-minute ordering. */
  isOpenForOrders: boolean;
  isOpenForLastMinOrders: boolean;
  isSample: boolean;
  locksSoon: boolean;
}

/** One culinary partner's menu at one meal service. Its flags describe the time when it was loaded. */
export interface PantrioMeal extends MealTimeline, MealOrderingFlags {
  id: number;
  mealName: string;
  mealType: string;
  status: string;
  /** The ids of the menu's cuisines. */
  tags: number[];
  vendor: PantrioVendor;
  items: PantrioItem[];
  orderedItems: number;
  totalItems: number;
  mealAvailability: 'available' | 'limited' | 'sold_out';
  mealServiceAvailability: 'location_available' | 'location_limited' | 'at_location_capacity';
  userSubsidyInformation?: PantrioSubsidyInformation;
  userHasOrderInMealService: boolean;
  /** The catering meal that is served beside this one. */
  hybridOrderId?: number | null;
  previousMeal?: number | null;
  nextMeal?: number | null;
  savorix?: { score: number | null; likeCount: number; dislikeCount: number; numUsers: number } | null;
  teamFeedback?: PantrioTeamFeedback[] | null;
  /** The date of the delivery in the meal's time zone. */
  mealDate: string;
  /** The Monday of that day's week. */
  startOfWeekDate: string;
  /** 0 is Sunday, 6 is Saturday. */
  dayOfWeek: number;
  /** True for the meal that a list scrolls to. */
  focused?: boolean;
  /**
   * The number of the meal among those with the same day and meal type, starting from 1. Null if it is the only one.
   */
  optionNumber?: number | null;
  /** The location's setting. Only set for the open meal. */
  pantrioShowPricesFullyLoaded?: boolean;
}

/** A box's pickup code. It is shown as the prefix, a space and the number. */
export interface BoxLabel {
  letterPrefix: string;
  eaterNumber: number;
  eaterName: string;
  menuItemId: number;
}

export interface PantrioOrderLine {
  itemId: number;
  mealId: number;
  /** One name for each box. */
  namesOnBoxes: string[];
  quantity: number;
  /** The id of the user's product record. */
  userId: number;
  /** Only saved lines have these. */
  boxDisplayLabels?: BoxLabel[] | null;
}

export type OrdersByMealId = Record<number, PantrioOrderLine[]>;

export type OrderTotalItem = Pick<PantrioOrderLine, 'itemId' | 'quantity'>;

export interface PantrioOrderTotal {
  subtotal: number;
  serviceFee: number;
  salesTax: number;
  other: number;
  subsidy: number;
  /** What the user owes. */
  total: number;
  subsidyRemaining: number;
  totalUserBuyIn: number;
  subtotalAllMeals: number;
  subtotalOtherMeals: number;
  itemSubtotalThisMealWithServiceFees: number;
  taxesWithEstTransactionFees: number;
  totalThisMealWithTransactionFee: number;
  numOtherItems: number;
  /** "weekly", "daily" or another text. */
  highestGoverningRuleType: string;
}

export interface WeeklyMealLimit {
  mealType: string;
  fullSubsidyDaysUsed: number;
  fullSubsidyDaysAvailable: number;
}

export interface PantrioSubsidyUsed {
  /** The rule's amount and the user's buy-in together. */
  subsidyAmount: number;
  subsidyRemaining: number;
  lowestLevelSubsidyRuleAmount: number;
  userBuyIn: number;
}

/** A meal without subsidy information has only the amounts of `PantrioSubsidyUsed`. */
export type PantrioSubsidyRule = Partial<Omit<PantrioSubsidyInformation, 'userBuyIn'>> & PantrioSubsidyUsed;

/** The keys are the Mondays of the weeks. */
export type WeeklySubsidyUsed = Record<string, { mealType: string; percentSubsidyUsed: number }[]>;

/** Percentages. The keys are the week's Monday, the date and the meal type. The meal type "" means the whole day. */
export type DailySubsidyUsed = Record<string, Record<string, Record<string, number>>>;

/** The keys are dates. */
export type MealServicesOrders = Record<string, { mealType: string; hasOrder: boolean }[]>;

export interface CompanyOrderItem {
  itemName: string;
  pickupCodes: string[];
  pickupCodesAvailableTimestamp?: string | null;
  quantity: number;
  timezone: string;
}

export interface CompanyOrderVendor {
  cpName: string;
  items: CompanyOrderItem[];
}

export interface CompanyOrderLocation {
  locationName: string;
  vendors: CompanyOrderVendor[];
}

/** The user's orders by day and meal type, the earliest first. */
export type CompanyUserOrders = Record<string, Record<string, { locations: CompanyOrderLocation[] }>>;

export interface CalendarFilters {
  cuisineTagIds: number[];
  /** An empty list means all meal types. */
  mealTypes: string[];
  onlyMealsWithoutOrders: boolean;
  onlyWeeksWithMeals: boolean;
}

export interface MealItemFilters {
  allergenTagIds: number[];
  dietaryRestrictionTagIds: number[];
}
