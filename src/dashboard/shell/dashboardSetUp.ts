import { logout } from '@/core/session/logout';
import { resumeSession } from '@/core/session/resumeSession';
import { DATE_FORMATS, getToday, skipWeekend } from '@/core/values/dates';
import { presetWeek } from '@/dashboard/common/useWeekSelectionState';
import { setCalendarFilters } from '@/dashboard/data/calendar/calendarActions';
import { selectUser } from '@/dashboard/state/user/userSelectors';
import { dashboardAppSetup } from '@/dashboard/state/userSetup';
import type { V3Dispatch, V3State } from '@/dashboard/state/v3State';
import { setReportedUser } from '@/platform/errorReporting';
import { registerDevice } from '@/signin/registerDevice';

/** Loads the stored session's user, and names them to the error reports and the push service. Never rejects. */
export const V3MobileDashboardAppSetUp =
  () =>
  async (dispatch: V3Dispatch, getState: () => V3State): Promise<void> => {
    // The store contains the date on which the app started, but the user may have signed in only a day later.
    const today = getToday(DATE_FORMATS.YYYYMMDD);
    dispatch(setCalendarFilters({ date: skipWeekend(today) }));
    dispatch(presetWeek(today));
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
