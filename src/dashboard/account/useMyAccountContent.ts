import { useState } from 'react';

import { type DashboardRoutes, navigate, PAGE_NAME } from '@/core/navigation/navigation';
import { logout } from '@/core/session/logout';
import { useTrackAnalytics } from '@/dashboard/common/useTrackAnalytics';
import { V3_TRACKING_EVENTS } from '@/dashboard/state/constants/analyticsEvents';
import { SUPPORT_EMAIL } from '@/dashboard/state/constants/menuConstants';
import { selectIsUserOrvaneUser } from '@/dashboard/state/user/userSelectors';
import { useV3Selector } from '@/dashboard/state/v3State';
import { openAddress } from '@/platform/links';
import { endImpersonation } from './impersonation/impersonationSteps';

type MenuRoute = Extract<
  keyof DashboardRoutes,
  | 'Account Info'
  | 'Billing Info'
  | 'Impersonate'
  | 'Invite Colleague'
  | 'My Schedule Settings'
  | 'Notifications'
>;

const { contactSupportClickOnLeftRail, inviteColleagueClickOnLeftRail } = V3_TRACKING_EVENTS.generalNav;

const getTrackingEventForRoute = (route: MenuRoute) =>
  route === PAGE_NAME.inviteColleague ? inviteColleagueClickOnLeftRail : '';

/** Nothing happens when no application can open the address. */
const openLink = (address: string) => void openAddress(address).catch(() => undefined);

export function useMyAccountContent(isImpersonating: boolean) {
  const track = useTrackAnalytics();
  const isOrvaneUser = useV3Selector(selectIsUserOrvaneUser);
  const [isSigningOut, setIsSigningOut] = useState(false);
  return {
    handleContactSupport: () => {
      void track(contactSupportClickOnLeftRail);
      openLink(`mailto:${SUPPORT_EMAIL}`);
    },
    handleLogout: () => {
      setIsSigningOut(true);
      // The spinner stays until the restart has replaced the screen.
      (isImpersonating ? endImpersonation() : logout('the user has chosen it')).catch(() =>
        setIsSigningOut(false),
      );
    },
    isOrvaneUser,
    isSigningOut,
    navigateToRoute: (route: MenuRoute) => {
      void track(getTrackingEventForRoute(route));
      navigate(route);
    },
    openLink,
  };
}
