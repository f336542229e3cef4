/*
 * Builds fake server answers for the preference pages as one record, keyed by the request text:
 * method, path and query. The exported request functions write those keys, so code that refers to
 * an answer can build exactly the same text; even the order of the query parameters counts.
 * `preferenceAnswers` merges the company's and the user's answers with one set from
 * `officeAnswers` for each of the two offices.
 */
import type { CulinaryPartnerStats } from '@/dashboard/data/preferences/preferencesRecords';
import type { LegacyLocation } from '../app/user';
import { CANAL, HARBOR } from './makeLegacyStore';

/**
 * Each number gives one answer for the user and one for each office, so a further number adds
 * three keys to the record.
 */
const CATEGORIES = [7, 6, 4, 25];
const USER = 'GET /api/v4/catering/users/7';

export const COMPANY_REQUEST = 'GET /api/v4/catering/company/31/';
export const officeRequest = ({ id }: LegacyLocation, rest: string) =>
  `GET /api/v4/company_address/${id}/${rest}`;
export const userTagsRequest = (category: number) =>
  `${USER}/user_tag_preferences?category=${category}&min=1`;
export const userPartnersRequest = ({ id }: LegacyLocation) =>
  `${USER}/top_vendors?address_id=${id}&company=31`;
export const recentDishesRequest = (isLiked: boolean) =>
  `GET /api/v4/recent_user_item_feedback?is_positive=${isLiked}&limit=15`;

/**
 * `changes` is spread last, so it wins over every default, including `id`; the name still comes
 * from the first argument.
 */
export const makePartner = (id: number, changes?: Partial<CulinaryPartnerStats>): CulinaryPartnerStats => ({
  id,
  name: `Partner ${id}`,
  total_meals: 3,
  total_ratings: 12,
  avg_savorix_score: 90,
  ...changes,
});

function officeAnswers(office: LegacyLocation, figure: number) {
  const dish = {
    name: `Soup of ${office.name}`,
    vendor_name: 'Little Lantern',
    like_count: 9,
    dislike_count: 1,
  };
  // The percentages fall by 10 from tag to tag: a figure of 80 gives Thai 80, Greek 70 and Cuban
  // 60, and 50 gives 50, 40 and 30. The ids 0 and 1 match Thai and Greek in the user's own
  // results.
  const tags = ['Thai', 'Greek', 'Cuban'].map((name, id) => ({ id, name, scaled_pct: figure - 10 * id }));
  // The keys are only the ends of the requests. The return below passes each through
  // `officeRequest`, which puts the office's id in front.
  const answers = {
    location_info: { results: { entree_oz_avg: 4, salad_oz_avg: null, survey_completion_pct: figure } },
    'top_menu_items?limit=15': { results: [dish] },
    'top_menu_items?limit=15&reverse=1': { results: [] },
    top_vendors: [makePartner(1, { avg_savorix_score: figure })],
    dietary_allergen_info: {
      results: [{ tag: 'Peanut', tag_count: figure / 10, tag_pct: 12.34, category: 13 }],
    },
    ...Object.fromEntries(CATEGORIES.map((category) => [`top_tags?category=${category}`, { results: tags }])),
  };
  return {
    ...Object.fromEntries(
      Object.entries(answers).map(([rest, answer]) => [officeRequest(office, rest), answer]),
    ),
    [userPartnersRequest(office)]: [makePartner(1), makePartner(2, { last_served: '2024-03-04' })],
  };
}

/** All answers that the two preference pages need. Harbor Street's figures are 80, Canal Place's are 50. */
export function preferenceAnswers(): Record<string, unknown> {
  // The like counts are out of order (2, 8, 4), and Nordic is a tag that no office has. All the
  // categories share this one array, so changing it in place would change each of their answers.
  const results = [
    { id: 1, tag: 'Greek', like_count: 2 },
    { id: 0, tag: 'Thai', like_count: 8 },
    { id: 5, tag: 'Nordic', like_count: 4 },
  ];
  return {
    [COMPANY_REQUEST]: {
      id: '31',
      name: 'Fernhill',
      locations: [HARBOR, CANAL].map(({ id, label }) => ({ id, label })),
    },
    [recentDishesRequest(true)]: [{ menu_item: { name: 'Dal' }, timestamp: '2024-03-05T12:00:00' }],
    [recentDishesRequest(false)]: [],
    ...Object.fromEntries(CATEGORIES.map((category) => [userTagsRequest(category), { results }])),
    ...officeAnswers(HARBOR, 80),
    ...officeAnswers(CANAL, 50),
  };
}
