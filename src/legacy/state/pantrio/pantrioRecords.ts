import type { DishPrice, ItemAvailability, SavorixScore, SubsidyType } from '@/dashboard/state/records';
import type { SavedMealFeedback } from '../feedback/mealFeedbackForm';

/** Pantrio's records in the older generation. Money is in whole cents; days are "YYYY-MM-DD". */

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
  /** Cuisines. */
  tags: number[];
}

export interface PantrioSubsidyInformation {
  subsidyType: SubsidyType;
  /** A fraction: 0.75 for 75 %, unlike the dashboard's. */
  subsidyPct: number;
  canOrderInMeal: boolean;
  userBuyIn?: number | null;
}

/** What a colleague, or the user, said of a meal as a whole. */
export interface PantrioTeamFeedback extends SavedMealFeedback {
  name: string;
  score: number | null;
}

/** What the ordering rules read of a meal. The times are instants as ISO 8601 text. */
export interface MealTimeline {
  /** The delivery. */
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

/** Where a meal stands at one instant. */
export interface MealOrderingFlags {
  isDelivered: boolean;
  isLocked: boolean;
  /** Also during same-day and last-minute ordering. */
  isOpenForOrders: boolean;
  isOpenForLastMinOrders: boolean;
  isSample: boolean;
  locksSoon: boolean;
}

/** One culinary partner's menu at one meal service. Its flags are those of the moment when it was loaded. */
export interface PantrioMeal extends MealTimeline, MealOrderingFlags {
  id: number;
  mealName: string;
  mealType: string;
  status: string;
  /** Cuisines. */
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
  /** The day of the delivery in the meal's zone. */
  mealDate: string;
  /** The Monday of that day's week. */
  startOfWeekDate: string;
  /** 0 is Sunday, 6 is Saturday. */
  dayOfWeek: number;
  /** In a list: the meal that the list opens at. */
  focused?: boolean;
  /** Counts the meals of one day and meal type from 1. Null for a meal that is the only one. */
  optionNumber?: number | null;
  /** On the open meal: the setting of the selected location. */
  pantrioShowPricesFullyLoaded?: boolean;
}

/** The pickup code of a box reads as its letter prefix, a blank and its eater number. */
export interface BoxLabel {
  letterPrefix: string;
  eaterNumber: number;
  eaterName: string;
  menuItemId: number;
}

export interface PantrioOrderLine {
  itemId: number;
  mealId: number;
  /** One name for each unit. */
  namesOnBoxes: string[];
  quantity: number;
  /** The id of the user's product record. */
  userId: number;
  /** Only on saved lines. */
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

/** A meal without subsidy information has only the amounts. */
export type PantrioSubsidyRule = Partial<Omit<PantrioSubsidyInformation, 'userBuyIn'>> & PantrioSubsidyUsed;

/** By the week's Monday. */
export type WeeklySubsidyUsed = Record<string, { mealType: string; percentSubsidyUsed: number }[]>;

/** Percentages by the week's Monday, the day and the meal type. The meal type "" is the whole day. */
export type DailySubsidyUsed = Record<string, Record<string, Record<string, number>>>;

/** By day. */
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
  /** Empty means all. */
  mealTypes: string[];
  onlyMealsWithoutOrders: boolean;
  onlyWeeksWithMeals: boolean;
}

export interface MealItemFilters {
  allergenTagIds: number[];
  dietaryRestrictionTagIds: number[];
}
