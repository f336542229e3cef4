/*
 * Shows, saves and deletes the person's payment card. There is at most one, kept on the account
 * itself, with null after a deletion. Upcoming orders tie in twice: the answer names the last meal
 * still to be paid, and as long as any are left the card can't be deleted.
 */
import type { Route } from '../http/router';
import { created, fields, notFound, ok, refuse, route, text } from '../http/router';
import type { Card } from '../world/accounts';
import { upcomingLines } from '../world/orders';
import { findMeal } from '../world/services';
import { nextId } from '../world/world';
import { instant } from './mealServiceAnswers';
import type { Asker } from './mealServiceAnswers';

/** A test card's token or source contains the reason for its refusal, as in "tok_declined". */
const declined: Record<string, string> = {
  declined: 'card_declined',
  expired: 'expired_card',
  cvc: 'incorrect_cvc',
  number: 'incorrect_number',
  zip: 'incorrect_zip',
};

function cardAnswer({ world, person }: Pick<Asker, 'world' | 'person'>, card: Card) {
  const services = upcomingLines(world, person).flatMap((line) => findMeal(world, line.meal)?.service ?? []);
  // Compares instants, so meals in different time zones are ordered correctly. Without upcoming
  // meals this is undefined, and the answer has null.
  const last = services.toSorted((a, b) => a.time.toMillis() - b.time.toMillis()).at(-1);
  return {
    ...card,
    unpaid_meal: last ? { date: instant(last.time), timezone: last.location.timezone } : null,
  };
}

export const cardRoutes: Route[] = [
  route('GET /api/v4/pantrio/me/payment_method', (call) =>
    call.person.card ? ok(cardAnswer(call, call.person.card)) : notFound,
  ),
  route('POST /api/v4/pantrio/me/payment_method', (call) => {
    const { world, person, body } = call;
    const card = fields(body);
    const [token, source] = [text(card['stripe_token']), text(card['source_id'])];
    if (!token) return refuse(400, {});
    // The first word in the table's order wins, so "tok_expired_cvc" is refused as an expired
    // card.
    const reason = Object.keys(declined).find((word) => `${token} ${source}`.toLowerCase().includes(word));
    if (reason) return refuse(400, { stripe_code: declined[reason] });
    // Replaces an earlier card under a new id, so a deletion that still names the old id finds
    // nothing.
    person.card = {
      id: nextId(world),
      brand: text(card['brand']),
      obscured_number: text(card['last']),
      exp_month: String(card['exp_month']),
      exp_year: String(card['exp_year']),
    };
    return created(cardAnswer(call, person.card));
  }),
  route('DELETE /api/v4/pantrio/me/payment_method/:id', ({ world, person, params }) => {
    if (!person.card || String(person.card.id) !== params[0]) return notFound;
    if (upcomingLines(world, person).length > 0)
      return refuse(400, { message: 'There are meals still to be paid.' });
    person.card = null;
    return ok();
  }),
];
