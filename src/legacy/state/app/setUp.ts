/*
 * Takes the application from a stored session to its first screen. The session gives the cookies,
 * the cookies load the user, and the user's offices decide the product and the screen. Each step
 * reads what the one before put into the store, so their order matters. A user without a product
 * is logged out, and the rest of the set-up is skipped.
 */
import { startInMain } from '@/core/navigation/navigation';
import { logout } from '@/core/session/logout';
import { resumeSession } from '@/core/session/resumeSession';
import { getNavigateToSurvey, setNavigateToSurvey } from '@/core/session/storage';
import { setReportedUser } from '@/platform/errorReporting';
import { requestPushPermission } from '@/platform/push';
import { registerDevice } from '@/signin/registerDevice';
import { PAGES } from '../../constants';
import { loadInviteColleagueEmailTemplates } from '../account/inviteColleague';
import { setReminderModalsVisibility } from '../reminders/remindersOperations';
import type { LegacyThunk } from '../store';
import { setupCateringSummary } from '../summary/cateringSummaryOperations';
import { selectProductContext } from './header';
import { initContext, initLocation } from './location';
import { selectUser } from './user';
import { set_up_user } from './userOperations';

/** Chooses the product and the offices, and opens the first screen: after a registration the profile builder. */
export const mobile_init_location =
  ({ navigateToSurvey }: { navigateToSurvey: boolean }): LegacyThunk =>
  async (dispatch, getState) => {
    // Must come first: `initLocation` returns without choosing offices while no product is active.
    dispatch(initContext());
    await dispatch(initLocation());
    // Neither awaited nor allowed to fail the start, so the first screen doesn't depend on the
    // user's reply.
    requestPushPermission().catch(() => undefined);
    const product = selectProductContext(getState());
    if (!product) {
      await logout('no office is open to the user');
    } else if (navigateToSurvey) {
      startInMain('PreferenceSurvey');
      await setNavigateToSurvey(false);
    } else if (product === 'pantrio') {
      startInMain(PAGES.pantrioCalendar);
    } else {
      void dispatch(setupCateringSummary());
      startInMain(PAGES.cateringCalendar);
    }
  };

/** Loads the stored session's user and opens their first screen. */
export const mobile_dashboard_app_set_up = (): LegacyThunk => async (dispatch, getState) => {
  const { cookies, isImpersonating } = await resumeSession(dispatch);
  // Read once and passed on, because `mobile_init_location` clears the stored flag before the
  // reminders need it.
  const navigateToSurvey = Boolean(await getNavigateToSurvey());
  await dispatch(set_up_user({ cookies }));
  const { email, id } = selectUser(getState());
  // The id is still null if the account could not be loaded.
  if (id !== null) setReportedUser(id);

  await dispatch(mobile_init_location({ navigateToSurvey }));
  if (!selectProductContext(getState())) return;

  void dispatch(loadInviteColleagueEmailTemplates());
  // Staff who view the application as another user must not get that user's messages.
  if (email && !isImpersonating) registerDevice(email).catch(() => undefined);
  await dispatch(setReminderModalsVisibility({ navigateToSurvey }));
};
