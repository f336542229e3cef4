import type { Account } from './accounts';
import type { Opinion, Taster } from './colleagues';
import { colleaguesOf, partnersTastedAt } from './colleagues';
import type { Dish } from './dishes';
import { dishes, partners, suits } from './dishes';
import { flavours } from './flavours';
import { cuisines } from './tags';
import type { World } from './world';

const RECOMMENDATIONS = 7;

const tasteProfileTags = [...flavours, ...cuisines];

/** The person's latest rating of each dish, from thumbs and the profile builder, newest first. */
export function opinionsOf(world: World, person: Account): Opinion[] {
  const thumbs = world.itemFeedback.flatMap(({ accountId, is_positive, menu_item, updatedAt }) =>
    accountId === person.id && is_positive !== null
      ? [{ dishId: menu_item, isPositive: is_positive, weight: 1, ratedAt: updatedAt }]
      : [],
  );
  const latestFirst = [...thumbs, ...person.surveyRatings]
    .toSorted((a, b) => Date.parse(a.ratedAt) - Date.parse(b.ratedAt))
    .toReversed();
  return latestFirst.flatMap((rating, index) => {
    const dish = dishes.get(rating.dishId);
    const isLatest = latestFirst.findIndex(({ dishId }) => dishId === rating.dishId) === index;
    return dish && isLatest ? [{ ...rating, dish }] : [];
  });
}

export function likedDishes(world: World, person: Account): Dish[] {
  return opinionsOf(world, person).flatMap(({ dish, isPositive }) => (isPositive ? [dish] : []));
}

/** How many liked dishes carry each tag of a category, in the order of the tags' ids. */
export function likesByTag(opinions: Opinion[], category: number) {
  const liked = opinions.filter(({ isPositive }) => isPositive);
  return tasteProfileTags
    .filter((tag) => tag.category === category)
    .map((tag) => ({ tag, likes: liked.filter(({ dish }) => dish.tags.includes(tag.id)).length }));
}

/** An office's people, with or without an account. Only their ratings of its own partners count. */
export function tastersAt(world: World, locationId: number): Taster[] {
  const tasted = partnersTastedAt(locationId);
  const members = world.accounts
    .filter(({ memberships }) => memberships.some((place) => place.locationId === locationId))
    .map((account) => ({
      ...account,
      opinions: opinionsOf(world, account).filter(({ dish }) => tasted.includes(dish.partnerId)),
    }));
  return [...members, ...colleaguesOf(world, locationId)];
}

/** The tags that an office likes, each as a percentage of its favourite. */
export function officeTastes(world: World, locationId: number, category: number) {
  const opinions = tastersAt(world, locationId).flatMap((taster) => taster.opinions);
  const rows = likesByTag(opinions, category).filter(({ likes }) => likes > 0);
  const most = Math.max(...rows.map(({ likes }) => likes));
  return rows.map(({ tag, likes }) => ({ tag, percentage: Math.round((likes / most) * 1000) / 10 }));
}

/** A main dish that the person can eat from every restaurant, if possible one that they haven't rated yet. */
export function dishesToSwipe(world: World, person: Account): Dish[] {
  const rated = new Set(opinionsOf(world, person).map(({ dish }) => dish));
  return [...partners.values()].flatMap((partner) => {
    const edible = partner.dishes.filter((dish) => dish.isEntree && suits(dish, person.restrictionTags));
    return edible.find((dish) => !rated.has(dish)) ?? edible[0] ?? [];
  });
}

/**
 * Dishes that the person hasn't rated. Those that share most with liked dishes, and least with disliked ones, come
 * first.
 */
export function recommendedDishes(world: World, person: Account): Dish[] {
  const opinions = opinionsOf(world, person);
  const shared = (a: Dish, b: Dish) =>
    tasteProfileTags.filter(({ id }) => a.tags.includes(id) && b.tags.includes(id)).length;
  const appeal = (candidate: Dish) =>
    opinions.reduce(
      (sum, { dish, isPositive, weight }) => sum + shared(candidate, dish) * (isPositive ? weight : -weight),
      candidate.score / 100,
    );
  return [...dishes.values()]
    .filter((dish) => suits(dish, person.restrictionTags) && !opinions.some((rated) => rated.dish === dish))
    .map((dish) => ({ dish, appeal: appeal(dish) }))
    .toSorted((a, b) => b.appeal - a.appeal)
    .slice(0, RECOMMENDATIONS)
    .map(({ dish }) => dish);
}
