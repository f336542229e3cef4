/** The food groups of a daily consumption, in the order in which both interfaces show them. */
export const PORTIONS = [
  { key: 'entree', label: 'Entree', icon: require('@lobehub/fluent-emoji-3d/assets/1f32e.webp') },
  { key: 'vegetable', label: 'Vegetable', icon: require('@lobehub/fluent-emoji-3d/assets/1f966.webp') },
  { key: 'starch', label: 'Starch', icon: require('@lobehub/fluent-emoji-3d/assets/1f35a.webp') },
  { key: 'salad', label: 'Salad', icon: require('@lobehub/fluent-emoji-3d/assets/1f957.webp') },
] as const;
