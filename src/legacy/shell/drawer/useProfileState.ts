import { useNavigation } from '@react-navigation/native';

import { passScreenGate } from '@/core/navigation/navigation';
import { useTrackAnalytics } from '@/core/reporting/analytics';
import { EVENTS_TO_LOG_TO_FIREBASE as EVENTS } from '@/core/reporting/analyticsEvents';
import { isOrvaneUser } from '@/dashboard/state/user/staff';
import { selectHasCatering, selectHasPantrio } from '../../state/app/header';
import { mobile_change_context_location } from '../../state/app/location';
import { useProductContext } from '../../state/app/productHooks';
import { type Product, selectUser } from '../../state/app/user';
import { useLegacyDispatch, useLegacySelector } from '../../state/store';
import { PRODUCT_ROUTES } from '../productRoutes';
import { openPage } from './openPage';

/** The screens that the drawer opens, each with its analytics event. */
const LINKS = {
  CateringCalendar: EVENTS.calendarPageViewed,
  CateringOverview: null,
  Impersonate: null,
  IndividualPreferences: EVENTS.userPreferenceProfileViewed,
  InviteColleague: EVENTS.inviteColleagueViewed,
  LocationPreferences: EVENTS.locationPreferencesViewed,
  MyAccount: EVENTS.accountProfileViewed,
  PantrioCalendar: EVENTS.calendarPageViewed,
  PantrioOverview: null,
  PaymentHistory: EVENTS.paymentHistoryViewed,
  PreferenceSurvey: null,
};

export type DrawerPage = keyof typeof LINKS;
export type ProfileState = ReturnType<typeof useProfileState>;

export function useProfileState() {
  const dispatch = useLegacyDispatch();
  const navigation = useNavigation();
  const track = useTrackAnalytics();
  const context = useProductContext();
  const { email, id: userId } = useLegacySelector(selectUser);
  const hasPantrio = useLegacySelector(selectHasPantrio);
  const hasCatering = useLegacySelector(selectHasCatering);
  const hasProduct = hasPantrio || hasCatering;

  return {
    changeContext: (product: Product) => dispatch(mobile_change_context_location(product)),
    context,
    email,
    hasCatering,
    hasPantrio,
    hasProduct,
    isImpersonating: useLegacySelector((state) => state.impersonate.isImpersonating),
    isStaff: isOrvaneUser(email),
    /**
     * Opens a screen and closes the drawer. The screen gets no parameters, which also clears those of an earlier link.
     */
    navigationHandler: (route: DrawerPage) => {
      // Without a product, the screens don't exist. After a double tap, the drawer is already closing.
      if (!hasProduct || !navigation.isFocused()) return;
      passScreenGate(() => {
        if (!navigation.isFocused()) return;
        const event = LINKS[route];
        if (event) void track(event, { userId });
        openPage(route);
      }, route);
    },
    routes: PRODUCT_ROUTES[context ?? 'pantrio'],
  };
}
