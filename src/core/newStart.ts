let areOfficesOutdated = false;

const join = (ids: number[]) => [...new Set(ids)].sort((a, b) => a - b).join();

/**
 * Only a start loads the user's offices. So if they have changed since, for example after a move, the app starts again
 * on the user's next return to a calendar.
 */
export function compareOffices(known: number[], current: number[]): void {
  // Every user has an office, so an answer without any is an error of the backend.
  if (current.length > 0 && join(current) !== join(known)) areOfficesOutdated = true;
}

export const needsNewStart = (): boolean => areOfficesOutdated;

export function noteNewStart(): void {
  areOfficesOutdated = false;
}
