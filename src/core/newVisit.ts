let areOfficesOutdated = false;

const join = (ids: number[]) => [...new Set(ids)].sort((a, b) => a - b).join();

/**
 * Only a start loads the user's offices. So if they have changed since, for example after a move, the user's next return
 * begins a new visit.
 */
export function compareOffices(known: number[], current: number[]): void {
  // Every user has an office, so an answer without any is an error of the backend.
  if (current.length > 0 && join(current) !== join(known)) areOfficesOutdated = true;
}

export const needsNewVisit = (): boolean => areOfficesOutdated;

export function noteNewVisit(): void {
  areOfficesOutdated = false;
}
