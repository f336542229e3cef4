import { useLegacySelector } from '../store';
import { selectProductContext } from './header';
import { type Product, selectProductRecord } from './user';

export const useProductContext = () => useLegacySelector(selectProductContext);

export const useUserProductContextData = (context: Product | null) =>
  useLegacySelector((state) => context && selectProductRecord(state, context));
