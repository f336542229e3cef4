import type { SessionCookies } from '@/core/session/storage';
import type { DateValue } from '@/core/values/dates';

/** Records shared by all folders of the dashboard. Money is in whole cents. */

export type ProductType = 'refectra' | 'pantrio';
export type OrderingPhase = 'normal' | 'sdo' | 'lmo' | 'locked';
export type SubsidyType = 'full' | 'none' | 'partial_dollar' | 'partial_percentage';
export type ViewMenuBy = 'daily_locations' | 'daily_schedule' | 'weekly_locations' | 'weekly_schedule';

export interface CoreUser {
  id: number;
  email: string;
  name: string;
  isSsoUser: boolean;
  isManagedUser: boolean;
  dashboardVisited: boolean;
  anonymizeData: boolean;
  dashFilterAvailableItemsOnly: boolean;
  dashFilterMatchesTasteProfile: boolean;
}

export interface AssignedLocation {
  locationId: number;
  locationName: string;
  companyId: number;
  companyPersonId: number;
  isGuest: boolean;
  guestOrderingEnabled: boolean;
  upcomingOrderCount: number;
  isPrimaryLocation: boolean;
  isCompanyAdmin: boolean;
  isPantrioLocation: boolean;
  isCateringLocation: boolean;
  pantrioShowPricesFullyLoaded: boolean;
  companyName: string;
  locationNameToDisplay: string;
}

export interface GuestMealServiceLimit {
  mealType?: string | null;
  maxBudgetCents: number;
}

export interface Company {
  companyId: number;
  name: string;
  guestMealServiceLimits: GuestMealServiceLimit[];
  emailDomains: string[];
  acceptableFoodLeftoverPct?: number | null;
  allowEmployeeInvites: boolean;
  restrictDashboardData: boolean;
  showConsumptionDashToCompanyAdmins: boolean;
  displayKioskRatingsOnAdminClientDashboard: boolean;
}

/** A dietary need or an allergen of the user: `category` tells which. */
export interface DietaryRestriction extends Tag {
  category: number;
}

export interface UserCompanyInfo {
  id: number;
  assignedLocations: AssignedLocation[];
  companies: Company[];
  upcomingOrderCount: number;
  guestSubsidyType?: string | null;
  dietaryAllergenInfo: DietaryRestriction[];
  hasCompletedDietarySetup: boolean;
  hasCompletedSurvey: boolean;
  mySchedule?: number | null;
  myScheduleCreatedAt?: string | null;
  dash3ViewMenuBy: ViewMenuBy;
  dashFilterAvailableItemsOnly: boolean;
  dashFilterMatchesTasteProfile: boolean;
  orderPlacePopupViewed: boolean;
  notifyForNewGuests: boolean;
  anonymizeData: boolean;
}

export interface DashboardUser {
  id: number | null;
  email: string | null;
  name: string | null;
  isSsoUser: boolean;
  isManagedUser: boolean;
  multiUserId: number | null;
  dashboardVisited: boolean;
  cookies: SessionCookies | null;
  /** Empty until the set-up has stored the profile. */
  userCompanyInfo: Partial<UserCompanyInfo>;
}

/** The derived ordering state of a meal. A Refectra dish has only the first two flags. */
export interface MealLockFlags {
  isAfterMealAndOrderingClosed?: boolean;
  isDelivered?: boolean;
  isLocked?: boolean;
  isOpenForOrders?: boolean;
  isOpenForLastMinOrders?: boolean;
  isSample?: boolean;
  deliveryTime?: DateValue;
  lastMinOrdersLockTime?: DateValue;
  lockTime?: DateValue;
  normalLockTime?: DateValue;
  /** When last-minute ordering begins, in milliseconds. Only if that was ahead when the menu was loaded. */
  lastMinuteStart?: number;
}

export interface Vendor {
  id: number;
  /** Empty while nobody is known to cook the menu. */
  name: string;
  image?: string | null;
  isFavorite?: boolean;
}

export interface UserItemFeedback {
  id?: number | null;
  isPositive?: boolean | null;
  reasons?: number[];
  userFeedbackComment?: string | null;
}

export interface DishPrice {
  base: number;
  /** The price for subsidies, budgets and affordability. */
  effective: number;
  /** The price that is usually displayed. */
  priceWithServiceFees: number;
}

export interface SavorixScore {
  score: number | null;
  ratingsCount: number;
  likeCount: number;
  dislikeCount: number;
}

export type ItemAvailability =
  | 'available'
  | 'location_available'
  | 'limited'
  | 'sold_out'
  | 'at_location_capacity';

/** One dish of one meal. `id` and `mealId` together name the dish; `itemId` names its line. */
export interface MenuItem extends MealLockFlags {
  id: number;
  menuItemId: number;
  itemId: number | string;
  mealId: number;
  mealType: string;
  mealName?: string | null;
  time: string;
  timezone: string;
  productType: ProductType;
  location: AssignedLocation;
  vendor: Vendor;
  vendorFavoriteId?: number | null;
  itemFavoriteId?: number | null;
  isFavorite: boolean;
  dashboardStatus?: string;
  orderingPhase?: OrderingPhase | null;
  isLastMinuteOrderingEnabled?: boolean;
  isSdoEnabled?: boolean;
  sdoLockTime?: string | null;
  lastMinuteEndTime?: string | null;
  targetCuisineTag?: number | null;
  numPeople?: number;
  name: string;
  description?: string | null;
  image?: string | null;
  price: DishPrice;
  itemAvailability?: ItemAvailability;
  lastMinuteQuantityAvailable?: number | null;
  tags: number[];
  displayDietaryTags?: number[];
  displayAllergenTags?: number[];
  portionTier?: 'HEAVY' | 'STANDARD' | 'LIGHT' | null;
  totalOunces?: number | null;
  recommendationScore?: number | null;
  userItemFeedback?: UserItemFeedback | null;
  meetsUserDietaryRestrictions?: boolean;
  meetsUserPortioningTier?: boolean;
  isNew?: boolean;
  isSpicy?: boolean;
  isServedAtRoomTemperature?: boolean;
  isSdo?: boolean;
  isSdoWithLimits?: boolean;
  lastOrderDate?: string | null;
  isLiked?: boolean | null;
  lastRating?: boolean | null;
  savorix?: SavorixScore | null;
  isOrderedWhenFetched?: boolean;
  isAvailableWhenFetched?: boolean | null;
  /** Set by `keepPlaces`, and by an order on the full menu. Otherwise 0 for all dishes. */
  place?: number;
}

export interface MealVendor extends Vendor {
  isFavorite: boolean;
  isSample?: boolean;
  mealName?: string | null;
  targetCuisineTag?: number | null;
  vendorFavoriteId?: number | null;
}

/** The figures that the order total gives for one company, day and meal type. */
export interface SubsidyFigures {
  lowestLevelSubsidyRuleAmount?: number | null;
  remainingOrderableAmount?: number | null;
  subsidyRemaining?: number | null;
}

export interface UserSubsidyInformation extends SubsidyFigures {
  subsidyType?: SubsidyType | null;
  /** From 0 to 100. In the older interface's records it is a fraction. */
  subsidyPct?: number | null;
  canOrderInMeal?: boolean;
  userBuyIn?: number | null;
}

export interface WeeklyMealLimits {
  fullSubsidyDaysAvailable?: number | null;
  fullSubsidyDaysUsed?: number | null;
}

export interface Portioning {
  perPersonOz?: number;
  totalOz?: number;
  entrees?: { totalOz: number };
  sides?: { totalOz: number };
  other?: { totalOz: number };
}

/** One meal service of one location on one day. */
export interface MealService {
  locationId: number;
  locationNameToDisplay: string;
  mealType: string;
  time: string;
  timezone: string;
  mealServiceIsOnUserSchedule?: boolean;
  items: Partial<Record<ProductType, MenuItem[]>>;
  mealIds: number[];
  mealVendors: MealVendor[];
  deliveryStatus: Record<number, { cp: string; dashboardStatus?: string }>;
  numPeople: number;
  portioningMap: Record<number, Portioning | null | undefined>;
  recommendationMap: { entree: Record<number, number | null>; sides: Record<number, number | null> };
  hasBothRFAndPT: boolean;
  /** As loaded; `userSubsidyInformation` moves with the user's changes. */
  subsidyAvailable: SubsidyFigures;
  userSubsidyInformation: UserSubsidyInformation;
  weeklyMealLimits: WeeklyMealLimits | null;
}

export interface WeeklyMeal {
  id: number;
  productType: ProductType;
  vendor: Vendor;
  vendorFavoriteId?: number | null;
  isSample?: boolean;
  mealName?: string | null;
  targetCuisineTag?: number | null;
  numPeople?: number;
  orderCount?: number;
  timezone: string;
  mealAvailability?: 'available' | 'limited' | 'sold_out';
  entreesCount?: number;
  othersCount?: number;
  headcount?: number;
  pricePerPerson?: number;
  portioning?: Portioning | null;
  orderingPhase?: OrderingPhase | null;
  dashboardStatus?: string;
  isLastMinuteOrderingEnabled?: boolean;
  isSdoEnabled?: boolean;
  lockTime?: string | null;
  sdoLockTime?: string | null;
  lastMinuteEndTime?: string | null;
}

export interface WeeklyMealService {
  locationId: number;
  companyId: number;
  isGuest: boolean;
  locationNameToDisplay: string;
  mealType: string;
  time: string;
  timezone: string;
  mealServiceIsOnUserSchedule?: boolean;
  userSubsidyInformation?: UserSubsidyInformation;
  meals: WeeklyMeal[];
  mealIds: number[];
  mealVendors: MealVendor[];
  deliveryStatus: Record<number, never>;
  hasBothRFAndPT: boolean;
  numPeople: number;
  orderCount: number;
}

/** One order line. `names` has one entry for each box. A line that was never saved has no `id`. */
export interface UserOrder {
  id?: number;
  item: number;
  meal: number;
  quantity: number;
  names: string[];
  /** The saved quantity, kept while the user's change is not yet confirmed. */
  originalQuantity?: number | null;
  oldQuantity?: number | null;
}

/** A line as the backend holds it. */
export type StoredOrder = UserOrder & { id: number };

/** Order totals keep the backend's own spelling: their keys are dates and meal types. */
export interface OrderTotalSubsidyFigures {
  lowest_level_subsidy_rule_amount?: number | null;
  remaining_orderable_amount?: number | null;
  subsidy_remaining?: number | null;
  full_subsidy_days_used?: number | null;
  full_subsidy_days_available?: number | null;
}

export interface OrderTotalItem {
  id: number;
  name: string;
  image?: string | null;
  quantity: number;
  location_id: number;
  location_name: string;
}

export interface OrderTotalMealType extends OrderTotalSubsidyFigures {
  num_items: number;
  subtotal: number;
  items: OrderTotalItem[];
}

export interface OrderTotalDay {
  subtotal: number;
  subsidy: number;
  daily_user_charge?: number | null;
  meal_types: Record<string, OrderTotalMealType>;
}

export interface OrderTotalCompany {
  id: number;
  name: string;
  subtotal: number;
  subsidy: number;
  weekly_user_charge?: number | null;
  days: Record<string, OrderTotalDay>;
}

export interface OrderTotal {
  companies?: OrderTotalCompany[];
}

export interface MealServiceOrderTotal extends OrderTotalSubsidyFigures {
  items: (OrderTotalItem & { cost: number })[];
  subtotal: number;
  subsidy: number;
  taxes_and_fees: number;
  subtotal_other_services: number;
  total: number;
  total_this_service: number;
  daily_user_charge?: number | null;
  weekly_user_charge?: number | null;
}

/** A meal service that waits for a rating. */
export interface RatingMealService {
  /** Null when the service doesn't come from the list of unrated ones. */
  id: string | null;
  index: number;
  date: string;
  time: string;
  timezone: string;
  locationId: number;
  mealIds: number[];
  mealType: string;
  productType: ProductType;
}

export interface Tag {
  id: number;
  name: string;
}

export interface TagDictionary {
  allergen: Record<number, Tag>;
  cuisine: Record<number, Tag>;
  dietary: Record<number, Tag>;
}

export interface AppError {
  message: string;
  stack?: string;
  name: string;
  timestamp: string;
  data?: unknown;
  isBlocker?: boolean;
  notice?: string;
  doNotNotifySentry: boolean;
  sentryExtras?: unknown;
  showDefaultMessage?: boolean;
}

export interface PaymentMethod {
  id: number;
  brand: string;
  obscuredNumber: string;
  expMonth: string;
  expYear: string;
  /** A future order not yet billed: the card can't be deleted before. Null or an empty record when there is none. */
  unpaidMeal?: { date?: string; timezone?: string } | null;
}
