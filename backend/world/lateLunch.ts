import { now, todayOf } from './clock';
import { phaseOf, servicesOn } from './services';
import type { World } from './world';

/**
 * If the local backend runs all day, lunch would be closed in the afternoon. So when somebody signs in or opens the app
 * then, today's lunch moves to a later time. This doesn't happen if the clock was set by hand.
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
