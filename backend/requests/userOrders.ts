/*
 * Lists the person's own orders, earliest meal first, with the pickup codes once these are
 * available. Each order line is joined with its meal, dish and service, then filtered by date and
 * company, and only the remaining ones are turned into answers. Nothing is stored: codes and lock
 * state are worked out for each request from the world and its clock.
 */
import type { Route } from '../http/router';
import { ok, route } from '../http/router';
import { pictureAddress } from '../pictures/addresses';
import { now } from '../world/clock';
import { codesOfLine } from '../world/eaters';
import { dishOf, findMeal, phaseOf } from '../world/services';
import { instant } from './mealServiceAnswers';

/** Orders that lie further ahead have no pickup codes yet. */
const DAYS_WITH_CODES = 15;

export const userOrderRoutes: Route[] = [
  route('GET /api/v5/user_orders', ({ world, person, query, origin }) => {
    // Dates are compared as text, which works because yyyy-MM-dd sorts by time. An open end
    // becomes `9999`, which sorts after the dates of earlier years.
    const [from, to] = [query.get('start_date') ?? '', query.get('end_date') ?? '9999'];
    const companyId = query.get('company_id');
    const orders = world.lines
      .filter((line) => line.accountId === person.id)
      .flatMap((line) => {
        // A line whose meal or dish cannot be found is dropped here, so the code below can rely on
        // both.
        const meal = findMeal(world, line.meal);
        const dish = meal && dishOf(meal, line.item);
        return meal && dish ? [{ line, meal, dish, service: meal.service }] : [];
      })
      .filter(({ service }) => from <= service.date && service.date <= to)
      .filter(({ service }) => companyId === null || String(service.location.companyId) === companyId)
      .toSorted((a, b) => a.service.time.toMillis() - b.service.time.toMillis());
    return ok(
      orders.map(({ line, meal, dish, service }) => {
        // For lunch at noon on 20 March the codes appear at noon on 5 March. Until then the answer
        // has no codes but names that moment; afterwards the timestamp is null.
        const codesFrom = service.time.minus({ days: DAYS_WITH_CODES });
        const hasCodes = codesFrom <= now(world.clock);
        // The boxes below follow this list, one for each code, and take the name at the same
        // position or else the person's own.
        const codes = hasCodes ? codesOfLine(meal, line) : [];
        return {
          order_date: service.date,
          meal_time: instant(service.time),
          timezone: service.location.timezone,
          meal_type: service.mealType,
          location_id: service.location.id,
          location_name: service.location.name,
          item_name: dish.name,
          item_category: dish.isEntree ? 'Entrees' : 'Sides',
          item_weight: dish.ounces,
          image_url: pictureAddress(origin, 'dishes', dish.slug),
          quantity: line.quantity,
          cp_name: meal.partner.name,
          is_meal_locked: phaseOf(world, service) === 'locked',
          pickup_codes: codes,
          pickup_codes_available_timestamp: hasCodes ? null : instant(codesFrom),
          box_info: codes.map((pickup_code, box) => ({
            box_name: line.names[box] ?? person.name,
            pickup_code,
          })),
        };
      }),
    );
  }),
];
