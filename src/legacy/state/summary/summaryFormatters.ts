/*
 * Turns a score answer of unknown shape into a complete SummaryScore, filling absent or null parts
 * with empty objects and lists.
 */
import { toList } from '@/core/http/lists';
import type { SummaryScore } from './summaryRecords';

type WireScore = Partial<Omit<SummaryScore, 'graph_data'>> & {
  graph_data?: Partial<SummaryScore['graph_data']> | null;
};

/** A user without ratings may be missing in the answer. */
export function formatSummaryScore(answer: unknown): SummaryScore {
  // The null check is needed because typeof null is 'object' too. Throwing makes the answer count
  // as a failed load instead of an empty score.
  if (typeof answer !== 'object' || answer === null) throw new Error('The answer holds no score.');
  const { graph_data, location, user }: WireScore = answer;
  return {
    location: location ?? {},
    user: user ?? {},
    graph_data: { location: toList(graph_data?.location ?? []), user: toList(graph_data?.user ?? []) },
  };
}
