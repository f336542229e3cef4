import { notifySentry } from '@/core/reporting/errorReports';

interface DishAnswer {
  name: string;
  price?: object | null;
  tags?: readonly number[] | null;
}

/** Leaves out of a menu what can't be shown there: a dish without tags, or one that is ordered without a price. */
export function getDishesToShow<Dish extends DishAnswer>(
  menu: readonly Dish[] | null | undefined,
  isOrdered: boolean,
): Dish[] {
  const leftOut: string[] = [];
  const dishes = (menu ?? []).filter(({ name, price, tags }) => {
    const isComplete = tags && (price || !isOrdered);
    if (!isComplete) leftOut.push(name);
    return isComplete;
  });
  if (leftOut.length > 0)
    void notifySentry(new Error(`Dishes without a price or tags: ${leftOut.join(', ')}`));
  return dishes;
}
