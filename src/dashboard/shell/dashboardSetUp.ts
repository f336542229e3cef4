import { setImpersonateSession } from '@/core/session/impersonation';
import { logout } from '@/core/session/logout';
import { getCookies, getImpersonateSession, setAuthState } from '@/core/session/storage';
import { selectUser } from '@/dashboard/state/user/userSelectors';
import { dashboardAppSetup } from '@/dashboard/state/userSetup';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { setReportedUser } from '@/platform/errorReporting';
import { registerDevice } from '@/signin/registerDevice';

/** Loads the stored session's user, and names them to the error reports and the push service. Never rejects. */
export const V3MobileDashboardAppSetUp =
  () =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    await setAuthState(true);
    const cookies = await getCookies();
    const impersonation = await getImpersonateSession();
    if (impersonation) dispatch(setImpersonateSession(impersonation));

    await dispatch(dashboardAppSetup({ isMobile: true, redirectToLoginOnMobile: logout, req: { cookies } }));
    const { email, id } = selectUser(getState());
    if (id === null) return;
    setReportedUser(id);
    // Staff who view the application as another user must not get that user's messages.
    if (email && !impersonation) await registerDevice(email).catch(() => undefined);
  };
