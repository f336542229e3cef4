import { session } from '@/dashboard/state/testing/makers';
import { refusal, serve } from '@/dashboard/state/testing/server';
import {
  get_location_culinary_partners,
  get_location_dietary_allergen_info,
  get_location_info,
  get_location_tag_preferences,
  get_most_liked_items,
  get_recent_item_ratings,
  get_user_culinary_partners,
  get_user_survey_data,
  get_user_tag_preferences,
} from './preferencesApi';

const user = { cookies: session, id: 501 };
const rows = [{ id: 1 }];

it.each([
  {
    name: 'get_user_tag_preferences',
    ask: () => get_user_tag_preferences({ category: 7, user }),
    path: '/api/v4/catering/users/501/user_tag_preferences?category=7&min=1',
    body: { results: rows },
  },
  {
    name: 'get_location_tag_preferences',
    ask: () => get_location_tag_preferences({ category: 25, locationId: 12, user }),
    path: '/api/v4/company_address/12/top_tags?category=25',
    body: { results: rows },
  },
  {
    name: 'get_recent_item_ratings',
    ask: () => get_recent_item_ratings({ count: 15, is_positive: false, user }),
    path: '/api/v4/recent_user_item_feedback?is_positive=false&limit=15',
    body: rows,
  },
  {
    name: 'get_user_culinary_partners',
    ask: () => get_user_culinary_partners({ companyAddress: 12, companyId: 3, user }),
    path: '/api/v4/catering/users/501/top_vendors?address_id=12&company=3',
    body: rows,
  },
  {
    name: 'get_location_top_culinary_partners',
    ask: () => get_location_culinary_partners({ companyAddress: 12, user }),
    path: '/api/v4/company_address/12/top_vendors',
    body: rows,
  },
  {
    name: 'get_user_survey_data',
    ask: () => get_user_survey_data({ user }),
    path: '/cateringsurvey/api/user_survey/',
    body: rows,
  },
  {
    name: 'get_location_info',
    ask: () => get_location_info({ locationId: 12, user }),
    path: '/api/v4/company_address/12/location_info',
    body: { results: rows },
  },
  {
    name: 'get_most_liked_items',
    ask: () => get_most_liked_items({ count: 15, locationId: 12, most_liked: false, user }),
    path: '/api/v4/company_address/12/top_menu_items?limit=15&reverse=1',
    body: { results: rows },
  },
  {
    name: 'get_location_dietary_allergen_info',
    ask: () => get_location_dietary_allergen_info({ locationId: 12, user }),
    path: '/api/v4/company_address/12/dietary_allergen_info',
    body: { results: rows },
  },
])('$name answers its rows, and names its failure', async ({ ask, body, name, path }) => {
  const sent = serve({ [`GET ${path}`]: body });
  expect(await ask()).toEqual(rows);
  expect(sent[0]?.token).toBe('Token key');

  serve({ [`GET ${path}`]: refusal(500) });
  await expect(ask()).rejects.toMatchObject({ name: `${name} GET request` });

  serve({ [`GET ${path}`]: {} });
  await expect(ask()).rejects.toThrow(/^The answer/);
});
