/** The guides' topics and pictures. No imports: the script that makes the pictures reads this file too. */

/** Which meal services the user's locations have. Also the folder of the pictures for that mix. */
export const URL_PRODUCT_TYPES = { refectra: 'refectra', pantrio: 'pantrio', combira: 'combira' } as const;

export type ProductMix = keyof typeof URL_PRODUCT_TYPES;

export interface GuideTab {
  label: string;
  value: string;
  /** File names on the image service, which really are this irregular. Empty if there is no picture for the mix. */
  urls: Record<ProductMix, string>;
}

const tab = (label: string, urls: GuideTab['urls']): GuideTab => ({ label, urls, value: label });

const COMMON_CALENDAR_TOP_NAV_ITEMS = [
  tab('Overview', {
    refectra: 'refectra/RF_Calendar_Overview.jpg',
    pantrio: 'pantrio/PT_Calendar_Overview.jpg',
    combira: 'combira/CB_Calendar_Overview.jpg',
  }),
  tab('Schedule and Locations', {
    refectra: 'refectra/RF_Calendar_Schedule_and_Locations.jpg',
    pantrio: 'pantrio/PT_Calendar_Schedule_and_Locations.jpg',
    combira: 'combira/CB_Calendar_Schedule_and_Locations.jpg',
  }),
  tab('Meal Calendar Navigation', {
    refectra: 'refectra/RF_Calendar_Meal_Calendar_Navigation.jpg',
    pantrio: 'pantrio/PT_Calendar_Meal_Calendar_Navigation.jpg',
    combira: 'combira/CB_Calendar_Meal_Calendar_Navigation.jpg',
  }),
  tab('Menu Item Details', {
    refectra: 'refectra/RF_Calendar_Menu_Item_Details.jpg',
    pantrio: 'pantrio/PT_Calendar_Menu_Item_Details.jpg',
    combira: 'combira/CB_Calendar_Menu_Item_Details.jpg',
  }),
  tab('Order Summary', {
    refectra: '',
    pantrio: 'pantrio/PT_Calendar_Order_Summary',
    combira: 'combira/CB_Calendar_Order_Summary',
  }),
];

const COMMON_MEAL_DETAILS_TOP_NAV_ITEMS = [
  tab('Overview', {
    refectra: 'refectra/RF_Meal_Details_Overview.jpg',
    pantrio: 'pantrio/PT_Meal_Details_Overview.jpg',
    combira: 'combira/CB_Meal_Details_Overview.jpg',
  }),
  tab('Future Meal', {
    refectra: 'refectra/RF_Meal_Details_Future_Meals.jpg',
    pantrio: 'pantrio/PT_Meal_Details_Future_Meal.jpg',
    combira: 'combira/CB_Meal_Details_Future_Meals.jpg',
  }),
  tab('Past Meal', {
    refectra: 'refectra/RF_Meal_Details_Past_Meals.jpg',
    pantrio: 'pantrio/PT_Meal_Details_Past_Meals.jpg',
    combira: 'combira/CB_Meal_Details_Past_Meal.jpg',
  }),
];

const COMMON_SCHEDULE_SETTINGS_TOP_NAV_ITEMS = [
  tab('Overview', {
    refectra: 'refectra/RF_Schedule_Settings_Overview.jpg',
    pantrio: 'pantrio/PT_Schedule_Settings_Overview.jpg',
    combira: 'combira/CB_Schedule_Settings_Overview.jpg',
  }),
  tab('Schedule Settings', {
    refectra: 'refectra/RF_Schedule_Settings_Schedule_Settings.jpg',
    pantrio: 'pantrio/PT_Schedule_Settings_Schedule_Settings',
    combira: 'combira/CB_Schedule_Settings_Schedule_Settings.jpg',
  }),
  tab('Update Preferences', {
    refectra: 'refectra/RF_Schedule_Settings_Update_Preferences.jpg',
    pantrio: 'pantrio/PT_Schedule_Settings_Update_Preferences.jpg',
    combira: 'combira/CB_Schedule_Settings_Update_Preferences.jpg',
  }),
];

const COMMON_RATINGS_FEEDBACK_TOP_NAV_ITEMS = [
  tab('Overview', {
    refectra: 'refectra/RF_Rating_Feedback_Overview.jpg',
    pantrio: 'pantrio/PT_Rating_Feedback_Overview.jpg',
    combira: 'combira/CB_Rating_Feedback_Overview.jpg',
  }),
  tab('Rate Overall Menu Options', {
    refectra: 'refectra/RF_Rating_Feedback_Rate_Overall_Menu_Options.jpg',
    pantrio: 'pantrio/PT_Rating_Feedback_Rate_Overall_Menu_Options.jpg',
    combira: 'combira/CB_Rating_Feedback_Rate_Overall_Menu_Options.jpg',
  }),
  tab('Rating Your Meal', {
    refectra: 'refectra/RF_Rating_Feedback_Rating_Your_Meal.jpg',
    pantrio: 'pantrio/PT_Rating_Feedback_Rating_Your_Meal.jpg',
    combira: 'combira/CB_Rating_Feedback_Rating_Your_Meal.jpg',
  }),
];

export const TABS = {
  Calendar: { tabs: COMMON_CALENDAR_TOP_NAV_ITEMS },
  'Meal Details': { tabs: COMMON_MEAL_DETAILS_TOP_NAV_ITEMS },
  'Schedule Settings': { tabs: COMMON_SCHEDULE_SETTINGS_TOP_NAV_ITEMS },
  'Rating And Feedback': { tabs: COMMON_RATINGS_FEEDBACK_TOP_NAV_ITEMS },
};

export type GuideName = keyof typeof TABS;

/** The tabs that a user of that mix is offered. */
export const getGuideTabs = (name: GuideName, mix: ProductMix): GuideTab[] =>
  TABS[name].tabs.filter(({ urls, value }) => urls[mix] !== '' && value !== 'Update Preferences');
