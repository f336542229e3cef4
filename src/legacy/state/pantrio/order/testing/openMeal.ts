import { camel_to_snake } from '@/core/values/keyCase';
import { serve } from '@/dashboard/state/testing/server';
import { makeLegacyStore } from '../../../testing/makeLegacyStore';
import { makePantrioItem, makePantrioMeal } from '../../../testing/pantrioMakers';
import type { PantrioMeal, PantrioOrderLine } from '../../pantrioRecords';
import { selectOrderModal } from '../../pantrioSelectors';
import { setupPantrioCalendar } from '../orderLoading';

export const NOW = new Date('2026-03-10T08:00:00-07:00');

export const TOTAL = 'POST /api/v4/pantrio/order_total';
export const REASONS = 'GET /api/v4/meal_experience_reasons';
export const DAY = 'GET /api/v4/pantrio/meals?start=2026-03-11&end=2026-03-11&address_id=412';
export const getMealRequest = (id: number) => `GET /api/v4/pantrio/meals/${id}?`;
export const getSubsidyRequest = (id: number) => `GET /api/v4/pantrio/subsidy_used?meal=${id}`;

/** Dish 1 for $10.00 and dish 2 for $4.00. */
const items = [1000, 400].map((effective, index) =>
  makePantrioItem({
    id: index + 1,
    price: { base: effective, effective, priceWithServiceFees: effective + 50 },
  }),
);

/** A meal as the backend sends it, fully subsidised by default. `subsidyPct` is from 0 to 100 there. */
export const wireMeal = (fields: Partial<PantrioMeal> = {}) =>
  camel_to_snake(makePantrioMeal({ items, ...fields }));

export const wireTotal = (total: number, more?: object) => ({ results: { total, ...more } });

export const wireSubsidy = (remaining: number, buyIn = 0) => ({
  results: {
    lowest_level_subsidy_rule_amount: 1500,
    remaining_orderable_amount: remaining,
    user_buy_in: buyIn,
  },
});

export const answersOf = (id: number, meal?: Partial<PantrioMeal>, order: PantrioOrderLine[] = []) => ({
  [getMealRequest(id)]: wireMeal({ ...meal, id }),
  [`GET /api/v4/pantrio/meals/${id}/user_orders`]: camel_to_snake(order),
  [`GET /api/v4/pantrio/weekly_meal_limits?meal=${id}`]: { results: [] },
  [`GET /api/v4/user_item_feedback?current_user=1&meal=${id}`]: [],
  [getSubsidyRequest(id)]: wireSubsidy(1500),
});

export interface Scene {
  answers?: Record<string, unknown>;
  /** Changes meal 12. */
  meal?: Partial<PantrioMeal>;
  order?: PantrioOrderLine[];
  user?: Parameters<typeof makeLegacyStore>[0];
}

/** A store, and a backend with the meals 12 and 13. A test can change `answers` at any time. */
export function serveMeals({ answers: ownAnswers, meal, order, user }: Scene = {}) {
  const answers: Record<string, unknown> = {
    ...answersOf(12, meal, order),
    ...answersOf(13),
    [DAY]: [wireMeal({ id: 13 }), wireMeal({ id: 12 })],
    [REASONS]: [{ id: 4, name: 'Too cold' }],
    [TOTAL]: wireTotal(0),
    ...ownAnswers,
  };
  const sent = serve(answers);
  const store = makeLegacyStore(user);
  return {
    answers,
    bodiesOf: (name: string) => sent.filter(({ request }) => request === name).map(({ body }) => body),
    dispatch: store.dispatch,
    errors: () => store.getState().dashboard.APP.errors,
    modal: () => selectOrderModal(store.getState()),
    open: (mealId?: number | string) => store.dispatch(setupPantrioCalendar({ query: { meal: mealId } })),
    store,
  };
}

export async function openMeal(scene?: Scene) {
  const page = serveMeals(scene);
  await page.open(12);
  return page;
}
