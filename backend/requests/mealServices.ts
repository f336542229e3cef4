/*
 * Answers the dashboard's questions about which meal services a person has on a day or in a week.
 * Services are collected in one of two ways: from the offices that the person belongs to, or, with
 * the schedule in use, from the scheduled office plus whatever is already ordered. They are then
 * grouped by office, reduced to their meal types or counted. Sets and `includes` compare services
 * by identity, so this relies on the world giving the same object for the same service.
 */
import type { Call, Route } from '../http/router';
import { numbers, ok, route } from '../http/router';
import type { Account } from '../world/accounts';
import { belongsTo, primaryLocationOf, wireWeekday } from '../world/accounts';
import { addDays, datesBetween, mondayOf } from '../world/clock';
import type { Service } from '../world/services';
import { findMeal, servicesOn } from '../world/services';
import type { World } from '../world/world';
import { serviceAnswer, weeklyServiceAnswer } from './mealServiceAnswers';

/**
 * Asked offices that the person doesn't belong to are left out: with offices 3 and 5, asking for 5
 * and 9 gives 5. If none of the asked ones remains, the result is empty. The full list is given
 * only when no office was asked for.
 */
function locationsOf(person: Account, query: URLSearchParams): number[] {
  const assigned = person.memberships.map((membership) => membership.locationId);
  const asked = numbers(query.get('location_id') ?? '');
  return asked.length > 0 ? asked.filter((id) => assigned.includes(id)) : assigned;
}

/** The services on that day at the office that the person's schedule names. */
export function scheduled(world: World, person: Account, date: string): Service[] {
  const { schedule } = person;
  // Dates are compared as text, which works as long as they are written year first with leading
  // zeros. The first and last day of an absence both count as away.
  const isAway = schedule?.out_of_office_days.some(
    ({ start_date, end_date }) => start_date <= date && date <= end_date,
  );
  if (!schedule || isAway) return [];
  return schedule.work_days
    .filter((day) => day.day_of_week === wireWeekday(date) && belongsTo(person, day.location_id))
    .flatMap((day) =>
      servicesOn(world, day.location_id, date).filter((service) => {
        // Zero-padded times sort correctly as text. Both limits are inclusive, and a null limit
        // leaves that side open.
        const time = service.time.toFormat('HH:mm:ss');
        return (
          (day.start_time === null || day.start_time <= time) &&
          (day.end_time === null || time <= day.end_time)
        );
      }),
    );
}

function ordered(world: World, person: Account, date: string): Service[] {
  // Several dishes of one service lead to the same service, which the set keeps once. Lines whose
  // meal isn't found vanish through the `[]`.
  const services = world.lines
    .filter((line) => line.accountId === person.id)
    .flatMap((line) => findMeal(world, line.meal)?.service ?? [])
    .filter((service) => service.date === date);
  return [...new Set(services)];
}

/** With `use_user_schedule`: the services at the scheduled office, and those with an order. */
function servicesFor({ world, person, query }: Call, date: string): Service[] {
  if (query.get('use_user_schedule') !== 'true') {
    return locationsOf(person, query).flatMap((id) => servicesOn(world, id, date));
  }
  return [...new Set([...scheduled(world, person, date), ...ordered(world, person, date)])];
}

function byLocation<T>(services: Service[], answerOf: (service: Service) => T) {
  // Offices appear in the order of their first service, and an office without services gets no
  // entry.
  return [...new Set(services.map((service) => service.location.id))].map((id) => ({
    location_id: id,
    meal_services: services.filter((service) => service.location.id === id).map(answerOf),
  }));
}

function span(query: URLSearchParams): string[] {
  return datesBetween(query.get('start_date') ?? '', query.get('end_date') ?? '');
}

function mealTypesOf(services: Service[]): string[] {
  return services.map((service) => service.mealType);
}

export const mealServiceRoutes: Route[] = [
  route('GET /api/v5/dashboard/meal_service_details', (call) => {
    const { world, person, query, origin } = call;
    const date = query.get('date') ?? '';
    const scheduledServices = scheduled(world, person, date);
    const answerOf = (isSingle: boolean) => (service: Service) =>
      serviceAnswer({ world, person, origin }, service, scheduledServices.includes(service), isSingle);
    // A single service is found by time and meal type together. If just one of them is given, the
    // other is null, matches no service, and the answer is empty.
    const [time, mealType] = [query.get('meal_time'), query.get('meal_type')];
    if (time === null && mealType === null) return ok(byLocation(servicesFor(call, date), answerOf(false)));
    const found = locationsOf(person, query)
      .flatMap((id) => servicesOn(world, id, date))
      .filter((service) => service.mealType === mealType && service.time.toFormat('HH:mm:ss') === time);
    return ok(byLocation(found.slice(0, 1), answerOf(true)));
  }),
  route('GET /api/v5/dashboard/location_user_meal_services/', ({ world, person, query }) => {
    const bySchedule = query.get('use_user_schedule') === 'true';
    const primary = primaryLocationOf(person) ?? 0;
    const days = span(query).map((date) => {
      const user = mealTypesOf(ordered(world, person, date)).map((meal_type) => ({ meal_type }));
      if (!bySchedule) {
        const served = locationsOf(person, query).map((id) => [id, mealTypesOf(servicesOn(world, id, date))]);
        return [date, { ...Object.fromEntries(served), user }];
      }
      // This looks just at the weekday, so it can be true during an absence, when
      // `scheduled_location` is empty.
      const isOfficeDay =
        person.schedule?.work_days.some((day) => day.day_of_week === wireWeekday(date)) ?? false;
      return [
        date,
        {
          user,
          day_on_schedule: isOfficeDay,
          scheduled_location: mealTypesOf(scheduled(world, person, date)),
          primary_location: mealTypesOf(servicesOn(world, primary, date)),
        },
      ];
    });
    return ok(Object.fromEntries(days));
  }),
  route('GET /api/v5/dashboard/weekly_meal_service_details/', (call) => {
    const { world, person, origin } = call;
    const services = span(call.query).flatMap((date) => servicesFor(call, date));
    return ok(
      byLocation(services, (service) =>
        weeklyServiceAnswer(
          { world, person, origin },
          service,
          scheduled(world, person, service.date).includes(service),
        ),
      ),
    );
  }),
  route('GET /api/v5/dashboard/weekly_user_meal_services_info/', (call) => {
    const { world, person } = call;
    const mondays = [...new Set(span(call.query).map(mondayOf))];
    return ok(
      mondays.map((monday) => {
        // Whole weeks are counted even if the asked range starts or ends in the middle of one.
        // `order_count` is the number of order lines for these services, not of boxes.
        const services = datesBetween(monday, addDays(monday, 6)).flatMap((date) => servicesFor(call, date));
        const lines = world.lines.filter(
          (line) =>
            line.accountId === person.id &&
            services.some((service) => service.meals.some((meal) => meal.id === line.meal)),
        );
        return { start_date: monday, meal_service_count: services.length, order_count: lines.length };
      }),
    );
  }),
];
