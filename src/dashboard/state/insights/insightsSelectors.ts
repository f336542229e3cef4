/*
 * Reads the insights and consumption parts of the dashboard state and derives a few answers from
 * them, such as which company is in view and which leftover limit applies to it. Plain readers
 * walk down from one branch and give a default or undefined when that branch is absent. The
 * derived selectors join those readers with the user and header state: staff are answered from the
 * fetched company list, other users from their own companies or their selection. The functions at
 * the end take filters or a company directly, so they work without the store.
 */
import { createSelector } from '@reduxjs/toolkit';

import { PRODUCT_CONTEXT } from '@/core/enums';
import { splitWords } from '@/core/values/keyCase';
import { selectSelectedCompany } from '../user/headerSlice';
import { selectIsUserOrvaneUser, selectUserCompanyInfo } from '../user/userSelectors';
import type { V3State } from '../v3State';
import type { InsightsCompany, ProgramInsightsCompany } from './companies';
import type { ConsumptionFilters } from './consumptionFilters';
import { ALL_FILTER_ID, isFutureDateRangeFilterActive } from './insightsConstants';
import type { InsightsFilters } from './programFilters';

/**
 * The insights reducer uses this same type for its state, so a field added here also needs a value
 * in that reducer's initial state.
 */
export interface InsightsCompaniesState {
  fetchedCompanies: InsightsCompany[];
  /**
   * True while a whole list is loading. Reloading a single company doesn't touch it.
   */
  isFetchingCompanies: boolean;
}

interface InsightsBranch {
  isProgramDashView?: boolean;
  programDashViewCompanyId?: number;
  tempLog?: unknown;
  kioskRatings?: { filters?: unknown };
  /**
   * Lets a tab be looked up by a name known only at run time; the result is unknown, so the caller
   * has to narrow it.
   */
  [tab: string]: unknown;
}

interface ConsumptionBranch {
  activeTab?: string;
  badge?: {
    busy?: boolean;
    badgeData?: unknown;
    uploadCsvModal?: { isUploading?: boolean; isVisible?: boolean };
  };
  busy?: boolean;
  consumption?: { busy?: boolean; toggleViewBy?: string; viewBy?: string };
  data?: { busy?: boolean; menuItemsData?: unknown };
  filters?: ConsumptionFilters;
  /**
   * The leftover percentage is looked up through this field and not through `filters`, so a change
   * to `filters` alone doesn't move it.
   */
  filtersUsedForData?: { company?: number[] };
  headcount?: { busy?: boolean; headcountStats?: unknown; viewBy?: string };
  isConsumptionDashView?: boolean;
  issues?: { busy?: boolean; data?: unknown };
  issuesTabData?: unknown;
  mealDetails?: {
    busy?: boolean;
    consumptionBreakdownData?: unknown;
    consumptionBreakdownDataBusy?: boolean;
  };
  summary?: { busy?: boolean; consumptionIssues?: unknown; foodConsumption?: unknown; headcount?: unknown };
  toastNotification?: unknown;
}

/** The phone's store doesn't have these branches, so every selector returns its default there. */
interface InsightsState {
  dashboard: {
    consumption?: ConsumptionBranch;
    insights?: InsightsBranch;
    /**
     * `shared` itself must exist, because the company selectors read through it without a check;
     * just its `insights` slice may be absent.
     */
    shared: { insights?: InsightsCompaniesState; [slice: string]: unknown };
  };
}

/**
 * One shared array, so that a store without the slice gives the same reference on every call. A
 * new `[]` each time would look like a change to memoized selectors and to subscribed components.
 */
const noCompanies: InsightsCompany[] = [];

export const selectFetchedCompanies = ({ dashboard }: InsightsState) =>
  dashboard.shared.insights?.fetchedCompanies ?? noCompanies;
export const selectIsFetchingCompanies = ({ dashboard }: InsightsState) =>
  dashboard.shared.insights?.isFetchingCompanies ?? false;

export const getInsightsState = (state: InsightsState) => state.dashboard.insights;
export const getTimeTempLogState = (state: InsightsState) => getInsightsState(state)?.tempLog;
export const getInsightsTabState = (state: InsightsState, tab: string) => getInsightsState(state)?.[tab];
export const selectKioskRatingsState = (state: InsightsState) => getInsightsState(state)?.kioskRatings;
export const selectKioskRatingsFilters = (state: InsightsState) => selectKioskRatingsState(state)?.filters;
export const selectIsProgramDashView = (state: InsightsState) =>
  getInsightsState(state)?.isProgramDashView ?? false;

export const getConsumptionState = (state: InsightsState) => state.dashboard.consumption;
/** @alias */
export const selectConsumptionState = getConsumptionState;

/**
 * Builds a selector from a reader of the consumption branch. The reader runs when the branch
 * exists, so it can destructure its argument without a check; otherwise the selector gives
 * undefined. Groups inside the branch are optional too, which is why the readers below still use
 * `?.` on them.
 */
const select =
  <Value>(read: (branch: ConsumptionBranch) => Value) =>
  (state: InsightsState): Value | undefined => {
    const branch = getConsumptionState(state);
    return branch && read(branch);
  };

export const selectActiveTab = select(({ activeTab }) => activeTab);
export const selectConsumptionBusy = select(({ busy }) => busy);
export const selectConsumptionFilters = select(({ filters }) => filters);
export const selectFiltersUsedForData = select(({ filtersUsedForData }) => filtersUsedForData);
export const selectToastNotification = select(({ toastNotification }) => toastNotification);
export const selectIssuesTabData = select(({ issuesTabData }) => issuesTabData);
/**
 * Written out instead of built with `select`, because a missing branch has to give false here and
 * not undefined.
 */
export const selectIsConsumptionDashView = (state: InsightsState) =>
  getConsumptionState(state)?.isConsumptionDashView ?? false;
export const selectSummaryTab = select(({ summary }) => summary);
export const selectSummaryTabBusy = select(({ summary }) => summary?.busy);
export const selectSummaryConsumptionSummaryStats = select(({ summary }) => summary?.consumptionIssues);
export const selectSummaryFoodConsumption = select(({ summary }) => summary?.foodConsumption);
export const selectSummaryHeadcount = select(({ summary }) => summary?.headcount);
export const selectHeadcountTab = select(({ headcount }) => headcount);
export const selectHeadcountTabBusy = select(({ headcount }) => headcount?.busy);
export const selectHeadcountStats = select(({ headcount }) => headcount?.headcountStats);
export const selectHeadcountViewBy = select(({ headcount }) => headcount?.viewBy);
export const selectConsumptionTab = select(({ consumption }) => consumption);
/** @alias */
export const selectConsumptionTabData = selectConsumptionTab;
export const selectConsumptionTabBusy = select(({ consumption }) => consumption?.busy);
export const selectConsumptionToggleViewBy = select(({ consumption }) => consumption?.toggleViewBy);
export const selectConsumptionViewBy = select(({ consumption }) => consumption?.viewBy);
export const selectIssuesTab = select(({ issues }) => issues);
export const selectIssuesTabBusy = select(({ issues }) => issues?.busy);
export const selectIssuesStats = select(({ issues }) => issues?.data);
export const selectDataTab = select(({ data }) => data);
export const selectDataTabBusy = select(({ data }) => data?.busy);
export const selectDataTabData = select(({ data }) => data?.menuItemsData);
export const selectBadgeTab = select(({ badge }) => badge);
export const selectBadgeTabBusy = select(({ badge }) => badge?.busy);
export const selectBadgeTabData = select(({ badge }) => badge?.badgeData);
export const selectBadgeUploading = select(({ badge }) => badge?.uploadCsvModal?.isUploading);
export const selectUploadCsvModalVisibility = select(({ badge }) => badge?.uploadCsvModal?.isVisible);
export const selectMealDetails = select(({ mealDetails }) => mealDetails);
export const selectMealDetailsBusy = select(({ mealDetails }) => mealDetails?.busy);
export const selectConsumptionBreakdownData = select(
  ({ mealDetails }) => mealDetails?.consumptionBreakdownData,
);
export const selectConsumptionBreakdownDataBusy = select(
  ({ mealDetails }) => mealDetails?.consumptionBreakdownDataBusy,
);

/**
 * Used when no company is found or when the company found has no percentage of its own.
 */
const DEFAULT_LEFTOVER_PCT = 12.5;

/**
 * Memoized over four inputs, whose order must match the parameters of the function below. It is
 * computed again when one of them changes by reference.
 */
export const selectSelectedCompanyAcceptableFoodLeftoverPct = createSelector(
  [
    selectUserCompanyInfo,
    (state: V3State) => selectFiltersUsedForData(state),
    selectIsUserOrvaneUser,
    (state: V3State) => selectFetchedCompanies(state),
  ],
  ({ companies }, filters, isOrvaneUser, fetchedCompanies) => {
    // The first company of the filter decides: `[3, 8]` gives the percentage of company 3. Without
    // a filter the id is undefined.
    const selectedId = filters?.company?.[0];
    // Staff look in the fetched list, with both ids turned into numbers, so '3' finds 3. An
    // undefined id becomes NaN, which equals nothing, so no company is found and the default
    // applies.
    const company = isOrvaneUser
      ? fetchedCompanies.find(({ companyId }) => Number(companyId) === Number(selectedId))
      : companies?.find(({ companyId }) => companyId === selectedId);
    // `??` keeps a percentage of 0 that was set on purpose; `||` would turn it into 12.5.
    return company?.acceptableFoodLeftoverPct ?? DEFAULT_LEFTOVER_PCT;
  },
);

/** The company shown in office-level views. Staff can view companies that they don't belong to. */
export const selectSelectedCompanyForUser = createSelector(
  [
    selectIsUserOrvaneUser,
    selectSelectedCompany,
    (state: V3State) => selectFetchedCompanies(state),
    (state: V3State) => getInsightsState(state)?.programDashViewCompanyId,
  ],
  (isOrvaneUser, selectedCompany, fetchedCompanies, viewedId) =>
    isOrvaneUser ? fetchedCompanies.find(({ companyId }) => companyId === viewedId) : selectedCompany,
);

/** The product whose charts show the planned meals; null when the past is shown. */
export function getFutureDateRangeChartsView(
  filters: InsightsFilters,
  mealCounts?: Partial<Record<string, number | null>> | null,
): string | null {
  // This check comes first, so the product and the meal counts have no influence on past ranges.
  if (!isFutureDateRangeFilterActive(filters)) return null;
  // A specific product decides by itself and the counts are ignored. A filter with no product at
  // all takes this branch too, since undefined isn't the "all" id.
  if (filters.product !== ALL_FILTER_ID) {
    // The filter's spelling is split into words and joined again as lower case with hyphens.
    return splitWords(filters.product ?? '')
      .join('-')
      .toLowerCase();
  }
  // With all products chosen, one planned pantrio meal is enough: counts of 1 pantrio and 90
  // catering give pantrio. A null or missing count is taken as 0, which leads to catering, and so
  // does a missing `mealCounts`.
  return (mealCounts?.[PRODUCT_CONTEXT.pantrio] ?? 0) > 0
    ? PRODUCT_CONTEXT.pantrio
    : PRODUCT_CONTEXT.catering;
}

interface OfCompany {
  selectedCompany?: Partial<ProgramInsightsCompany> | null;
}

/**
 * Three conditions must hold: the company shows the logs, it has a log type, and that type isn't
 * 'no_log_required'. No company gives false at the first condition, which is also why the later
 * ones can read the company without `?.`.
 */
export const checkIfTimeTempLogIsRequired = ({ selectedCompany }: OfCompany): boolean =>
  !!selectedCompany?.displayTimeTempLogsOnAdminClientDashboard &&
  !!selectedCompany.timeTempLogType &&
  selectedCompany.timeTempLogType !== 'no_log_required';

/**
 * `!!` turns a missing company or an unset flag into false.
 */
export const checkIfKioskRatingsIsRequired = ({ selectedCompany }: OfCompany): boolean =>
  !!selectedCompany?.displayKioskRatingsOnAdminClientDashboard;
