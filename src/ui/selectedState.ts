/** Tells screen readers whether a button is the chosen one. Browsers ignore "selected" on a button, phones "pressed". */
export const selectedState = (isSelected: boolean | undefined) => ({
  'aria-pressed': isSelected,
  'aria-selected': isSelected,
});
