/*
 * Makes complete catering dishes and meals for tests, in which a test states only the fields it
 * cares about. Changes replace whole fields: a given items list takes the place of the default
 * dish.
 */
import type { CateringDish, CateringMealDetail } from '../catering/cateringRecords';

/**
 * The dish's own id differs from its base_id, 1011 beside 11, so a test notices if code confuses
 * the two.
 */
export const makeCateringDish = (
  base_id: number,
  name: string,
  changes?: Partial<CateringDish>,
): CateringDish => ({
  id: base_id + 1000,
  base_id,
  name,
  description: '',
  tags: [],
  total_oz: 8,
  display_dietary_tags: [],
  display_allergen_tags: [],
  ...changes,
});

/** A lunch that was delivered on Monday 2026-03-09 at noon in Los Angeles. */
export const makeCateringMeal = (id: number, changes?: Partial<CateringMealDetail>): CateringMealDetail => ({
  id,
  name: `Menu ${id}`,
  meal_name: `Menu ${id}`,
  meal_type: 'Lunch',
  time: '2026-03-09T19:00:00Z',
  timezone: { time_zone: 'America/Los_Angeles' },
  status: 'Delivered',
  tags: [],
  vendor: { id: 3, name: 'Casa Verde', description: 'Tacos from the griddle.' },
  items: [makeCateringDish(11, 'Carnitas')],
  team_feedback: [],
  ...changes,
});
