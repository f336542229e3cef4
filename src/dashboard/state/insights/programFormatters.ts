/*
 * Reshapes the insights answers into what the charts and tables read. The shared idea is that a
 * group with nothing in it becomes null, so a consumer can tell "no data" from real zeros. The
 * small helpers at the top do that check, the sorting and the percentages, and the formatters
 * below apply them to each answer. Nothing here sends requests or touches the store.
 */
import { PRODUCT_CONTEXT } from '@/core/enums';
import { byName, sortPure } from '@/core/values/comparators';
import { calculatePercentage } from '@/core/values/numbers';

type Fields = Record<string, unknown>;
type Numbers = Record<string, number | null | undefined>;

/** Null unless some nested value isn't empty. A bare number or boolean counts as empty. */
export function identityIfNotAllNull<Value>(value: Value): NonNullable<Value> | null {
  // Strings count by their characters: 'abc' is kept and '' becomes null.
  const isHolder = typeof value === 'string' || (typeof value === 'object' && value !== null);
  const entries: unknown[] = isHolder ? Object.values(value) : [];
  // Looks one level deep. `{ a: 0 }` is kept because 0 is a value, and `{ a: { b: null } }` is
  // kept because `a` holds an object.
  return value != null && entries.some((entry) => entry != null) ? value : null;
}

/**
 * Keys missing from the record are left out, while a key that holds null stays beside the others.
 * If none is present, the result is null.
 */
export const pickIfNotAllNull = (record: Fields, keys: readonly string[]): Fields | null =>
  identityIfNotAllNull(
    Object.fromEntries(keys.filter((key) => key in record).map((key) => [key, record[key]])),
  );

type NamedRow = Fields & { name: string };

/** The largest first, rows of equal value by name. */
export function sortByIfNotEmpty(list: unknown, key: string): NamedRow[] | null {
  if (!Array.isArray(list) || list.length === 0) return null;
  const rows: NamedRow[] = list;
  // A missing value counts as 0: rows with 5, none and 5 give the two fives by name, then the row
  // without a value.
  return sortPure(rows, (a, b) => Number(b[key] ?? 0) - Number(a[key] ?? 0) || byName(a, b));
}

export const sumValues = (record: Numbers): number =>
  Object.values(record).reduce<number>((sum, value) => sum + (value ?? 0), 0);

/**
 * The total comes from the record itself, with null as 0: for `{ a: 1, b: 3 }` the shares are
 * taken of 4.
 */
export function mapValuesToPercentages(record: Numbers): Record<string, number | null> {
  const total = sumValues(record);
  return Object.fromEntries(
    Object.entries(record).map(([key, value]) => [key, calculatePercentage(value, total, true)]),
  );
}

interface WithResults<Results = Fields> {
  results: Results;
}

export function formatSummaryData({ results }: WithResults) {
  const variety = pickIfNotAllNull(results, [
    'totalItemsOffered',
    'uniqueMenuItemsOffered',
    'uniqueCuisines',
  ]);
  // The meal counts are keyed by product, as `getFutureDateRangeChartsView` expects them.
  // `totalMeals` is added after the check for emptiness, so a meal total alone doesn't make the
  // variety appear.
  return {
    mealCounts: {
      [PRODUCT_CONTEXT.catering]: results.cateringMeals,
      [PRODUCT_CONTEXT.pantrio]: results.pantrioMeals,
    },
    mealExperience: pickIfNotAllNull(results, ['savorix', 'mealExperienceScore']),
    totalVariety: variety && { ...variety, totalMeals: results.totalMeals },
  };
}

export function formatProgramEngagementData({
  results,
}: WithResults<{
  employeeEngagement?: (Fields & { totalCountedUsers?: number | null }) | null;
  orderingEngagement?: (Fields & { totalOrdering?: number | null }) | null;
  ratingEngagement?: unknown;
}>) {
  const { employeeEngagement, orderingEngagement, ratingEngagement } = results;
  const ordering = identityIfNotAllNull(orderingEngagement);
  const survey = identityIfNotAllNull(employeeEngagement);
  // `engagement` draws on two groups. It is null when there is neither an ordering total nor a
  // rating, and otherwise keeps the half that exists.
  return {
    ordering,
    surveyCompletion: survey && { ...survey, total: survey.totalCountedUsers },
    engagement: identityIfNotAllNull({
      usersEatingPct: ordering?.totalOrdering,
      usersRatingPct: ratingEngagement,
    }),
    weeklyRating: ratingEngagement,
  };
}

interface FoodExperience {
  consumption?: unknown;
  popularity?: unknown;
  variety?: unknown;
}

export const formatFoodExperienceData = ({ consumption, popularity, variety }: FoodExperience) => ({
  consumption: sortByIfNotEmpty(consumption, 'orders'),
  popularity: sortByIfNotEmpty(popularity, 'savorix'),
  variety: sortByIfNotEmpty(variety, 'items'),
});

export function formatFoodExperienceCuisineData(answer: FoodExperience) {
  const cuisines = formatFoodExperienceData(answer);
  const { variety } = cuisines;
  // The chart gets the ten largest and `cuisineVariety` the full list: 12 cuisines give 10 and 12.
  // An empty list is null in both places.
  return { cuisines: { ...cuisines, variety: variety?.slice(0, 10) ?? null }, cuisineVariety: variety };
}

/**
 * Checked on two levels, since one check sees a single level. `{ budget: { x: null } }` first
 * turns `budget` into null, and then the whole becomes null.
 */
const formatQuality = ({ budget, essential, elite }: Fields) =>
  identityIfNotAllNull({
    budget: identityIfNotAllNull(budget),
    essential: identityIfNotAllNull(essential),
    elite: identityIfNotAllNull(elite),
  });

export const formatFoodExperienceQualityData = (answer: Record<keyof FoodExperience, Fields>) => ({
  consumption: formatQuality(answer.consumption),
  popularity: formatQuality(answer.popularity),
  variety: formatQuality(answer.variety),
});

export const formatOnsiteExperienceData = ({
  results,
}: WithResults<{ consistency?: unknown; satisfaction: Numbers }>) => ({
  executionConsistency: identityIfNotAllNull(results.consistency),
  satisfaction: identityIfNotAllNull(mapValuesToPercentages(results.satisfaction)),
});

export const formatSpendAndConsumptionData = ({ results }: WithResults) => ({
  consumption: identityIfNotAllNull(results.perPersonConsumption),
  totalSpendByPerson: identityIfNotAllNull(results.spendByPerson),
  totalSpendByType: identityIfNotAllNull(results.spendByType),
  totalOrders: identityIfNotAllNull(results.totalOrders),
});

interface PortionRow {
  id: number;
  mealType: string;
  portionMax: number;
  portionMin: number;
  tier: string;
}

interface PriceRow {
  /** The id of a portion row. */
  portionTier: number;
  priceMax: number;
  priceMin: number;
  tier: string;
}

type Ranges = Record<string, { min: number; max: number }>;

/**
 * Keyed by tier, so the rows must belong to one meal type; a second row with the same tier would
 * replace the first.
 */
const formatPortionTiers = (rows: readonly PortionRow[]): Ranges =>
  Object.fromEntries(rows.map((row) => [row.tier, { min: row.portionMin, max: row.portionMax }]));

function formatPricingTiers(rows: readonly PortionRow[], prices: readonly PriceRow[]) {
  const tiers: Record<string, Ranges> = {};
  for (const price of prices) {
    // `rows` holds the portions of one meal type, so a price that belongs to another meal type
    // finds nothing and is skipped.
    const portion = rows.find(({ id }) => id === price.portionTier);
    if (!portion) continue;
    // Creates the price tier on its first match. A price of 10 to 12 in tier 'elite' for a portion
    // of tier 'large' gives `{ elite: { large: { min: 10, max: 12 } } }`.
    const ranges = (tiers[price.tier] ??= {});
    ranges[portion.tier] = { min: price.priceMin, max: price.priceMax };
  }
  return tiers;
}

/** For each meal type its portions, and for each price tier what a portion costs. */
export function formatPricingAndPortionData({
  results: { portionTiers, priceTiers },
}: WithResults<{ portionTiers?: PortionRow[]; priceTiers: PriceRow[] }>) {
  const rows = portionTiers ?? [];
  // A set keeps the order of first appearance, so the meal types come out in the order of the
  // answer. Without portions the result is an empty object, whatever prices there are.
  const mealTypes = new Set(rows.map(({ mealType }) => mealType));
  return Object.fromEntries(
    Array.from(mealTypes, (mealType) => {
      const own = rows.filter((row) => row.mealType === mealType);
      return [
        mealType,
        { portionTiers: formatPortionTiers(own), pricingTiers: formatPricingTiers(own, priceTiers) },
      ];
    }),
  );
}

interface MenuDetailAnswer extends Fields {
  cuisine: { name: string }[];
  dietary: { name: string }[];
  itemName: string;
  protein: { name: string }[];
}

/**
 * The spread comes first so that the fields after it replace the raw ones. Dietary tags are sorted
 * in the reverse order of the others, which matters because `byTagFactory` compares the first tag.
 * One leading '#' is cut from the name: '#12 Soup' becomes '12 Soup'.
 */
const formatMenuItem = (row: MenuDetailAnswer): MenuDetailAnswer => ({
  ...row,
  cuisine: sortPure(row.cuisine, byName),
  dietary: sortPure(row.dietary, (a, b) => byName(b, a)),
  itemName: row.itemName.replace(/^#/, ''),
  protein: sortPure(row.protein, byName),
});

export const formatMenuDetailData = ({ results }: WithResults<MenuDetailAnswer[]>) =>
  results.map(formatMenuItem);
