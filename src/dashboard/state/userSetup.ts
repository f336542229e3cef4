/*
 * Loads what the dashboard needs before its first view and decides whether the user may enter. The
 * tags and the user are requested side by side, and the invitation templates follow once the
 * user's part has ended. setUpUser hands account, profile and cookies to the user's slice, or
 * undefined after starting a sign-out.
 */
import { askUntilLoaded, askUntilSettled } from '@/core/http/askAgain';
import type { SignOutReason } from '@/core/session/logout';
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
  redirectToLoginOnMobile: (reason: SignOutReason) => Promise<void>;
  /** Holds the stored session. */
  req?: { cookies?: SessionCookies | null };
}

/**
 * Leaves out the cookies and the profile, which travel as separate entries of the result.
 */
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
    const signOut = (reason: SignOutReason) => void redirectToLoginOnMobile(reason).catch(() => undefined);

    // Without a request the set-up starts from the store: it returns the parts already there and
    // sends nothing.
    if (!req) {
      const { cookies, userCompanyInfo, ...account } = selectUser(getState());
      return [account, userCompanyInfo, cookies];
    }
    const { cookies } = req;
    if (!cookies?.sso_session) return signOut('no session was stored');

    // The cookies are passed on explicitly, because the store doesn't get them until this thunk is
    // fulfilled.
    const [account, profile] = await Promise.all([
      askUntilLoaded(() => getCoreUser({ cookies })),
      askUntilLoaded(() => getUserData({ cookies })),
    ]);
    // The empty list needs its own check: isShutOut would let a user without locations in as long
    // as an order is to come.
    if (profile.assignedLocations.length === 0 || isShutOut(profile)) {
      return signOut('no office is open to the user');
    }

    // The profile's id is kept as multiUserId beside the account's own id. In the tests these are
    // 77 and 501.
    const { id: multiUserId, mySchedule } = profile;
    if (mySchedule) {
      const load = { paramCookies: cookies, userScheduleId: mySchedule };
      // unwrap turns a rejected action into a thrown error, without which a failure would look
      // like a success to askUntilSettled. The catch below lets the set-up go on without a
      // schedule.
      const ask = () => dispatch(fetchScheduleSettings(load)).unwrap();
      await askUntilSettled(ask).catch(() => undefined);
    }
    return [{ ...account, multiUserId }, profile, cookies];
  },
);

/** Loads everything that the dashboard needs before its first view. Never rejects. */
export const dashboardAppSetup = (setUp: SetUpArguments) => async (dispatch: V3Dispatch) => {
  const tags = askUntilLoaded(() => dispatch(loadMetatags({ paramCookies: setUp.req?.cookies })).unwrap());
  const user = dispatch(setUpUser(setUp));
  setTimeout(preloadTimeZones);
  // A dispatched thunk resolves even when it was rejected, so this await can't throw.
  await user;
  // The templates get no cookies passed, unlike the tags, so they are loaded after the user's
  // set-up has had its chance to store the session.
  await Promise.all([tags, dispatch(loadInviteColleagueEmailTemplates())]);
};
