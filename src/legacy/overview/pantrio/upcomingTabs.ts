import type { PantrioMeal } from '../../state/pantrio/pantrioRecords';

export type UpcomingTab = 'incomplete' | 'submitted';

const isOrdered = ({ orderedItems }: PantrioMeal) => orderedItems > 0;

export const mapUpcomingMealsByTab = (meals: readonly PantrioMeal[]): Record<UpcomingTab, PantrioMeal[]> => ({
  incomplete: meals.filter((meal) => !isOrdered(meal)),
  submitted: meals.filter(isOrdered),
});
