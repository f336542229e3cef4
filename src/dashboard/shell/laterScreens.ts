/* oxlint-disable typescript/no-unsafe-member-access -- `require` has no types; the phone test opens every screen */

/**
 * The screens that the start doesn't need. Each one's code runs when it is first opened: with `require` rather than
 * `import()`, so that it opens in the frame of the tap, without a spinner.
 */
export const laterScreens = {
  AccountInfo: () => require('@/dashboard/account/info/AccountInfo').AccountInfo,
  BillingInfo: () => require('@/dashboard/account/billing/BillingInfo').BillingInfo,
  Impersonate: () => require('@/dashboard/account/impersonation/Impersonate').Impersonate,
  InviteColleague: () => require('@/dashboard/account/invite/InviteColleague').InviteColleague,
  MealDetails: () => require('@/dashboard/meal_details/MealDetails').MealDetails,
  MyAccount: () => require('@/dashboard/account/MyAccount').MyAccount,
  MyScheduleSettings: () => require('@/dashboard/account/schedule/MyScheduleSettings').MyScheduleSettings,
  Notifications: () => require('@/dashboard/account/notifications/Notifications').Notifications,
  Orders: () => require('@/dashboard/orders/Orders').Orders,
  TasteProfile: () => require('@/dashboard/taste_profile/TasteProfile').TasteProfile,
  UserGuide: () => require('@/dashboard/account/guide/UserGuide').UserGuide,
  UserGuideTabs: () => require('@/dashboard/account/guide/UserGuideTabs').UserGuideTabs,
};
