import { byNumber, sortPure } from '@/core/values/comparators';
import { round_to_two_decimals } from '@/core/values/numbers';
import { TOP_PREFERENCES_COUNT } from './preferencesConstants';
import type { LocationTagPreference, TagPreference } from './preferencesRecords';

interface TopPreferences {
  labels: string[];
  values: number[];
  /** The largest value; 0 without rows. */
  topValue: number;
  /** The compared location on the same scale: where it has 100 %, it reaches the top value. */
  comparedValues: number[];
}

function toBar(row: TagPreference) {
  const [label, value] = 'tag' in row ? [row.tag, row.like_count] : [row.name, row.scaled_pct];
  return { id: row.id, label, value: value ?? 0 };
}

/** The strongest preferences of a user or a location, largest first; equal ones keep the backend's order. */
export function getTopPreferences(
  rows: TagPreference[],
  compared: Pick<LocationTagPreference, 'id' | 'scaled_pct'>[],
): TopPreferences {
  const bars = sortPure(rows.map(toBar), (a, b) => byNumber(a.value, b.value)).slice(
    0,
    TOP_PREFERENCES_COUNT,
  );
  const topValue = bars[0]?.value ?? 0;
  const percentageOf = (id: number) => compared.find((row) => row.id === id)?.scaled_pct ?? 0;
  return {
    labels: bars.map(({ label }) => label),
    values: bars.map(({ value }) => value),
    topValue,
    comparedValues: bars.map(({ id }) => round_to_two_decimals((percentageOf(id) / 100) * topValue)),
  };
}
