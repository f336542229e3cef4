import type { ProductType, WeeklyMeal } from '../records';

export const QUICK_FILTER_FILTER_KEYS = { CP: 'cp', CUISINE: 'cuisine' } as const;

/** A pill over the menus: one culinary partner, one cuisine, or all. */
export interface QuickFilter {
  type: 'cp' | 'cuisine' | null;
  value: number | string;
}

type Filtered = Pick<WeeklyMeal, 'isSample' | 'targetCuisineTag' | 'vendor'>;

/** Samples of a culinary partner have their own filter. */
export const getPartnerFilterValue = (vendorId: number, isSample: boolean) => `${vendorId}-${isSample}`;

export function matchesQuickFilter(
  { isSample = false, targetCuisineTag, vendor }: Filtered,
  { type, value }: QuickFilter,
): boolean {
  if (type === QUICK_FILTER_FILTER_KEYS.CUISINE) return targetCuisineTag === value;
  return type !== QUICK_FILTER_FILTER_KEYS.CP || getPartnerFilterValue(vendor.id, isSample) === value;
}

/** The only product type in which a chosen partner or cuisine is served. A meal service shows it while it is chosen. */
export function getMatchingProductType(
  served: readonly (Filtered & { productType: ProductType })[],
  quickFilter: QuickFilter,
): ProductType | null {
  if (!quickFilter.type) return null;
  const [productType, ...others] = new Set(
    served.filter((one) => matchesQuickFilter(one, quickFilter)).map((one) => one.productType),
  );
  return productType && others.length === 0 ? productType : null;
}
