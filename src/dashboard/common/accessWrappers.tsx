import type { ReactNode } from 'react';
import { shallowEqual } from 'react-redux';

import type { AssignedLocation, SavorixScore } from '@/dashboard/state/records';
import { selectUser } from '@/dashboard/state/user/userSelectors';
import { useV3Selector, type V3State } from '@/dashboard/state/v3State';
import { showSavorixScore } from './savorixRule';
import { selectUserLocationsState } from './useUserLocationsState';

/** Each wrapper shows or hides its children according to the user's company, locations and account. */

interface WrapperProps {
  children: ReactNode;
}

const isRestricted = (state: V3State) =>
  selectUserLocationsState(state).isRestrictedDashboardDataAtAnyCompany;
const isGuestOnly = (state: V3State) => selectUserLocationsState(state).isUserGuestOnly;

/** Administrators still see the children. */
export function RestrictedViewWrapper({ children }: WrapperProps) {
  const isHidden = useV3Selector(
    (state) => isRestricted(state) && !selectUserLocationsState(state).isUserAdminOnAnyLocation,
  );
  return isHidden ? null : children;
}

export function RestrictedProfileBuilderWrapper({ children }: WrapperProps) {
  return useV3Selector(isRestricted) ? null : children;
}

interface GuestLocationProps extends WrapperProps {
  location?: Partial<Pick<AssignedLocation, 'isGuest'>> | null;
}

export function RestrictedGuestLocationWrapper({ children, location }: GuestLocationProps) {
  const isUserGuestOnly = useV3Selector(isGuestOnly);
  return isUserGuestOnly || location?.isGuest ? null : children;
}

export function RestrictedRFLocationWrapper({ children }: WrapperProps) {
  return useV3Selector((state) => selectUserLocationsState(state).isUserRfOnly) ? null : children;
}

export function RestrictedInviteColleagueWrapper({ children }: WrapperProps) {
  const isShown = useV3Selector(
    (state) => selectUserLocationsState(state).isInvitingColleaguesAllowed && !isGuestOnly(state),
  );
  return isShown ? children : null;
}

/** Also works in the older interface, whose store has both flags in the same place. */
export const useManagedSsoUser = () =>
  useV3Selector((state) => {
    const { isManagedUser, isSsoUser } = selectUser(state);
    return { isManagedUser, isSsoUser };
  }, shallowEqual);

export function RestrictManagedUser({ children }: WrapperProps) {
  return useManagedSsoUser().isManagedUser ? null : children;
}

export function RestrictedSSOWrapper({ children }: WrapperProps) {
  return useManagedSsoUser().isSsoUser ? null : children;
}

interface SavorixProps extends WrapperProps {
  isPantrio: boolean;
  savorix?: Pick<SavorixScore, 'ratingsCount' | 'score'> | null;
}

export const RestrictedSavorixViewWrapper = ({ children, isPantrio, savorix }: SavorixProps) =>
  showSavorixScore(savorix, isPantrio) ? children : null;
