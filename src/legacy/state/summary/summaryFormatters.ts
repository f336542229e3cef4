import type { SummaryScore } from './summaryRecords';

/**
 * Anything but a list of rows with the `needed` fields fails the load, so that it neither breaks a view nor reads as
 * "nothing there".
 */
export function toList<Row>(answer: unknown, needed: readonly (keyof Row)[] = []): Row[] {
  if (!Array.isArray(answer)) throw new Error('The answer is not a list.');
  const rows = answer as Row[];
  if (rows.some((row) => row == null || needed.some((field) => row[field] == null)))
    throw new Error('The answer has an incomplete row.');
  return rows;
}

type WireScore = Partial<Omit<SummaryScore, 'graph_data'>> & {
  graph_data?: Partial<SummaryScore['graph_data']> | null;
};

/** Somebody who has rated nothing may be left out of the answer. */
export function formatSummaryScore(answer: unknown): SummaryScore {
  if (typeof answer !== 'object' || answer === null) throw new Error('The answer holds no score.');
  const { graph_data, location, user }: WireScore = answer;
  return {
    location: location ?? {},
    user: user ?? {},
    graph_data: { location: toList(graph_data?.location ?? []), user: toList(graph_data?.user ?? []) },
  };
}
