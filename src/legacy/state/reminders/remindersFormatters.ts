import { byNameCaseInsensitive, byNumber, sortPure } from '@/core/values/comparators';
import { categorize_meal_items } from '../../menuItemKinds';
import type { CateringMealDetail } from '../catering/cateringRecords';
import type { PantrioMeal, PantrioOrderLine } from '../pantrio/pantrioRecords';
import type { ReminderItem, ReminderMealDetail } from './remindersSlice';

function groupByCategory(items: ReminderItem[]): ReminderItem[] {
  const { entrees, sides, other } = categorize_meal_items(items);
  return [...entrees, ...sides, ...other];
}

/** Contains only the dishes that the user has ordered, sorted by name. */
export function formatPantrioReminderMeal(meal: PantrioMeal, order: PantrioOrderLine[]): ReminderMealDetail {
  const items = sortPure(meal.items, byNameCaseInsensitive).flatMap(
    ({ id, image, name, priorFeedback, tags }) => {
      const line = order.find(({ itemId }) => itemId === id);
      return line
        ? { id, ratingKey: id, image, name, tags, priorFeedback, itemOrdered: line.quantity > 0 }
        : [];
    },
  );
  return {
    id: meal.id,
    product: 'pantrio',
    mealName: meal.mealName,
    mealType: meal.mealType,
    time: meal.time,
    timezone: meal.timezone,
    vendorName: meal.vendor.name,
    items: groupByCategory(items),
  };
}

/** The whole buffet, the heaviest dish first. */
export function formatCateringReminderMeal(meal: CateringMealDetail): ReminderMealDetail {
  const items = sortPure(
    meal.items,
    (first, second) =>
      byNumber(first.total_oz ?? 0, second.total_oz ?? 0) || byNameCaseInsensitive(first, second),
  ).map(({ id, base_id, image, name, prior_feedback, tags }) => ({
    id,
    ratingKey: base_id,
    image,
    name,
    tags,
    priorFeedback: { isPositive: prior_feedback?.is_positive },
    itemOrdered: false,
  }));
  return {
    id: meal.id,
    product: 'catering',
    mealName: meal.name,
    mealType: meal.meal_type,
    time: meal.time,
    timezone: meal.timezone.time_zone,
    vendorName: meal.vendor.name,
    items: groupByCategory(items),
  };
}
