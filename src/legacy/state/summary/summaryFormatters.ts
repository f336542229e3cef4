import type { SummaryScore } from './summaryRecords';

/** Anything but a list fails the load, so that it neither reaches a view nor reads as "nothing there". */
export function toList<Row>(answer: unknown): Row[] {
  if (!Array.isArray(answer)) throw new Error('The answer is not a list.');
  return answer as Row[];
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
    graph_data: { location: graph_data?.location ?? [], user: graph_data?.user ?? [] },
  };
}
