import { createContext, use } from 'react';
import type { View } from 'react-native';

import type { PantrioMeal } from '../../../state/pantrio/pantrioRecords';
import type { CardTracker } from './cardTracker';

/** Passes data from the calendar to its cards, without the weeks and days in between. */
export interface MealList {
  cards: CardTracker;
  /** The days that are drawn, by their dates. */
  days: Map<string, View>;
  openMeal: (meal: PantrioMeal) => void;
}

export const MealListContext = createContext<MealList | null>(null);

export function useMealListContext(): MealList {
  const mealList = use(MealListContext);
  if (!mealList) throw new Error('A meal card needs the calendar around it.');
  return mealList;
}
