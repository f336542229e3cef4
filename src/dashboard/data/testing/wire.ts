/** A day as the backend sends it, with ordinary values that a test can replace. */

/** A Pantrio entree that costs 12 dollars. */
export function wireDish(fields: object = {}) {
  return {
    id: 5001,
    menu_item_id: 812,
    name: 'Lentil Bowl',
    description: 'Black lentils, roasted carrots, herbs',
    image: 'https://images.example/image/upload/lentils.jpg',
    tags: [15],
    price: { base: 1100, effective: 1200, price_with_service_fees: 1350 },
    item_availability: 'available',
    last_minute_quantity_available: 0,
    item_favorite_id: null,
    recommendation_score: 0.5,
    portion_tier: 'STANDARD',
    total_ounces: 14,
    user_item_feedback: null,
    meets_user_dietary_restrictions: true,
    meets_user_portioning_tier: true,
    is_new: false,
    is_spicy: false,
    is_served_at_room_temperature: false,
    display_dietary_tags: [365],
    display_allergen_tags: [],
    savorix: { score: 81, ratings_count: 40, like_count: 30, dislike_count: 3 },
    ...fields,
  };
}

export function wireMeal(fields: object = {}) {
  return {
    id: 7,
    product_type: 'pantrio',
    vendor: { id: 4, name: 'Green Fork', image: null },
    vendor_favorite_id: null,
    is_sample: false,
    meal_name: 'Bowls',
    target_cuisine_tag: 40,
    dashboard_status: 'Order Prep',
    num_people: 20,
    portioning: null,
    ordering_phase: 'normal',
    is_last_minute_ordering_enabled: false,
    is_sdo_enabled: false,
    lock_time: '2024-05-05T22:00:00Z',
    sdo_lock_time: null,
    last_minute_end_time: null,
    items: [wireDish()],
    ...fields,
  };
}

/** Lunch at noon in Los Angeles, fully paid by the company. */
export function wireService(fields: object = {}) {
  return {
    location_id: 12,
    meal_type: 'Lunch',
    time: '2024-05-06T19:00:00Z',
    timezone: 'America/Los_Angeles',
    meal_service_is_on_user_schedule: true,
    user_subsidy_information: {
      subsidy_type: 'full',
      subsidy_pct: 100,
      can_order_in_meal: true,
      remaining_orderable_amount: 3000,
      lowest_level_subsidy_rule_amount: 3000,
      user_buy_in: 0,
    },
    meals: [wireMeal()],
    ...fields,
  };
}

export function wireLocationEntry(...services: { location_id: number; meals: unknown[] }[]) {
  return { location_id: services[0]?.location_id ?? 12, meal_services: services };
}

/** The order total of that lunch's day, or of another day and meal type. */
export function wireOrderTotal(
  figures: object = { remaining_orderable_amount: 3000 },
  { date = '2024-05-06', mealType = 'Lunch' } = {},
) {
  const mealTypes = { [mealType]: { num_items: 0, subtotal: 0, items: [], ...figures } };
  const days = { [date]: { subtotal: 0, subsidy: 0, meal_types: mealTypes } };
  return { companies: [{ id: 3, name: 'Acme', subtotal: 0, subsidy: 0, days }] };
}
