import type { Dish } from './dishes';
import { partnerOf, suits } from './dishes';
import type { Survey, SurveyRating } from './surveys';
import { completedSurvey } from './surveys';
import { allergens, dietary, tagNamed } from './tags';
import type { World } from './world';

export type Opinion = SurveyRating & { dish: Dish };

/** What the statistics need of a person. */
export interface Taster {
  opinions: Opinion[];
  restrictionTags: number[];
  surveys: Survey[];
}

interface Crowd {
  size: number;
  /** How many of them have completed the profile builder. */
  surveyed: number;
  /** The share of a partner's dishes that they like, in percent, by the id of each partner that they know. */
  liking: Record<number, number>;
  /** Partners that the office has signed up, but that haven't cooked there yet. */
  awaited?: number[];
  /** Partners that cooked there every week before the meal plan's first one. */
  former?: number[];
  /** How many of them have each diet and allergy. */
  restrictions: Record<string, number>;
}

/** The people of each office who never sign in. */
const crowds: Record<number, Crowd> = {
  412: {
    size: 46,
    surveyed: 39,
    liking: { 21: 93, 22: 86, 23: 57, 25: 78, 27: 64, 29: 81 },
    awaited: [28],
    restrictions: {
      Vegetarian: 8,
      'Gluten Free': 5,
      'Dairy Free': 4,
      Vegan: 3,
      Pescatarian: 2,
      Halal: 1,
      Peanut: 6,
      'Tree Nuts': 4,
      Shellfish: 3,
      Milk: 3,
      Sesame: 2,
      Egg: 1,
    },
  },
  418: {
    size: 28,
    surveyed: 16,
    liking: { 21: 72, 22: 61, 23: 84, 24: 91, 25: 52, 26: 76, 30: 88 },
    former: [21, 22],
    restrictions: {
      Vegan: 5,
      Vegetarian: 3,
      Halal: 3,
      'Gluten Free': 1,
      Milk: 4,
      Peanut: 2,
      Wheat: 2,
      Soy: 1,
    },
  },
  425: {
    size: 19,
    surveyed: 14,
    liking: { 21: 38, 22: 74, 27: 92, 28: 83, 30: 59 },
    restrictions: { 'Dairy Free': 3, Vegetarian: 2, Kosher: 1, Shellfish: 3, 'Tree Nuts': 2, Fish: 1 },
  },
  431: {
    size: 60,
    surveyed: 22,
    liking: { 21: 82, 22: 90, 23: 66, 24: 79, 25: 45, 26: 94, 27: 73, 28: 86, 29: 58, 30: 77 },
    restrictions: { Peanut: 7, Egg: 3, Soy: 2 },
  },
  437: {
    size: 24,
    surveyed: 21,
    liking: { 21: 80, 22: 55, 23: 68, 26: 89, 28: 95 },
    restrictions: { Halal: 4, 'Gluten Free': 3, Vegetarian: 2, Wheat: 3, Peanut: 1 },
  },
  444: {
    size: 15,
    surveyed: 9,
    liking: { 23: 87, 27: 62 },
    restrictions: { Vegetarian: 3, 'Dairy Free': 1, Sesame: 2, Milk: 1 },
  },
  449: { size: 6, surveyed: 2, liking: { 24: 79 }, restrictions: { Vegan: 1, Corn: 1 } },
};

const nobody: Crowd = { size: 0, surveyed: 0, liking: {}, restrictions: {} };
const crowdAt = (locationId: number) => crowds[locationId] ?? nobody;

/** The partners whose dishes an office's people can judge. */
export const partnersTastedAt = (locationId: number) => Object.keys(crowdAt(locationId).liking).map(Number);
export const headcountAt = (locationId: number) => crowdAt(locationId).size;
/** How likely somebody of that office is to like the dish, in percent. */
export const likingAt = (locationId: number, dish: Dish) =>
  (crowdAt(locationId).liking[dish.partnerId] ?? 75) + dish.score - 89;
export const partnersAwaitedAt = (locationId: number) => crowdAt(locationId).awaited ?? [];
export const formerPartnersAt = (locationId: number) => crowdAt(locationId).former ?? [];

const DAY = 86_400_000;

/** A pseudo-random number from 0 to 100, the same for the same arguments. */
export function roll(...numbers: number[]): number {
  const seed = numbers.reduce((sum, number) => sum * 31 + number, 7);
  return Math.abs(Math.sin(seed) * 1e6) % 100;
}

export function colleaguesOf(world: World, locationId: number): Taster[] {
  const { restrictions, size, surveyed } = crowdAt(locationId);
  const served = partnersTastedAt(locationId).flatMap((id) => partnerOf(id).dishes);
  return Array.from({ length: size }, (_, seat) => {
    const restrictionTags = Object.entries(restrictions)
      .filter(([, count], row) => (seat + row * 5) % size < count)
      .map(([name]) => tagNamed([...dietary, ...allergens], name).id);
    const opinions = served
      .filter((dish) => suits(dish, restrictionTags) && roll(locationId, dish.id, seat, 1) < 30)
      .map((dish) => ({
        dish,
        dishId: dish.id,
        isPositive: roll(locationId, dish.id, seat, 2) < likingAt(locationId, dish),
        weight: 1,
        ratedAt: new Date(
          world.laidOutAt.toMillis() - (1 + Math.floor(roll(dish.id, seat) / 4)) * DAY,
        ).toISOString(),
      }));
    return {
      opinions,
      restrictionTags,
      surveys: seat < surveyed ? [completedSurvey(Math.floor(roll(locationId, seat)), false)] : [],
    };
  });
}
