import { pictureAddress } from '../pictures/addresses';
import { now } from '../world/clock';
import type { Meal, Service } from '../world/services';
import { findMeal } from '../world/services';
import type { World } from '../world/world';
import { scoreOf } from './dishAnswers';
import type { Asker } from './mealServiceAnswers';

const colleagues = [
  'Hannah Weiss',
  'Luis Paredes',
  'Amara Nwosu',
  'Jonas Keller',
  'Wen Liang',
  'Sofia de la Rosa',
  'Kofi Asante',
  'Elena Bianchi',
];

const remarks: { text: string; isPositive: boolean | null }[] = [
  { text: 'Arrived hot, and exactly enough for an afternoon of meetings.', isPositive: true },
  { text: 'Could have used a little more sauce.', isPositive: null },
  { text: 'Best one this month. Please bring it back!', isPositive: true },
  { text: '', isPositive: true },
  { text: 'Too salty for me today.', isPositive: false },
  { text: 'Fresh, colourful, gone in five minutes.', isPositive: true },
  { text: 'Good, but it was lukewarm by the time I got to it.', isPositive: null },
];

/** Colleagues who are not in the world: two faces for the meal and two thumbs for its dishes. */
function invented(meal: Meal) {
  if (meal.service.mealType === 'Happy Hour') return [];
  return [null, null, ...meal.dishes.slice(1, 3)].map((dish, position) => {
    const remark = remarks[(meal.id + position * 5) % remarks.length];
    const face = remark?.isPositive ?? null;
    return {
      username: colleagues[(meal.id + position * 3) % colleagues.length] ?? '',
      comment: remark?.text ?? '',
      is_positive: dish ? face === true : face,
      updated_at: meal.service.time.plus({ minutes: 50 + position * 13 }).toISO() ?? '',
      item: dish?.id ?? null,
    };
  });
}

/** The faces (without an item) and thumbs that a meal has got so far. */
function opinionsOn(world: World, meal: Meal) {
  const nameOf = (accountId: number) => world.accounts.find(({ id }) => id === accountId)?.name ?? '';
  const faces = world.mealFeedback
    .filter((row) => row.meal === meal.id)
    .map(({ accountId, comment, is_positive, updatedAt }) => ({
      username: nameOf(accountId),
      comment,
      is_positive,
      updated_at: updatedAt,
      item: null,
    }));
  const thumbs = world.itemFeedback
    .filter((row) => row.scheduled_meal === meal.id && row.is_positive !== null)
    .map((row) => ({
      username: nameOf(row.accountId),
      comment: row.user_feedback_comment,
      is_positive: row.is_positive,
      updated_at: row.updatedAt,
      item: row.menu_item,
    }));
  const time = now(world.clock).toMillis();
  return [...faces, ...thumbs, ...invented(meal).filter(({ updated_at }) => Date.parse(updated_at) <= time)];
}

export function opinionCounts(world: World, service: Service) {
  const opinions = service.meals.flatMap((meal) => opinionsOn(world, meal));
  const raters = opinions.filter(({ item }) => item !== null).map(({ username }) => username);
  return {
    unique_item_rating_count: new Set(raters).size,
    user_comments_count: opinions.filter(({ comment }) => comment).length,
  };
}

function faceFigures(faces: (boolean | null)[]) {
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
  return mealIds
    .flatMap((id) => findMeal(world, id) ?? [])
    .flatMap((meal) => {
      const opinions = opinionsOn(world, meal);
      const faces = opinions.filter(({ item }) => item === null).map(({ is_positive }) => is_positive);
      return opinions.map(({ item, ...opinion }) => {
        const dish = meal.dishes.find(({ id }) => id === item);
        return {
          ...opinion,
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
