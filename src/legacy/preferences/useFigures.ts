import { shallowEqual } from 'react-redux';

import { type LegacyState, useLegacySelector } from '../state/store';

/** Each section selects its own figures, so that a change re-renders no other section. */
export const useFigures = <Value>(select: (state: LegacyState) => Value) =>
  useLegacySelector(select, shallowEqual);
