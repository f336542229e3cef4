export const FAILURE_TEXT = 'Something went wrong';

// The two sides of a comparison.
export const LOCATION_LABEL = 'MY LOCATION';
export const COMPARED_LABEL = 'SELECTED LOCATION';
