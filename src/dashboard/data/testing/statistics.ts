import { selectAppErrors } from '@/dashboard/state/appErrorsSlice';
import type { UserCompanyInfo } from '@/dashboard/state/records';
import { makeLocation } from '@/dashboard/state/testing/dishes';
import { makeUser } from '@/dashboard/state/testing/makers';
import { serve } from '@/dashboard/state/testing/server';
import { makeStore } from '@/dashboard/state/testing/store';
import type { V3State } from '@/dashboard/state/v3State';

/** A user with two offices, and a backend whose statistics name the office or the user that they belong to. */

export const HARBOUR = makeLocation({ locationId: 12 });
export const MILL = makeLocation({ locationId: 13, isPrimaryLocation: false });

export const ofOffice = (id: number, rest: string) => `GET /api/v4/company_address/${id}/${rest}`;
export const ofUser = (rest: string) => `GET /api/v4/catering/users/501/${rest}`;
export const recent = (isLiked: boolean) =>
  `GET /api/v4/recent_user_item_feedback?is_positive=${isLiked}&limit=15`;
export const USER_PARTNERS = ofUser('top_vendors?address_id=12&company=3');
export const SURVEYS = 'GET /cateringsurvey/api/user_survey/';

const CATEGORIES = [7, 6, 4, 25];
export const tagRequestsOf = (id: number) =>
  CATEGORIES.map((tags) => ofOffice(id, `top_tags?category=${tags}`));

const officeAnswers = (id: number) => ({
  ...Object.fromEntries(
    tagRequestsOf(id).map((request, place) => [
      request,
      { results: [{ id, scaled_pct: CATEGORIES[place] }] },
    ]),
  ),
  [ofOffice(id, 'location_info')]: { results: { survey_completion_pct: id } },
  [ofOffice(id, 'top_menu_items?limit=15')]: { results: [{ name: `Best of ${id}` }] },
  [ofOffice(id, 'top_menu_items?limit=15&reverse=1')]: { results: [{ name: `Worst of ${id}` }] },
  [ofOffice(id, 'dietary_allergen_info')]: {
    results: [12, 13, 7].map((category) => ({ category, tag: 'Soy', tag_count: id })),
  },
  [ofOffice(id, 'top_vendors')]: [{ id }],
});

export function openStatistics(
  changes: Record<string, unknown> = {},
  profile: Partial<UserCompanyInfo> = {},
) {
  const sent = serve({
    ...officeAnswers(12),
    ...officeAnswers(13),
    ...Object.fromEntries(
      CATEGORIES.map((id) => [ofUser(`user_tag_preferences?category=${id}&min=1`), { results: [{ id }] }]),
    ),
    [recent(true)]: [{ menu_item: { name: 'Curry' } }],
    [recent(false)]: [],
    [USER_PARTNERS]: [{ id: 501 }],
    [SURVEYS]: [{ entree_oz: 6, salad_oz: 0 }],
    ...changes,
  });
  const store = makeStore({
    user: makeUser({ assignedLocations: [HARBOUR, MILL], ...profile }),
  });
  return {
    dispatch: store.dispatch,
    read: <Value>(selector: (state: V3State) => Value) => selector(store.getState()),
    /** The requests since the last call. */
    takeRequests: () => sent.splice(0).map(({ request }) => request),
    toastCount: () => selectAppErrors(store.getState()).length,
  };
}

export const inTurn =
  (...answers: unknown[]) =>
  () =>
    answers.shift();

/** Lets every answer arrive that isn't held. */
export async function settle(): Promise<void> {
  for (let turn = 0; turn < 30; turn += 1) await new Promise(setImmediate);
}
