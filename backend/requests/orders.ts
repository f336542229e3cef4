/*
 * Turns calls about meal orders, spending totals and favourites into reads and changes of the
 * world's rows, and the outcomes into replies. An order body is first read into plain numbers and
 * strings and then goes to `saveOrder`, whose result, a line or a refusal, becomes the reply in
 * one place. Changes and deletions look for the row among the caller's own ones first, so another
 * account's id gets the same answer as an id that doesn't exist.
 */
import type { Reply, Route } from '../http/router';
import { created, fields, notFound, ok, refuse, route } from '../http/router';
import type { Account } from '../world/accounts';
import { cancelOrder, saveOrder } from '../world/orders';
import type { OrderRequest, Refusal } from '../world/orders';
import { findMeal } from '../world/services';
import type { OrderLine, World } from '../world/world';
import { nextId } from '../world/world';
import { dayTotal, serviceTotal, weekTotal } from './orderTotals';

/**
 * A missing number becomes NaN and `null` becomes 0; neither is refused at this point.
 */
function readOrder(body: unknown): OrderRequest {
  const { item, meal, quantity, names } = fields(body);
  return {
    item: Number(item),
    meal: Number(meal),
    quantity: Number(quantity),
    names: Array.isArray(names) ? names.map(String) : [],
  };
}

/**
 * Naming the fields keeps `accountId` out of the reply. The PATCH route also uses this shape as
 * the base for its merge.
 */
function lineAnswer({ id, item, meal, quantity, names }: OrderLine) {
  return { id, item, meal, quantity, names };
}

/**
 * A refusal is told from a line by the mere presence of a `status` key, so an order line must not
 * gain a field of that name.
 */
function answerTo(outcome: OrderLine | Refusal, isNew: boolean): Reply {
  if ('status' in outcome) return refuse(outcome.status, outcome.body);
  return isNew ? created(lineAnswer(outcome)) : ok(lineAnswer(outcome));
}

function ownLine(world: World, person: Account, id: string | undefined): OrderLine | undefined {
  return world.lines.find((line) => line.accountId === person.id && String(line.id) === id);
}

/**
 * Nothing is converted: the string "12" gives null, not 12.
 */
function numberOrNull(value: unknown): number | null {
  return typeof value === 'number' ? value : null;
}

export const orderRoutes: Route[] = [
  route('GET /api/v5/dashboard/orders', ({ world, person, query }) => {
    // A line holds no date of its own, so it is taken from the service of its menu. A line whose
    // menu isn't found yields undefined, equals no string and drops out.
    const lines = world.lines.filter(
      (line) =>
        line.accountId === person.id &&
        findMeal(world, line.meal)?.service.date === (query.get('date') ?? ''),
    );
    return ok(lines.map(lineAnswer));
  }),
  route('POST /api/v5/dashboard/orders', ({ world, person, body }) =>
    answerTo(saveOrder(world, person, readOrder(body)), true),
  ),
  route('PATCH /api/v5/dashboard/orders/:id', ({ world, person, params, body }) => {
    const line = ownLine(world, person, params[0]);
    if (!line) return notFound;
    // The body is spread last, so it wins, and fields it leaves out keep their value. For a line
    // with quantity 2 and one name, a body of `{ quantity: 3 }` gives quantity 3 and the same
    // name.
    const order = { ...lineAnswer(line), ...fields(body) };
    // `item` and `meal` are set again from the stored line after reading, so a body can change
    // quantity and names but can't move the line to another dish or menu.
    return answerTo(
      saveOrder(world, person, { ...readOrder(order), item: line.item, meal: line.meal }, line),
      false,
    );
  }),
  route('DELETE /api/v5/dashboard/orders/:id', ({ world, person, params }) => {
    const line = ownLine(world, person, params[0]);
    if (!line) return notFound;
    // A result here means that the cancellation was refused; no result means that it went through.
    const refused = cancelOrder(world, line);
    return refused ? refuse(refused.status, refused.body) : ok();
  }),
  route('GET /api/v5/dashboard/order_total', ({ world, person, query, origin }) => {
    const asker = { world, person, origin };
    const date = query.get('date') ?? '';
    const time = query.get('time');
    // Without a `time` the question is about a period, and any `timespan` other than `weekly`
    // means the day. With one, it is about a single service, which may not be found.
    if (time === null)
      return ok(query.get('timespan') === 'weekly' ? weekTotal(asker, date) : dayTotal(asker, date));
    const place = {
      locationId: Number(query.get('location_id')),
      mealType: query.get('meal_type') ?? '',
      time,
    };
    const total = serviceTotal(asker, date, place);
    return total ? ok(total) : notFound;
  }),
  route('POST /api/v5/dashboard/user_favorites', ({ world, person, body }) => {
    const { vendor, menu_item } = fields(body);
    const favourite = {
      id: nextId(world),
      accountId: person.id,
      vendor: numberOrNull(vendor),
      // If the body names a partner, the heart is for the partner. The dish only says where it was tapped.
      menu_item: numberOrNull(vendor) === null ? numberOrNull(menu_item) : null,
    };
    world.favourites.push(favourite);
    return created({ id: favourite.id, vendor: favourite.vendor, menu_item: favourite.menu_item });
  }),
  route('DELETE /api/v5/dashboard/user_favorites/:id', ({ world, person, params }) => {
    const favourite = world.favourites.find(
      (row) => row.accountId === person.id && String(row.id) === params[0],
    );
    if (!favourite) return notFound;
    // The row is removed by identity, and the list is replaced rather than edited, so code must
    // read `world.favourites` afresh afterwards.
    world.favourites = world.favourites.filter((row) => row !== favourite);
    return ok();
  }),
];
