/*
 * Gathers the ratings of a meal and turns them into scores. Stored feedback and the made-up
 * opinions of colleagues are brought into one shape, so the same counting serves both. The
 * readable ratings come first, silent ones join them once the service counts as served, and the
 * office's score is then taken from the thumbs alone. Made-up ratings are not added to the stored
 * rows: they are worked out again at each call from the numbers of meals, dishes and seats.
 */
import { now } from './clock';
import { headcountAt, likingAt, roll } from './colleagues';
import { colleagueAt } from './eaters';
import type { Meal } from './services';
import { isServed } from './services';
import type { World } from './world';

/** A face for a whole meal (without an item) or a thumb for one of its dishes. */
export interface Rating {
  meal: Meal;
  /**
   * Null marks a face, and isFace and isThumb tell the two kinds apart by this field alone.
   */
  item: number | null;
  username: string;
  /** Colleagues have no account. */
  accountId: number | null;
  comment: string | null;
  /**
   * Null is a neutral face. Thumbs are built with true or false only, because sharedRatings leaves
   * out stored thumbs without an opinion.
   */
  isPositive: boolean | null;
  ratedAt: string;
}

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

/** Ratings of made-up colleagues: two faces for the meal and two thumbs for its dishes. */
function invented(meal: Meal): Rating[] {
  if (meal.service.mealType === 'Happy Hour') return [];
  return [null, null, ...meal.dishes.slice(1, 3)].map((dish, position) => {
    // Steps of 5 through seven remarks and of 3 through eight names keep the four ratings of a
    // meal different. Meal 10, for example, takes the remarks at 3, 1, 6 and 4. A changed list
    // length can bring repeats.
    const remark = remarks[(meal.id + position * 5) % remarks.length];
    const face = remark?.isPositive ?? null;
    return {
      meal,
      item: dish?.id ?? null,
      username: colleagues[(meal.id + position * 3) % colleagues.length] ?? '',
      accountId: null,
      comment: remark?.text ?? '',
      isPositive: dish ? face === true : face,
      ratedAt: new Date(meal.service.time.toMillis() + (50 + position * 13) * 60_000).toISOString(),
    };
  });
}

/** The ratings of a meal so far that the team may read. */
export function sharedRatings(world: World, meal: Meal): Rating[] {
  const by = (accountId: number) => ({
    meal,
    accountId,
    username: world.accounts.find(({ id }) => id === accountId)?.name ?? '',
  });
  const faces = world.mealFeedback
    .filter((row) => row.meal === meal.id)
    .map(({ accountId, comment, is_positive, updatedAt }) => ({
      ...by(accountId),
      item: null,
      comment,
      isPositive: is_positive,
      ratedAt: updatedAt,
    }));
  const thumbs = world.itemFeedback
    .filter((row) => row.scheduled_meal === meal.id && row.is_positive !== null)
    .map((row) => ({
      ...by(row.accountId),
      item: row.menu_item,
      comment: row.user_feedback_comment,
      isPositive: row.is_positive,
      ratedAt: row.updatedAt,
    }));
  // Made-up ratings appear one by one as the clock passes 50, 63, 76 and 89 minutes after the
  // service time. Stored ratings are not held back.
  const time = now(world.clock).toMillis();
  return [...faces, ...thumbs, ...invented(meal).filter(({ ratedAt }) => Date.parse(ratedAt) <= time)];
}

/**
 * Ratings without comments, which only count in scores. Each colleague rates one menu of a service, and some rate more
 * often.
 */
function silentRatings(meal: Meal): Rating[] {
  const { location, mealType, meals, time } = meal.service;
  if (meal.isSample || mealType === 'Happy Hour') return [];
  const day = Math.floor(meal.id / 10_000);
  // Compared with a roll for the meal and seat. Seat roll 60 and day roll 40 give 48 + 8 = 56 at
  // lunch, but 18 + 8 = 26 at other meals.
  const zeal = (seat: number) => roll(location.id, seat) * (mealType === 'Lunch' ? 0.8 : 0.3) + roll(day) / 5;
  // Moves the chance of a like for all dishes of the meal together: a roll of 70 adds 4, a roll of
  // 20 takes away 6.
  const mood = (roll(meal.id) - 50) / 5;
  const ratedAt = new Date(time.toMillis()).toISOString();
  return Array.from({ length: headcountAt(location.id) }, (_, seat) => seat)
    .filter((seat) => meals[(seat + day) % meals.length] === meal && roll(meal.id, seat, 1) < zeal(seat))
    .flatMap((seat) => {
      const rater = {
        meal,
        username: colleagueAt(location, seat).name,
        accountId: null,
        comment: null,
        ratedAt,
      };
      // The seat number picks one dish that this colleague surely rates, and the roll may add
      // others. The face is then positive as soon as one thumb is.
      const thumbs = meal.dishes
        .filter((dish, index) => index === seat % meal.dishes.length || roll(meal.id, dish.id, seat) < 25)
        .map((dish) => ({
          ...rater,
          item: dish.id,
          isPositive: roll(meal.id, dish.id, seat, 2) < likingAt(location.id, dish) + mood,
        }));
      return [{ ...rater, item: null, isPositive: thumbs.some(({ isPositive }) => isPositive) }, ...thumbs];
    });
}

export function allRatings(world: World, meal: Meal): Rating[] {
  return [...sharedRatings(world, meal), ...(isServed(world, meal.service) ? silentRatings(meal) : [])];
}

export const isThumb = ({ item }: Rating) => item !== null;
export const isFace = ({ item }: Rating) => item === null;
/**
 * Counts by name, since colleagues have no account id, so the face and thumbs of one person count
 * once.
 */
export const countRaters = (ratings: Rating[]) => new Set(ratings.map(({ username }) => username)).size;

/** The fields have the names of the API. A neutral face counts half. Without ratings there is no score. */
export function figuresOf(ratings: Rating[]) {
  const count = (opinion: boolean | null) =>
    ratings.filter(({ isPositive }) => isPositive === opinion).length;
  // Three likes, one neutral face and one dislike give (3 + 0.5) / 5, a score of 70. The neutral
  // one is in rating_count but in neither of the other counts.
  return {
    score: ratings.length === 0 ? null : Math.round(((count(true) + count(null) / 2) / ratings.length) * 100),
    like_count: count(true),
    dislike_count: count(false),
    rating_count: ratings.length,
  };
}

/** The office's score of a meal's dishes. */
export function savorixOf(world: World, meal: Meal) {
  const thumbs = allRatings(world, meal).filter(isThumb);
  return { ...figuresOf(thumbs), num_users: countRaters(thumbs) };
}
