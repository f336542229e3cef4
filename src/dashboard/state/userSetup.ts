import { hasUnansweredRequestSince, markRequests } from '../../core/http';
import type { SessionCookies } from '../../core/storage';
import { loadInviteColleagueEmailTemplates } from './inviteColleagueSlice';
import { loadMetatags } from './metaTagsSlice';
import type { DashboardUser, UserCompanyInfo } from './records';
import { fetchScheduleSettings } from './scheduleSlice';
import { getCoreUser, getUserData } from './userApi';
import { selectUser } from './userSelectors';
import { createV3Thunk, type V3Dispatch } from './v3State';

interface SetUpArguments {
  isMobile: boolean;
  redirectToLoginOnMobile: () => Promise<void>;
  /** Holds the stored session. */
  req?: { cookies?: SessionCookies | null };
}

type Account = Omit<DashboardUser, 'cookies' | 'userCompanyInfo'>;
type SetUpResult = [account: Account, profile: Partial<UserCompanyInfo>, cookies: SessionCookies | null];

/** A guest of closed locations only stays until the last order is eaten. */
const isShutOut = ({ assignedLocations, upcomingOrderCount }: UserCompanyInfo) =>
  assignedLocations.every(({ guestOrderingEnabled, isGuest }) => isGuest && guestOrderingEnabled === false) &&
  upcomingOrderCount === 0;

export const setUpUser = createV3Thunk(
  'userSlice/setUpUser',
  async (
    { redirectToLoginOnMobile, req }: SetUpArguments,
    { dispatch, getState },
  ): Promise<SetUpResult | undefined> => {
    // The sign-out restarts the application: nobody waits for it, and its failure changes nothing here.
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
      // Without a network the session is as good as before.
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

/** Everything that the dashboard knows before its first view. Never fails to its caller. */
export const dashboardAppSetup = (setUp: SetUpArguments) => async (dispatch: V3Dispatch) => {
  // Asked for first: the user's set-up ends the session when none of its own requests stayed without an answer.
  const tags = dispatch(loadMetatags({ paramCookies: setUp.req?.cookies }));
  await dispatch(setUpUser(setUp));
  await Promise.all([tags, dispatch(loadInviteColleagueEmailTemplates())]);
};
