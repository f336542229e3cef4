import { deep_equals } from '@/core/values/collections';
import { useLegacySelector } from '../store';
import { selectProductContext } from './header';
import { type Product, selectProductRecord } from './user';

export const useProductContext = () => useLegacySelector(selectProductContext);

/** Returns the same object until its content changes, although each load of the profile stores a new one. */
export const useUserProductContextData = (context: Product | null) =>
  useLegacySelector((state) => context && selectProductRecord(state, context), deep_equals);
