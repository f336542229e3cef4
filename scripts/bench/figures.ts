/** This user's office has more than 200 dishes a day. */
export const PERSON = 'bella@northlight.example';

export type Figures = Record<string, number>;

/** Prints figures as soon as they are known, because a run takes minutes and may be stopped halfway. */
export type Report = (figures: Figures) => void;

/** The median of each figure. All runs have the same ones. */
export function summarize(runs: Figures[]): Figures {
  const medianOf = (name: string) =>
    runs.map((run) => run[name]!).toSorted((one, other) => one - other)[runs.length >> 1]!;
  return Object.fromEntries(Object.keys(runs[0]!).map((name) => [name, medianOf(name)]));
}
