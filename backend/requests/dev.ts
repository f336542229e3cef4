/*
 * Gives developers and tests routes to steer the running backend: its switches, log, clock,
 * sessions, stock and settings. The handlers change shared objects directly, namely the world and
 * what Controls hands over, so later requests meet the new state. An instant from the caller is
 * checked before it is applied, and an invalid one changes nothing.
 */
import { DateTime } from 'luxon';

import type { Reply, Route } from '../http/router';
import { fields, notFound, numbers, ok, openRoute, refuse, text } from '../http/router';
import type { LogEntry } from '../http/server';
import type { Switches } from '../http/switches';
import { readSwitch } from '../http/switches';
import { moveClockTo, now, todayOf } from '../world/clock';
import { PASSWORD, people } from '../world/people';
import { resetPerson } from '../world/reset';
import { dishOf, findMeal, servicesOn } from '../world/services';
import { endSessions } from '../world/sessions';
import { boxesLeft, takeBoxes } from '../world/stock';
import type { World } from '../world/world';

export interface Controls {
  switches: Switches;
  log: LogEntry[];
  resetWorld: (startsAt?: DateTime) => void;
}

const notAnInstant = refuse(400, { detail: '"now" must be an instant such as 2026-03-10T09:41:00-07:00.' });

function clockAnswer(world: World): Reply {
  // Looks at one fixed location only. On a day without lunch there, lunch_today is undefined and
  // so drops out of the JSON.
  const lunch = servicesOn(world, 412, todayOf(world.clock)).find((service) => service.mealType === 'Lunch');
  return ok({
    now: now(world.clock).toISO(),
    is_moved: world.clock.offset !== 0,
    lunch_today: lunch?.time.toISO(),
  });
}

/** The switches that developers and tests turn. The README lists them. */
export function devRoutes({ switches, log, resetWorld }: Controls): Route[] {
  return [
    openRoute('GET /dev', () => ok({ readme: 'backend/README.md', password: PASSWORD, people })),
    openRoute('GET /dev/switches', () => ok(switches.list)),
    openRoute('POST /dev/switches', ({ body }) => {
      const added = readSwitch(body);
      if (!added.path) return refuse(400, { detail: 'A switch needs the "path" that it disturbs.' });
      switches.list.push(added);
      return ok(added);
    }),
    openRoute('DELETE /dev/switches', () => {
      switches.list = [];
      return ok();
    }),
    openRoute('GET /dev/log', ({ query }) => {
      // The path matches as a part of the logged one, and an empty path matches every entry. The
      // person must match exactly; without one, everybody's entries are returned.
      const [path, person] = [query.get('path') ?? '', query.get('person')];
      return ok(
        log.filter((entry) => entry.path.includes(path) && (person === null || entry.person === person)),
      );
    }),
    openRoute('DELETE /dev/log', () => {
      // Empties the array itself instead of replacing it, because log is a reference shared with
      // whoever passed it in.
      log.length = 0;
      return ok();
    }),
    openRoute('GET /dev/clock', ({ world }) => clockAnswer(world)),
    openRoute('POST /dev/clock', ({ world, body }) => {
      const { now: to, minutes } = fields(body);
      const instant = to === undefined ? now(world.clock) : DateTime.fromISO(text(to), { setZone: true });
      if (!instant.isValid) return notAnInstant;
      // An empty body returns the clock to real time. Minutes alone count from the clock's present
      // time; together with "now" they count from that instant, so 09:00 and 30 give 09:30.
      if (to === undefined && typeof minutes !== 'number') world.clock.offset = 0;
      else moveClockTo(world.clock, instant.plus({ minutes: typeof minutes === 'number' ? minutes : 0 }));
      // Comes before clockAnswer, which asks for today's services again at the new time.
      world.services.clear();
      return clockAnswer(world);
    }),
    openRoute('POST /dev/expire', ({ world, body }) => {
      const account = world.accounts.find((candidate) => candidate.email === fields(body)['email']);
      if (!account) return notFound;
      endSessions(world, account);
      return ok();
    }),
    openRoute('POST /dev/reset', ({ world, body }) => {
      const { email, now: startsAt } = fields(body);
      // With an email only that person is reset, and "now" is ignored. Without one the whole world
      // is reset, starting at "now" if it is given.
      if (email !== undefined) return resetPerson(world, text(email)) ? ok() : notFound;
      const instant =
        startsAt === undefined ? undefined : DateTime.fromISO(text(startsAt), { setZone: true });
      if (instant && !instant.isValid) return notAnInstant;
      resetWorld(instant);
      return ok();
    }),
    openRoute('POST /dev/take', ({ world, body }) => {
      const { meal: mealId, item, quantity } = fields(body);
      const meal = findMeal(world, Number(mealId));
      const dish = meal && dishOf(meal, Number(item));
      if (!meal || !dish) return notFound;
      // Without a quantity, all remaining boxes are taken, which lets a test sell out a dish in
      // one call.
      takeBoxes(world, meal, dish, typeof quantity === 'number' ? quantity : boxesLeft(world, meal, dish));
      return ok({ left: boxesLeft(world, meal, dish) });
    }),
    openRoute('POST /dev/settings', ({ world, body }) => {
      // Replaces the whole list, so reasons that are to stay must be sent again.
      world.dislikeReasons = numbers(fields(body)['dislike_reasons']);
      return ok({ dislike_reasons: world.dislikeReasons });
    }),
  ];
}
