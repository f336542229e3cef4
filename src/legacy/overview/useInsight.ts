import { useLegacySelector } from '../state/store';
import type { InsightName } from '../state/summary/summaryRecords';
import { selectHasInsightFailed, selectInsight } from '../state/summary/summarySelectors';

/** A card's data for the active product. It is null while it loads, and when the newest load has failed. */
export function useInsight<Name extends InsightName>(name: Name) {
  const data = useLegacySelector((state) => selectInsight(state, name));
  const hasFailed = useLegacySelector((state) => selectHasInsightFailed(state, name));
  return { data: hasFailed ? null : data, hasFailed };
}
