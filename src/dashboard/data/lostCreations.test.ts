import { createPaymentMethod } from '@/dashboard/state/billing/billingApi';
import { session } from '@/dashboard/state/testing/makers';
import { noNetwork, serve } from '@/dashboard/state/testing/server';
import { postScheduleSettings } from '@/dashboard/state/user/scheduleApi';
import { DEFAULT_SCHEDULE } from '@/dashboard/state/user/scheduleSettings';
import { createDietaryTags } from '@/dashboard/state/user/userApi';
import { postMealExperienceFeedback, postUserItemFeedback } from './feedback/ratingsApi';

const cookies = session;
const path = '/api/v5/dashboard';
const GET_CARD = 'GET /api/v4/pantrio/me/payment_method';
const card = { id: 4, obscured_number: '****4242', exp_month: '4', exp_year: '2030' };

interface Case {
  name: string;
  create: () => Promise<unknown>;
  creation: string;
  /** If the backend has stored the record in spite of the lost answer, these requests find it. */
  stored: Record<string, unknown>;
  /** The request that changes the stored record to what the next creation asks for. */
  change?: string;
}

const cases: Case[] = [
  {
    name: 'a face',
    create: () => postMealExperienceFeedback({ cookies, payload: { isPositive: true, meal: 7 } }),
    creation: `POST ${path}/meal_experience_feedback`,
    stored: { [`GET ${path}/ratings/get_ratings_for_meals?meal_ids=7`]: [{ meal: 7, id: 60, items: [] }] },
    change: `PATCH ${path}/meal_experience_feedback/60`,
  },
  {
    name: 'a thumb',
    create: () => postUserItemFeedback({ cookies, mealId: 7, menuItem: 812, payload: { isPositive: false } }),
    creation: `POST ${path}/user_item_feedback`,
    stored: { [`GET ${path}/user_item_feedback?meal=7&menu_item=812`]: [{ id: 30 }] },
    change: `PATCH ${path}/user_item_feedback/30`,
  },
  {
    name: 'a card',
    create: () =>
      createPaymentMethod({
        cookies,
        payload: {
          brand: 'Visa',
          country: 'US',
          currency: 'USD',
          expMonth: '4',
          expYear: '2030',
          last: '4242',
          paymentType: 'credit_card',
          sourceId: 'card_1',
          stripeToken: 'tok_1',
        },
      }),
    creation: 'POST /api/v4/pantrio/me/payment_method',
    stored: { [GET_CARD]: card },
  },
  {
    name: 'a first schedule',
    create: () => postScheduleSettings({ cookies, payload: DEFAULT_SCHEDULE }),
    creation: `POST ${path}/user_schedule`,
    stored: { [`GET ${path}/me/`]: { my_schedule: 9 }, [`GET ${path}/user_schedule/9`]: { id: 9 } },
    change: `PUT ${path}/user_schedule/9`,
  },
  {
    name: 'a choice of diets',
    create: () => createDietaryTags({ cookies, payload: { tags: [365, 12] } }),
    creation: 'POST /cateringsurvey/user_tags',
    stored: { 'GET /cateringsurvey/user_tags': { selected_tags: [12, 365] } },
    change: 'POST /cateringsurvey/user_tags',
  },
];

test.each(cases)('$name whose answer was lost is looked for', async ({ create, creation, stored }) => {
  const sent = serve({ ...stored, [creation]: noNetwork });
  await create();
  expect(sent.map(({ request }) => request)).toEqual([creation, ...Object.keys(stored)]);
});

test.each(cases)('$name is not created again while nobody knows', async (given) => {
  const { change, create, creation, stored } = given;
  serve({ [creation]: noNetwork });
  await expect(create()).rejects.toMatchObject({ code: 'unconfirmed' });
  const sent = serve({ ...stored, ...(change && { [change]: {} }) });
  await create();
  expect(sent.map(({ request }) => request)).toEqual([...Object.keys(stored), ...(change ? [change] : [])]);
});
