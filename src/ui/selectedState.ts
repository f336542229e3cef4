/** Tells screen readers whether a button is the chosen one. */
export const selectedState = (
  isSelected: boolean | undefined,
): { 'aria-pressed'?: boolean; 'aria-selected'?: boolean } => ({ 'aria-selected': isSelected });
