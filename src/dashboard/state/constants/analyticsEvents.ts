/** The names of the product-analytics events, by area of the dashboard. */
export const V3_TRACKING_EVENTS = {
  generalNav: {
    calendarClickOnLeftRail: 'app3_leftrail_cal_click',
    ordersClickOnLeftRail: 'app3_leftrail_orders_click',
    tasteProfileClickOnLeftRail: 'app3_leftrail_tasteprofile_click',
    myAccountClickOnLeftRail: 'app3_leftrail_myaccount_click',
    insightsClickOnLeftRail: 'app3_leftrail_insights_click',
    myCompanyClickOnLeftRail: 'app3_leftrail_mycompany_click',
    inviteColleagueClickOnLeftRail: 'app3_leftrail_invitecolleague_click',
    contactSupportClickOnLeftRail: 'app3_leftrail_support_click',
    orderFlyoutClick: 'app3_cal_order_flyout_click',
  },
  calendar: {
    menuItemDetailedViewClick: 'app3_cal_mealservice_itemdetails_click',
    clientFilterClick: 'app3_cal_clientfilter_click',
    clientFilterApplyClick: 'app3_cal_clientfilter_apply_click',
    clickAvailableItemsOnly: 'app3_cal_clientfilter_availableitems_click',
    clickMatchesMyTasteProfile: 'app3_cal_clientfilter_matchestasteprofile_click',
    clicksOrder: 'app3_cal_mealservice_item_order',
    clicksViewFullMenu: 'app3_cal_mealservice_viewmenu_click',
    scrollLeftOnMealService: 'app3_cal_mealservice_scroll_left',
    scrollRightOnMealService: 'app3_cal_mealservice_scroll_right',
  },
  mealDetails: {
    menuItemDetailedViewClick: 'app3_mealdetails_itemdetails_click',
    clickQuickFilters: 'app3_mealdetails_quickfilter_click',
    clicksOrder: 'app3_mealdetails_item_order',
  },
  tasteProfile: {
    clicksCompleteTasteProfileFromQuickReminderModal: 'app3_quickremindermodal_tasteprofile_click',
    clicksUpdatePreferencesFromTasteProfile: 'app3_tasteprofile_updatepref_click',
    clicksAddTasteProfileFromRatingInterrupt: 'app3_rating_tasteprofileinterrupt_click',
    clicksUpdatePreferencesFromRatingModal: 'app3_rating_updatepref_click',
  },
  orders: {
    ordersUpcomingClick: 'app3_orders_upcoming_click',
    ordersPastClick: 'app3_orders_past_click',
    ordersInvoicesClick: 'app3_orders_invoices_click',
    ordersUpcomingItemClick: 'app3_orders_upcoming_item_click',
    ordersPastItemClick: 'app3_orders_past_item_click',
    ordersInvoicesItemClick: 'app3_orders_invoices_item_click',
  },
  userManagement: {
    userManagementSyncUserClick: 'app3_user_mgmt_sync_user_click',
  },
} as const;
