/** Guests: people whom a company lets order at a location without being employees there. */

export const GUEST_SUBSIDY_TYPES = {
  unsubsidized: 'unsubsidized',
  companySubsidy: 'company_subsidy',
} as const;

/**
 * Keyed by the values and not by the names above, so that a value from a guest's record finds its
 * label: 'company_subsidy' gives 'Company Subsidy'.
 */
export const GUEST_SUBSIDY_TYPES_LABELS = {
  [GUEST_SUBSIDY_TYPES.unsubsidized]: 'Unsubsidized',
  [GUEST_SUBSIDY_TYPES.companySubsidy]: 'Company Subsidy',
} as const;

/**
 * The label is read as `company_subsidy` because the label table is keyed by value, while the
 * value itself is read by its camel-case name.
 */
export const GUEST_SUBSIDY_TYPES_OPTIONS = [
  { label: GUEST_SUBSIDY_TYPES_LABELS.unsubsidized, value: GUEST_SUBSIDY_TYPES.unsubsidized },
  { label: GUEST_SUBSIDY_TYPES_LABELS.company_subsidy, value: GUEST_SUBSIDY_TYPES.companySubsidy },
] as const;

// Terms of guest administration, which the phone doesn't offer.

export const GUEST_ACCESS_TYPES = { specificMeals: 'specific_meals', allMeals: 'all_meals' } as const;

/**
 * Keyed by value like the subsidy labels, hence `all_meals` and `specific_meals` where they are
 * read below.
 */
export const GUEST_ACCESS_TYPES_LABELS = {
  [GUEST_ACCESS_TYPES.specificMeals]: 'Specific Meals',
  [GUEST_ACCESS_TYPES.allMeals]: 'All Meals',
} as const;

/**
 * `userType` offers two independent traits in one list, subsidy and access. Their four values are
 * all different, so a chosen value tells which trait it filters. `status` has an 'all' entry,
 * `userType` has none.
 */
export const GUEST_USER_TABLE_FILTERS = {
  status: [
    { label: 'All', value: 'all' },
    { label: 'Active', value: 'active' },
    { label: 'Expired', value: 'expired' },
    { label: 'Paused', value: 'paused' },
  ],
  userType: [
    ...GUEST_SUBSIDY_TYPES_OPTIONS,
    { label: GUEST_ACCESS_TYPES_LABELS.all_meals, value: GUEST_ACCESS_TYPES.allMeals },
    { label: GUEST_ACCESS_TYPES_LABELS.specific_meals, value: GUEST_ACCESS_TYPES.specificMeals },
  ],
} as const;

/**
 * Each value repeats its key. For dates the direction is part of the value, so a choice needs no
 * separate ascending or descending flag.
 */
export const GUEST_USER_SORT_OPTIONS = {
  name: { label: 'Name', value: 'name' },
  status: { label: 'Status (Active/Expired/Paused)', value: 'status' },
  startDateNewestFirst: { label: 'User Start date (Newest first)', value: 'startDateNewestFirst' },
  startDateOldestFirst: { label: 'User Start date (Oldest first)', value: 'startDateOldestFirst' },
  lastOrderDateNewestFirst: { label: 'Last Order date (Newest first)', value: 'lastOrderDateNewestFirst' },
  lastOrderDateOldestFirst: { label: 'Last Order date (Oldest first)', value: 'lastOrderDateOldestFirst' },
} as const;

/**
 * Each value repeats its key, so an action can be found in this table by its value.
 */
export const GUEST_USER_TABLE_BULK_ACTIONS = {
  addGuestMeals: { label: 'Add Guest Meals', value: 'addGuestMeals' },
  deleteGuests: { label: 'Delete Guests', value: 'deleteGuests' },
  pauseGuests: { label: 'Pause Guests', value: 'pauseGuests' },
} as const;

/**
 * A change of subsidy costs the guest only the unlocked orders; the two texts on deletion below
 * speak of all existing ones.
 */
export const GUEST_USER_SUBSIDY_CHANGE_CONFIRMATION_TEXT =
  'All Existing and unlocked orders for the selected user will be deleted';
export const GUEST_USER_DELETE_CONFIRMATION_TEXT = 'All Existing Orders for the user will be deleted';
/**
 * The wording for several guests; the text above is for one.
 */
export const GUEST_USER_BULK_DELETE_CONFIRMATION_TEXT =
  'All Existing Orders for the selected users will be deleted';
/**
 * Pausing differs from deleting in that existing orders stay.
 */
export const GUEST_USER_BULK_PAUSE_CONFIRMATION_TEXT =
  'All Existing orders for the selected users will remain unchanged. Users will still be able to access those specific meals.';
/**
 * Meant for a guest with unlocked orders at a location that is being disabled; it announces that
 * they will be deleted.
 */
export const GUEST_USER_LOCATION_CHANGE_WITH_ORDERS_CONFIRMATION_TEXT =
  'This user has unlocked orders at a disabled guest location, which will be deleted.';
/**
 * Agrees with the bulk text on pausing: future meals are closed to the guest, existing orders
 * remain. Change the two together.
 */
export const PAUSE_HELP_TEXT =
  'By clicking on this, you can pause a specific guest user. When paused, the user will no longer be able to see future meals or place orders. Pausing a user will NOT affect any existing orders the user may have placed.';
/**
 * A CSS length in rem, so it grows with the root font size.
 */
export const GUEST_USER_CONFIRMATION_MODAL_HEIGHT = '16rem';
