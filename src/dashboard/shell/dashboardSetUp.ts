import { logout } from '@/core/session/logout';
import { resumeSession } from '@/core/session/resumeSession';
import { selectUser } from '@/dashboard/state/user/userSelectors';
import { dashboardAppSetup } from '@/dashboard/state/userSetup';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { setReportedUser } from '@/platform/errorReporting';
import { registerDevice } from '@/signin/registerDevice';

/** Loads the stored session's user, and names them to the error reports and the push service. Never rejects. */
export const V3MobileDashboardAppSetUp =
  () =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    const { cookies, isImpersonating } = await resumeSession(dispatch);
    await dispatch(
      dashboardAppSetup({
        isMobile: true,
        redirectToLoginOnMobile: logout,
        req: { cookies },
      }),
    );
    const { email, id } = selectUser(getState());
    if (id === null) return;
    setReportedUser(id);
    // Staff who view the application as another user must not get that user's messages.
    if (email && !isImpersonating) await registerDevice(email).catch(() => undefined);
  };
