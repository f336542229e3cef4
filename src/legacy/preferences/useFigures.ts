import { shallowEqual } from 'react-redux';

import { type LegacyState, useLegacySelector } from '../state/store';

/** Each section reads its own figures, so that a tab or an answer redraws no other section. */
export const useFigures = <Value>(select: (state: LegacyState) => Value) =>
  useLegacySelector(select, shallowEqual);
