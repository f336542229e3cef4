import { range } from '@/core/values/collections';
import type { CulinaryPartnerStats } from './preferencesRecords';
import {
  getComparedPartner,
  getCompareRestrictions,
  getLeastLikedCulinaryPartners,
  getMostLikedCulinaryPartners,
  getPercentageText,
  getPortionText,
} from './preferencesRules';

/** Frozen like the store's lists. A partner's id is its place. */
const partnersWith = (scores: (number | null | undefined)[], ratings: (number | null)[] = []) =>
  Object.freeze(
    scores.map((score, id): CulinaryPartnerStats => ({
      id,
      name: '',
      total_meals: 1,
      total_ratings: ratings[id],
      avg_savorix_score: score,
    })),
  );

const idsOf = (partners: CulinaryPartnerStats[]) => partners.map(({ id }) => id);

it.each([
  { rule: '70 is high, and the best stay unsorted', scores: [70, 69.9, 95], highest: [0, 2], lowest: [1] },
  { rule: 'only the first ten of the best', scores: range(80, 92), highest: range(10), lowest: [] },
  { rule: 'only the last ten of the worst', scores: range(12), highest: [], lowest: range(2, 12) },
  {
    rule: 'a null score counts as 0, a missing one not at all',
    scores: [null, 5, undefined],
    highest: [],
    lowest: [0, 1],
  },
  {
    rule: 'more ratings, then the later one',
    scores: [10, 10, 10],
    ratings: [8, null, 0],
    highest: [],
    lowest: [0, 2, 1],
  },
])('ranking partners: $rule', ({ highest, lowest, ratings, scores }) => {
  const partners = partnersWith(scores, ratings);
  expect(idsOf(getMostLikedCulinaryPartners(partners))).toEqual(highest);
  expect(idsOf(getLeastLikedCulinaryPartners(partners))).toEqual(lowest);
});

it('pairs partners by id, and restrictions by tag with 0 for a missing one', () => {
  const compared = [...partnersWith([10, 20])].reverse();
  expect(partnersWith([1, 2, 3]).map((own) => getComparedPartner(own, compared)?.avg_savorix_score)).toEqual([
    10,
    20,
    undefined,
  ]);

  const row = (tag: string, count: number) => ({ tag, tag_count: count, tag_pct: count * 2, category: 13 });
  expect(getCompareRestrictions([row('Egg', 4), row('Soy', 3)], [row('Milk', 9), row('Soy', 1)])).toEqual([
    row('Egg', 0),
    row('Soy', 1),
  ]);
});

it.each([
  [12.25, '(12.3%)', '12.25 oz'],
  [1.45, '(1.5%)', '1.45 oz'],
  [0, '(0.0%)', '0 oz'],
  [null, '', 'N/A'],
])('writes %p as "%s" and "%s"', (figure, percentage, portion) => {
  expect([getPercentageText(figure), getPortionText(figure)]).toEqual([percentage, portion]);
});
