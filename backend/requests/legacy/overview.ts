/** The figures of the older interface's overviews. Each office has the same ones for Pantrio and for catering. */

import type { Call, Route } from '../../http/router';
import { ok } from '../../http/router';
import { pictureAddress } from '../../pictures/addresses';
import { belongsTo } from '../../world/accounts';
import { headcountAt } from '../../world/colleagues';
import { partnerOf } from '../../world/dishes';
import type { Rating } from '../../world/opinions';
import { allRatings, countRaters, figuresOf, isFace, isThumb } from '../../world/opinions';
import type { Meal } from '../../world/services';
import { isServed, mealsBetween } from '../../world/services';
import { instant } from '../mealServiceAnswers';
import { officeRoute } from '../officeRoute';
import { ownMeals } from '../ratingAnswers';

const TOP = 10;

/** The office's meals between the query's dates, and all their ratings. */
function periodOf({ world, query }: Call, office: number) {
  // Samples and meals not yet served are left out here, so none of the figures below include them.
  const meals = mealsBetween(world, office, query.get('start') ?? '', query.get('end') ?? '').filter(
    (meal) => !meal.isSample && isServed(world, meal.service),
  );
  return { meals, ratings: meals.flatMap((meal) => allRatings(world, meal)) };
}

const own = ({ person }: Call, ratings: Rating[]) =>
  ratings.filter(({ accountId }) => accountId === person.id);
/**
 * Days without duplicates, in the order in which the meals first name them.
 */
const datesOf = (meals: Meal[]) => [...new Set(meals.map(({ service }) => service.date))];
/**
 * The set compares objects, so this relies on ratings of one meal pointing to the same `Meal`.
 */
const mealsOf = (ratings: Rating[]) => [...new Set(ratings.map(({ meal }) => meal))];
const on = (date: string, ratings: Rating[]) => ratings.filter(({ meal }) => meal.service.date === date);

/** A figure for the whole period, and one for each day. */
interface Series {
  /**
   * The total is not always built from the points in the same way: `scores` takes it from the
   * ratings, `engagement` averages the days.
   */
  total: ReturnType<typeof figuresOf>;
  points: (ReturnType<typeof figuresOf> & { date: string })[];
}

function scores(ratings: Rating[]): Series {
  // Days come from the ratings themselves, so a day without any gets no point.
  const points = datesOf(mealsOf(ratings)).map((date) => ({ date, ...figuresOf(on(date, ratings)) }));
  return { total: figuresOf(ratings), points };
}

/** The share of the office's `people` who rated anything, for each day and on average. */
function engagement(ratings: Rating[], dates: string[], people: number): Series {
  // The caller chooses the days, so a day without ratings still has a point and counts in the
  // average. `score` must come after the spread, because it replaces the one from `figuresOf`.
  // With 12 raters among 40 people it is 30, and the cap holds it at 100 if more people rate than
  // are counted.
  const points = dates.map((date) => {
    const given = on(date, ratings);
    return {
      date,
      ...figuresOf(given),
      score: Math.min(100, Math.round((countRaters(given) / people) * 100)),
    };
  });
  // Each day weighs the same: scores of 30, 50 and 10 average 30. Without days the total is null,
  // which avoids dividing by zero.
  const sum = points.reduce((total, { score }) => total + score, 0);
  return {
    total: { ...figuresOf(ratings), score: points.length === 0 ? null : Math.round(sum / points.length) },
    points,
  };
}

function comparison(location: Series, user: Series) {
  const graph_data = { location: location.points, user: user.points };
  return ok({ results: { location: location.total, user: user.total, graph_data } });
}

/**
 * Filters by kind of rating first, so that the office and the person are compared on the same
 * kind.
 */
const scoreRoute = (name: string, counts: (rating: Rating) => boolean) =>
  officeRoute(name, (call, { id }) => {
    const ratings = periodOf(call, id).ratings.filter(counts);
    return comparison(scores(ratings), scores(own(call, ratings)));
  });

/**
 * Eight likes and three dislikes give 5. The result is negative if dislikes prevail.
 */
function netLikes(ratings: Rating[]): number {
  const { dislike_count, like_count } = figuresOf(ratings);
  return like_count - dislike_count;
}

/**
 * Ranks the dishes served in the period by net likes. A dish served at several meals appears once,
 * with its thumbs from all of them. Dishes without ratings are dropped, and the cut to `TOP` comes
 * after sorting, or good dishes late in the list would be lost.
 */
export function topDishes(call: Call, office: number) {
  const { meals, ratings } = periodOf(call, office);
  return [...new Set(meals.flatMap(({ dishes }) => dishes))]
    .map((dish) => ({ dish, thumbs: ratings.filter(({ item }) => item === dish.id) }))
    .filter(({ thumbs }) => thumbs.length > 0)
    .map(({ dish, thumbs }) => ({
      name: dish.name,
      vendor_name: partnerOf(dish.partnerId).name,
      image_url: pictureAddress(call.origin, 'dishes', dish.slug),
      net_likes: netLikes(thumbs),
      user_rating: figuresOf(own(call, thumbs)).like_count || null,
    }))
    .toSorted((a, b) => b.net_likes - a.net_likes)
    .slice(0, TOP);
}

export const overviewRoutes: Route[] = [
  scoreRoute('savorix', isThumb),
  scoreRoute('meal_experience', isFace),
  officeRoute('daily_engagement', (call, { id }) => {
    const { world, person } = call;
    const { meals, ratings } = periodOf(call, id);
    // The people who could have rated: the headcount of the office plus the accounts with the
    // "regular" habit that belong to it.
    const people =
      headcountAt(id) +
      world.accounts.filter((account) => account.habits.includes('regular') && belongsTo(account, id)).length;
    const given = own(call, ratings);
    const rated = mealsOf(given);
    // For the person, just the days count on which they rated or had a meal of their own, so days
    // away do not lower the average. The divisor is 1, so a day with a rating scores 100: two
    // rated days of four give 50.
    const eaten = meals.filter(
      (meal) => rated.includes(meal) || ownMeals(world, person, meal.service, true).includes(meal),
    );
    return comparison(engagement(ratings, datesOf(meals), people), engagement(given, datesOf(eaten), 1));
  }),
  officeRoute('top_influencers', (call, { id }) => {
    const { ratings } = periodOf(call, id);
    // Groups by username rather than by account id. Equal numbers of rated meals are ordered by
    // the number of comments, and empty comments do not count.
    const results = [...new Set(ratings.map(({ username }) => username))]
      .map((user) => {
        const given = ratings.filter(({ username }) => username === user);
        return {
          user,
          meals_rated: mealsOf(given).length,
          comments: given.filter(({ comment }) => comment).length,
        };
      })
      .toSorted((a, b) => b.meals_rated - a.meals_rated || b.comments - a.comments);
    return ok({ results: results.slice(0, TOP) });
  }),
  officeRoute('top_meals', (call, { id }) => {
    const { meals, ratings } = periodOf(call, id);
    const results = meals
      .map((meal) => ({ meal, thumbs: ratings.filter((rating) => rating.meal === meal && isThumb(rating)) }))
      .filter(({ thumbs }) => thumbs.length > 0)
      .map(({ meal, thumbs }) => {
        // Figures of the person's own thumbs for this meal. With none of them, `user_savorix`
        // becomes null instead of an empty score.
        const { rating_count, score } = figuresOf(own(call, thumbs));
        return {
          meal_name: meal.name,
          vendor_name: meal.partner.name,
          vendor_image: pictureAddress(call.origin, 'partners', meal.partner.slug),
          delivery_time: instant(meal.service.time),
          location_savorix: { score: figuresOf(thumbs).score ?? 0, num_users: countRaters(thumbs) },
          user_savorix: rating_count > 0 ? { score, ratings_count: rating_count } : null,
        };
      })
      .toSorted((a, b) => b.location_savorix.score - a.location_savorix.score);
    return ok({ results: results.slice(0, TOP) });
  }),
];
