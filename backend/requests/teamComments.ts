import { pictureAddress } from '../pictures/addresses';
import { now } from '../world/clock';
import type { Meal } from '../world/services';
import { findMeal } from '../world/services';
import { scoreOf } from './dishAnswers';
import type { Asker } from './mealServiceAnswers';

const colleagues = [
  'Hannah W.',
  'Luis P.',
  'Amara N.',
  'Jonas K.',
  'Wen L.',
  'Sofia R.',
  'Kofi A.',
  'Elena B.',
];

const remarks: { text: string; isPositive: boolean | null }[] = [
  { text: 'Arrived hot, and exactly enough for an afternoon of meetings.', isPositive: true },
  { text: 'Could have used a little more sauce.', isPositive: null },
  { text: 'Best one this month. Please bring it back!', isPositive: true },
  { text: 'Good, but the bread was soft by the time I got to it.', isPositive: null },
  { text: 'Too salty for me today.', isPositive: false },
  { text: 'Fresh, colourful, gone in five minutes.', isPositive: true },
];

/** Colleagues who are not in the world: one opinion on the meal and two on its dishes, once it was delivered. */
function invented(meal: Meal, position: number) {
  const remark = remarks[(meal.id + position * 5) % remarks.length];
  return {
    username: colleagues[(meal.id + position * 3) % colleagues.length] ?? '',
    comment: remark?.text ?? '',
    is_positive: remark?.isPositive ?? null,
    updated_at: meal.service.time.plus({ minutes: 50 + position * 13 }).toISO() ?? '',
    item: position === 0 ? null : (meal.dishes[position]?.id ?? null),
  };
}

export function teamComments(asker: Asker, mealIds: number[]) {
  const { world, origin } = asker;
  const nameOf = (accountId: number) =>
    world.accounts.find((account) => account.id === accountId)?.name ?? '';
  return mealIds
    .flatMap((id) => findMeal(world, id) ?? [])
    .filter((meal) => meal.service.time < now(world.clock))
    .flatMap((meal) => {
      const ofMeal = world.mealFeedback
        .filter((row) => row.meal === meal.id)
        .map((row) => ({ ...row, item: null, username: nameOf(row.accountId), updated_at: row.updatedAt }));
      const ofItems = world.itemFeedback
        .filter((row) => row.scheduled_meal === meal.id)
        .map((row) => ({
          is_positive: row.is_positive,
          comment: row.user_feedback_comment,
          item: row.menu_item,
          username: nameOf(row.accountId),
          updated_at: row.updatedAt,
        }));
      const all = [...ofMeal, ...ofItems, ...[0, 1, 2].map((position) => invented(meal, position))];
      const faces = all.filter((entry) => entry.item === null);
      const count = (face: boolean | null) => faces.filter((entry) => entry.is_positive === face).length;
      return all.map(({ username, comment, updated_at, is_positive, item }) => {
        const dish = meal.dishes.find((candidate) => candidate.id === item);
        const score = dish && scoreOf(asker, dish);
        return {
          username,
          comment,
          updated_at,
          meal_id: meal.id,
          vendor_name: meal.partner.name,
          menu_item_name: dish?.name ?? null,
          item_image_url: dish ? pictureAddress(origin, 'dishes', dish.slug) : null,
          category: dish ? (dish.isEntree ? 'Entrees' : 'Sides') : null,
          is_positive,
          rating_count: score?.ratings_count ?? faces.length,
          happy_ratings_count: count(true),
          neutral_ratings_count: count(null),
          sad_ratings_count: count(false),
          savorix: score?.score ?? null,
        };
      });
    });
}
