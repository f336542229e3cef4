import { selectProductContext } from '../app/header';
import type { Product } from '../app/user';
import type { LegacyState } from '../store';
import { CATERING_FIELDS } from './cateringSummarySlice';
import type { LoadName } from './summaryLoads';
import type { InsightName, Insights } from './summaryRecords';

export const selectCateringSummary = (state: LegacyState) => state.dashboard.catering.summary;

/** The state of the Pantrio overview. */
export const selectSummaryState = (state: LegacyState) => state.dashboard.pantrio.summary;

export const selectHasLoadFailed = (state: LegacyState, product: Product, name: LoadName): boolean =>
  state.dashboard[product].summary.loads[name]?.status === 'failed';

export const selectRatingsInterval = (state: LegacyState, product: Product) =>
  product === 'catering'
    ? selectCateringSummary(state).ratings_interval
    : selectSummaryState(state).ratingsInterval;

/** The product whose data is shown in sections that both overviews share. */
const selectShownProduct = (state: LegacyState): Product =>
  selectProductContext(state) === 'catering' ? 'catering' : 'pantrio';

/**
 * The data of a chart or list for the active product. Null while it loads for the first time, and if that has failed.
 */
export const selectInsight = <Name extends InsightName>(state: LegacyState, name: Name) =>
  (selectShownProduct(state) === 'catering'
    ? selectCateringSummary(state)[CATERING_FIELDS[name]]
    : selectSummaryState(state)[name]) as Insights[Name];

export const selectHasInsightFailed = (state: LegacyState, name: InsightName): boolean =>
  selectHasLoadFailed(
    state,
    selectShownProduct(state),
    name === 'recentlyLikedItems' || name === 'recentlyDislikedItems' ? 'recentItemRatings' : name,
  );
