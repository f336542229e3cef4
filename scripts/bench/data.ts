/**
 * How long the calendar needs for a big day: three locations, 300 dishes. One frame has 16 ms, and a phone is several
 * times slower than this machine. Run it with `npm run bench:data`.
 */
import {
  selectCalendarDish,
  selectMealServicesForLocationAndDate,
  selectUserOrderForItemId,
} from '../../src/dashboard/data/calendar/calendarSelectors';
import {
  formatMealServices,
  type WireLocationEntry,
} from '../../src/dashboard/data/meals/mealServicesFormatters';
import {
  wireDish,
  wireLocationEntry,
  wireMeal,
  wireOrderTotal,
  wireService,
} from '../../src/dashboard/data/testing/wire';
import type { MealService, MenuItem } from '../../src/dashboard/state/records';
import { getMealServiceRemainingSubsidy } from '../../src/dashboard/state/rules/subsidy';
import { makeLocation } from '../../src/dashboard/state/testing/dishes';
import type { V3State } from '../../src/dashboard/state/v3State';

const RUNS = 200;
const DATE = '2024-05-06';
const assignedLocations = [12, 34, 56].map((locationId) => makeLocation({ locationId }));
const orderTotal = wireOrderTotal();

/**
 * One location gets 2 services of 5 meals with 10 dishes each, so 100 dishes, and the three
 * locations make 300.
 */
function makeServices(locationId: number): ReturnType<typeof wireService>[] {
  return ['Lunch', 'Dinner'].map((mealType, service) => {
    const meals = [1, 2, 3, 4, 5].map((meal) => {
      // Ids must not collide, because dishes are later looked up by them. Location 12, Dinner
      // (service 1) and meal 5 give 1200 + 10 + 5 = 1215, and its dishes get 121500 to 121509.
      const mealId = locationId * 100 + service * 10 + meal;
      const items = Array.from({ length: 10 }, (_, dish) =>
        wireDish({ id: mealId * 100 + dish, menu_item_id: dish + 1, recommendation_score: dish / 10 }),
      );
      return wireMeal({ id: mealId, items, product_type: meal === 5 ? 'refectra' : 'pantrio' });
    });
    return wireService({ location_id: locationId, meal_type: mealType, meals });
  });
}

/**
 * Kept as text, so that each parse yields objects that share nothing with those of an earlier run.
 */
const answer = JSON.stringify([12, 34, 56].map((id) => wireLocationEntry(...makeServices(id))));
const parseAnswer = (): WireLocationEntry[] => JSON.parse(answer);

const formatDay = (mealServicesResponse: WireLocationEntry[]) =>
  formatMealServices({ assignedLocations, companies: [], mealServicesResponse, orderTotal, userOrders: [] })
    .mealsServices;

/**
 * Holds only the calendar's services and orders. The cast hides the rest from the compiler, so a
 * selector that starts to read another part of the state needs that part added here.
 */
const makeState = (mealsServices: MealService[]) =>
  ({ dashboard: { calendar: { mealsServices, userOrders: [] } } }) as unknown as V3State;

/** The selectors that run after every change: each location's services, and each card's dish and order. */
function readDay(state: V3State, dishes: MenuItem[]): (MenuItem | undefined)[] {
  // The result is dropped, because this call is here only for the time it takes.
  for (const { locationId } of assignedLocations)
    selectMealServicesForLocationAndDate(state, locationId, DATE);
  return dishes.map(({ id, mealId }) => {
    selectUserOrderForItemId(id, mealId)(state);
    return selectCalendarDish(state, id, mealId);
  });
}

/** Each run gets new input, so that no cache answers. */
function measure<Input>(name: string, prepare: () => Input, work: (input: Input) => void): void {
  const times = Array.from({ length: RUNS }, () => {
    const input = prepare();
    // The clock starts after `prepare`, so parsing and building the input don't count.
    const start = performance.now();
    work(input);
    return performance.now() - start;
  });
  // Taken from the unsorted list, which `toSorted` leaves as it was. This is the run before the
  // engine has warmed up.
  const [first] = times;
  const sorted = times.toSorted((a, b) => a - b);
  // With 200 runs these are indexes 100 and 190 of the sorted times. RUNS has to stay even, or the
  // first index would be a fraction and find nothing.
  const [median, slow] = [sorted[RUNS / 2], sorted[Math.floor(RUNS * 0.95)]];
  const figures = [first, median, slow].map((time = 0) => `${time.toFixed(2)} ms`.padStart(9));
  console.log(`${name.padEnd(36)} ${figures.join(' ')}`);
}

const day = formatDay(parseAnswer());
const dishes = day.flatMap(({ items }) => Object.values(items).flat());
const order = () =>
  getMealServiceRemainingSubsidy({
    action: 'increased',
    item: dishes[0]!,
    mealsServices: day,
    subsidyType: 'full',
  });

console.log(`${dishes.length} dishes${' '.repeat(33)}first    median 95 of 100`);
measure('format the answer of the day', parseAnswer, formatDay);
measure(
  'read a new day from the store',
  () => makeState(formatDay(parseAnswer())),
  (state) => readDay(state, dishes),
);
// Unlike the measurement above, each run here starts from the same `day` with one more order, not
// from a fresh parse.
measure(
  'read the day after one order',
  () => makeState(order()),
  (state) => readDay(state, dishes),
);

/**
 * Compares by identity, not by content. It relies on `readDay` answering in the order of `dishes`,
 * and a dish that isn't found would count as changed too.
 */
const changed = readDay(makeState(order()), dishes).filter((dish, index) => dish !== dishes[index]);
console.log(`dishes that are another record after one order: ${changed.length}`);
