/*
 * Turns the shared ratings of meals into counts for a service and into a list of comments for a
 * team. An opinion either names a dish or has a null `item`, and this decides which figures go
 * with it: those of the dish from `scoreOf`, or those of the meal's faces. Both kinds are brought
 * into the same five fields, so that a reader of the list need not tell them apart.
 */
import { pictureAddress } from '../pictures/addresses';
import { sharedRatings } from '../world/opinions';
import type { Service } from '../world/services';
import { findMeal } from '../world/services';
import type { World } from '../world/world';
import { scoreOf } from './dishAnswers';
import type { Asker } from './mealServiceAnswers';

export function opinionCounts(world: World, service: Service) {
  const opinions = service.meals.flatMap((meal) => sharedRatings(world, meal));
  // Only opinions about a dish count here, and the set below counts a person who rated three
  // dishes once. Comments are counted for both kinds of opinion.
  const raters = opinions.filter(({ item }) => item !== null).map(({ username }) => username);
  return {
    unique_item_rating_count: new Set(raters).size,
    user_comments_count: opinions.filter(({ comment }) => comment).length,
  };
}

function faceFigures(faces: (boolean | null)[]) {
  // A neutral face counts half. Two happy, one neutral and one sad face give (2 + 0.5) / 4, which
  // is 62.5 percent and rounds to 63. The list needs at least one face, since its length is the
  // divisor.
  const count = (face: boolean | null) => faces.filter((given) => given === face).length;
  return {
    rating_count: faces.length,
    happy_ratings_count: count(true),
    neutral_ratings_count: count(null),
    sad_ratings_count: count(false),
    savorix: Math.round(((count(true) + count(null) / 2) / faces.length) * 100),
  };
}

function thumbFigures({ dislike_count, like_count, ratings_count, score }: ReturnType<typeof scoreOf>) {
  // Thumbs know no neutral answer, hence the fixed 0.
  return {
    rating_count: ratings_count,
    happy_ratings_count: like_count,
    neutral_ratings_count: 0,
    sad_ratings_count: dislike_count,
    savorix: score,
  };
}

export function teamComments(asker: Asker, mealIds: number[]) {
  const { world, origin } = asker;
  // An id without a meal becomes an empty list, which `flatMap` drops, so unknown meals are left
  // out without an error.
  return mealIds
    .flatMap((id) => findMeal(world, id) ?? [])
    .flatMap((meal) => {
      const opinions = sharedRatings(world, meal);
      const faces = opinions.filter(({ item }) => item === null).map(({ isPositive }) => isPositive);
      return opinions.map(({ comment, isPositive, item, ratedAt, username }) => {
        const dish = meal.dishes.find(({ id }) => id === item);
        return {
          username,
          comment,
          is_positive: isPositive,
          updated_at: ratedAt,
          meal_id: meal.id,
          vendor_name: meal.partner.name,
          menu_item_name: dish?.name ?? null,
          item_image_url: dish ? pictureAddress(origin, 'dishes', dish.slug) : null,
          category: dish ? (dish.isEntree ? 'Entrees' : 'Sides') : null,
          ...(dish ? thumbFigures(scoreOf(asker, dish)) : faceFigures(faces)),
        };
      });
    });
}
