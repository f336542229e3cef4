/*
 * Keeps a person's notification choices as a list of the type ids they turned off, so a type that
 * isn't in the list counts as turned on.
 */
import type { Route } from '../http/router';
import { created, fields, ok, refuse, route } from '../http/router';

const types = [
  { id: 1, name: 'order_reminders' },
  { id: 2, name: 'meal_delivery' },
  { id: 3, name: 'last_minute_meals' },
  { id: 4, name: 'rating_reminders' },
  { id: 5, name: 'menu_changes' },
];

export const notificationRoutes: Route[] = [
  route('GET /api/v4/notification/types', () => ok(types)),
  route('GET /api/v4/notification/me', ({ person }) =>
    ok({ opt_out_preferences: types.filter(({ id }) => person.optedOut.includes(id)) }),
  ),
  route('POST /api/v4/notification/me/opt_out_preference', ({ person, body }) => {
    const { notification_type_id, opt_in } = fields(body);
    const type = types.find(({ id }) => id === notification_type_id);
    if (!type || typeof opt_in !== 'boolean') return refuse(400, { detail: 'Expected a type and a choice.' });
    // The id is taken out first in either case, so opting out twice doesn't store it twice.
    const others = person.optedOut.filter((id) => id !== type.id);
    person.optedOut = opt_in ? others : [...others, type.id];
    return created({ notification_type_id, opt_in });
  }),
];
