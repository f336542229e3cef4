import type * as phone from './selectedState';

/** In a browser a button is "pressed": only tabs and options may be "selected". */
export const selectedState: typeof phone.selectedState = (isSelected) => ({
  'aria-pressed': isSelected,
  'aria-selected': undefined,
});
