/**
 * Each component hides a part of a screen from some users. Content that is passed as a function is created only if it
 * is shown.
 */

import type { ReactNode } from 'react';

import { selectActiveLocation, selectActiveProductRecord } from '../state/app/header';
import { type LegacyState, useLegacySelector } from '../state/store';

interface WrapperProps {
  children: () => ReactNode;
}

const selectCompany = (state: LegacyState) => selectActiveProductRecord(state)?.company;

export function RestrictedGuestLocationWrapper({ children }: WrapperProps) {
  return useLegacySelector((state) => selectActiveLocation(state)?.is_guest) ? null : children();
}

export function RestrictedProfileBuilderWrapper({ children }: WrapperProps) {
  return useLegacySelector((state) => selectCompany(state)?.restrictDashboardData) ? null : children();
}

export function RestrictedInviteColleagueWrapper({ children }: WrapperProps) {
  return useLegacySelector((state) => selectCompany(state)?.allow_employee_invites) ? children() : null;
}

export function RestrictedSubsidyBarWrapper({ children }: { children: ReactNode }) {
  return useLegacySelector((state) => selectCompany(state)?.hide_subsidy_used) ? null : children;
}

interface SavorixWrapperProps extends WrapperProps {
  savorix: { score?: number | null; ratingsCount?: number | null } | null | undefined;
}

/** Hides a low score until enough people have rated. */
export function RestrictedSavorixViewWrapper({ savorix, children }: SavorixWrapperProps) {
  const { score, ratingsCount } = savorix ?? {};
  const isBelow = (value: number | null | undefined, limit: number) =>
    value !== undefined && (value ?? 0) < limit;
  return isBelow(score, 75) && isBelow(ratingsCount, 14) ? null : children();
}
