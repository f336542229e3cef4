import { now, todayOf } from './clock';
import { phaseOf, servicesOn } from './services';
import type { World } from './world';

/**
 * A stand-in that runs all day would have nothing left to order in the afternoon. So whoever signs in or opens the
 * application after lunch was closed finds it moved to later the same day. A clock set by hand is left alone.
 */
export function layOutLunchAgain(world: World): void {
  if (world.clock.offset !== 0) return;
  const time = now(world.clock);
  const today = todayOf(world.clock);
  const lunch = servicesOn(world, 412, today).find((service) => service.mealType === 'Lunch');
  if (!lunch || phaseOf(world, lunch) !== 'locked') return;
  world.laidOutAt = time;
  world.services.clear();
}
