import { hasUnansweredRequestSince, markRequests } from '@/core/http/http';
import type { SessionCookies } from '@/core/session/storage';
import { preloadTimeZones } from '@/core/values/dates';
import { loadInviteColleagueEmailTemplates } from './invitations/inviteColleagueSlice';
import type { DashboardUser, UserCompanyInfo } from './records';
import { loadMetatags } from './tags/metaTagsSlice';
import { fetchScheduleSettings } from './user/scheduleSlice';
import { getCoreUser, getUserData } from './user/userApi';
import { selectUser } from './user/userSelectors';
import { createV3Thunk, type V3Dispatch } from './v3State';

interface SetUpArguments {
  isMobile: boolean;
  redirectToLoginOnMobile: () => Promise<void>;
  /** Holds the stored session. */
  req?: { cookies?: SessionCookies | null };
}

type Account = Omit<DashboardUser, 'cookies' | 'userCompanyInfo'>;
type SetUpResult = [account: Account, profile: Partial<UserCompanyInfo>, cookies: SessionCookies | null];

/** A guest whose locations are all closed keeps access until the last order is eaten. */
const isShutOut = ({ assignedLocations, upcomingOrderCount }: UserCompanyInfo) =>
  assignedLocations.every(({ guestOrderingEnabled, isGuest }) => isGuest && guestOrderingEnabled === false) &&
  upcomingOrderCount === 0;

export const setUpUser = createV3Thunk(
  'userSlice/setUpUser',
  async (
    { redirectToLoginOnMobile, req }: SetUpArguments,
    { dispatch, getState },
  ): Promise<SetUpResult | undefined> => {
    // Not awaited: the sign-out restarts the application, and its failure changes nothing here.
    const signOut = () => void redirectToLoginOnMobile().catch(() => undefined);

    if (!req) {
      const { cookies, userCompanyInfo, ...account } = selectUser(getState());
      return [account, userCompanyInfo, cookies];
    }
    const { cookies } = req;
    if (!cookies?.sso_session) return signOut();

    const start = markRequests();
    const [account, profile] = await Promise.allSettled([getCoreUser({ cookies }), getUserData({ cookies })]);
    if (account.status === 'rejected' || profile.status === 'rejected') {
      // Without a network the session may still be valid.
      return hasUnansweredRequestSince(start) ? undefined : signOut();
    }
    if (profile.value.assignedLocations.length === 0 || isShutOut(profile.value)) return signOut();

    const { id: multiUserId, mySchedule } = profile.value;
    if (mySchedule) {
      await dispatch(fetchScheduleSettings({ paramCookies: cookies, userScheduleId: mySchedule }));
    }
    return [{ ...account.value, multiUserId }, profile.value, cookies];
  },
);

/** Loads everything that the dashboard needs before its first view. Never rejects. */
export const dashboardAppSetup = (setUp: SetUpArguments) => async (dispatch: V3Dispatch) => {
  // Requested before the user's set-up starts: that ends the session unless one of the requests made since then got no
  // answer, and this one must not count.
  const tags = dispatch(loadMetatags({ paramCookies: setUp.req?.cookies }));
  const user = dispatch(setUpUser(setUp));
  setTimeout(preloadTimeZones);
  await user;
  await Promise.all([tags, dispatch(loadInviteColleagueEmailTemplates())]);
};
