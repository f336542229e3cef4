/*
 * Turns the opinions, orders and surveys of an office's people into the figures for partners,
 * dishes, dietary restrictions and portion sizes. Nothing is stored: each call counts again from
 * the world and the clock. The partner figures of a person and of an office both end in
 * rankPartners, which joins a list of partner ids with opinions and servings, while the other
 * figures start directly from the office's tasters.
 */
import type { Account } from './accounts';
import { addDays, datesBetween, mondayOf, now, todayOf } from './clock';
import type { Opinion, Taster } from './colleagues';
import { formerPartnersAt, partnersAwaitedAt, partnersTastedAt } from './colleagues';
import { partnerOf } from './dishes';
import type { Meal } from './services';
import { servicesOn } from './services';
import { restrictionTags } from './tags';
import { opinionsOf, tastersAt } from './tastes';
import type { World } from './world';

/**
 * Rounds to one decimal, so 1 of 3 gives 33.3. Without anybody to count, the result is null
 * instead of a division by zero.
 */
const percent = (part: number, whole: number) =>
  whole === 0 ? null : Math.round((part / whole) * 1000) / 10;
const countLikes = (opinions: Opinion[]) => opinions.filter(({ isPositive }) => isPositive).length;
const opinionsAt = (world: World, locationId: number) =>
  tastersAt(world, locationId).flatMap(({ opinions }) => opinions);

/** The meals of the last four weeks, the earliest first. */
function mealsServedAt(world: World, locationId: number): Meal[] {
  const today = todayOf(world.clock);
  // The range includes all of today, so the filter on the time drops what is still to be served.
  return datesBetween(addDays(today, -28), today)
    .flatMap((date) => servicesOn(world, locationId, date))
    .filter(({ time }) => time < now(world.clock))
    .flatMap(({ meals }) => meals);
}

interface Serving {
  partnerId: number;
  date: string;
}

const servingOf = ({ partner, service }: Meal): Serving => ({ partnerId: partner.id, date: service.date });

/** The share of likes. The dishes' general score counts as two more ratings, so that a single like doesn't give 100. */
function scoreOf(ratings: Opinion[]): number | null {
  if (ratings.length === 0) return null;
  const reputation = ratings.reduce((sum, { dish }) => sum + dish.score, 0) / ratings.length;
  // One like for a dish with the score 80 gives (100 + 2 * 80) / 3, rounded to 87. With ten likes
  // it is (1000 + 160) / 12, rounded to 97, so the general score matters less with each rating.
  return Math.round((100 * countLikes(ratings) + 2 * reputation) / (ratings.length + 2));
}

/** The best first, those without a rating last. */
function rankPartners(ids: number[], opinions: Opinion[], servings: Serving[]) {
  // The ids may contain duplicates, but the servings must come in the order of their dates,
  // because the last one found counts as lastServed. A missing score sorts as -1, below a real
  // score of 0, and equal scores go by the number of ratings.
  return [...new Set(ids)]
    .map((id) => {
      const ratings = opinions.filter(({ dish }) => dish.partnerId === id);
      const served = servings.filter(({ partnerId }) => partnerId === id);
      return {
        partner: partnerOf(id),
        lastServed: served.at(-1)?.date ?? null,
        meals: served.length,
        ratings: ratings.length,
        score: scoreOf(ratings),
      };
    })
    .toSorted((a, b) => (b.score ?? -1) - (a.score ?? -1) || b.ratings - a.ratings);
}

export type PartnerFigures = ReturnType<typeof rankPartners>[number];

/** The partners that the person has rated anywhere, or ordered from at that office. */
export function partnersOfPerson(world: World, person: Account, locationId: number): PartnerFigures[] {
  const opinions = opinionsOf(world, person);
  // Order lines hold only the meal's id, so the partner comes from the office's served meals.
  // Orders older than four weeks or at another office therefore add no partner here.
  const ordered = new Set(
    world.lines.filter(({ accountId }) => accountId === person.id).map(({ meal }) => meal),
  );
  const meals = mealsServedAt(world, locationId).filter(({ id }) => ordered.has(id));
  const ids = [...opinions.map(({ dish }) => dish.partnerId), ...meals.map(({ partner }) => partner.id)];
  return rankPartners(ids, opinions, meals.map(servingOf));
}

export function partnersOfOffice(world: World, locationId: number): PartnerFigures[] {
  const ids = [...partnersTastedAt(locationId), ...partnersAwaitedAt(locationId)];
  // The weeks count down from 10 to 5 so that each partner's dates rise and come before the served
  // meals, as rankPartners needs. These servings add to the figures only if the partner is also
  // among the ids above.
  const earlier = formerPartnersAt(locationId).flatMap((partnerId) =>
    [10, 9, 8, 7, 6, 5].map((weeks) => ({ partnerId, date: addDays(mondayOf(world.firstDay), -7 * weeks) })),
  );
  const servings = [...earlier, ...mealsServedAt(world, locationId).map(servingOf)];
  return rankPartners(ids, opinionsAt(world, locationId), servings);
}

/** The dishes with the most likes first, or those with the most dislikes. */
export function dishesOfOffice(world: World, locationId: number, by: 'likes' | 'dislikes') {
  const opinions = opinionsAt(world, locationId);
  return [...new Set(opinions.map(({ dish }) => dish))]
    .map((dish) => {
      // Each dish comes from at least one opinion, so there is always a date for Math.max. Dishes
      // are compared as objects, not by id.
      const ratings = opinions.filter((opinion) => opinion.dish === dish);
      const likes = countLikes(ratings);
      const lastRatedAt = new Date(Math.max(...ratings.map(({ ratedAt }) => Date.parse(ratedAt))));
      return { dish, likes, dislikes: ratings.length - likes, lastRatedAt };
    })
    .filter((row) => row[by] > 0)
    .toSorted((a, b) => b[by] - a[by]);
}

/** The most frequent first. */
export function restrictionsOfOffice(world: World, locationId: number) {
  const people = tastersAt(world, locationId);
  return [...restrictionTags.values()]
    .map((tag) => {
      // A person with several restrictions counts for each of them, so the percentages can add up
      // to more than 100.
      const count = people.filter((person) => person.restrictionTags.includes(tag.id)).length;
      return { tag, count, percentage: percent(count, people.length) };
    })
    .filter(({ count }) => count > 0)
    .toSorted((a, b) => b.count - a.count);
}

/**
 * Looks at the first survey alone. The array lets flatMap drop people whose first survey is
 * missing or incomplete.
 */
const completedSurveyOf = ({ surveys: [survey] }: Taster) => (survey?.status === 'complete' ? [survey] : []);

/** The fields have the names of the API. */
export function surveysOfOffice(world: World, locationId: number) {
  const people = tastersAt(world, locationId);
  const surveys = people.flatMap(completedSurveyOf);
  const average = (name: 'entree_oz' | 'starch_oz' | 'vegetable_oz' | 'salad_oz') => {
    // A missing amount is left out and doesn't count as 0, so 5, 6 and a missing one average 5.5.
    // Each field can thus rest on a different number of surveys.
    const amounts = surveys.flatMap((survey) => survey[name] ?? []);
    const sum = amounts.reduce((total, amount) => total + amount, 0);
    return amounts.length === 0 ? null : Math.round((sum / amounts.length) * 10) / 10;
  };
  return {
    survey_completion_pct: percent(surveys.length, people.length),
    entree_oz_avg: average('entree_oz'),
    starch_oz_avg: average('starch_oz'),
    vegetable_oz_avg: average('vegetable_oz'),
    salad_oz_avg: average('salad_oz'),
  };
}
