/*
 * Derives taste, protein and starch tags from the wording of a dish. Three tables of patterns are
 * joined into one list of rules, each with its category, and this list feeds both the exported
 * tags and the function that matches a text. So a rule added to a table reaches both.
 */
import type { Tag } from './tags';
import { tagCategory } from './tags';

/** A tag, and the words in a dish's name or description that set it. */
type Rule = [id: number, name: string, words: RegExp];

const tastes: Rule[] = [
  [701, 'Spicy', /chill?i|spicy|chipotle|salsa|hot honey|curry|pepper|poblano/],
  [702, 'Smoky', /smok|char(red|coal|-)|grill|fire|ember|tandoor/],
  [703, 'Savory', /miso|mushroom|soy|teriyaki|cheese|parmesan|garlic|bacon|braised|beef|gyoza|seaweed|nori/],
  [
    704,
    'Creamy',
    /cream|silky|coconut|yogurt|tahini|hummus|avocado|risotto|queso|ricotta|mayonnaise|pudding/,
  ],
  [705, 'Crispy', /crisp|crunch|fried|panko|crust|crumb/],
  [706, 'Tangy', /lemon|lime|pickle|tamarind|citrus|sumac|caper|vinaigrette|tomatillo/],
  [707, 'Sweet', /sweet|honey|maple|mango|pineapple|chocolate|berr(y|ies)|banana|glaze|fruit|condensed/],
  [708, 'Herby', /herb|basil|mint|parsley|thyme|rosemary|chive|za'atar|lemongrass/],
  [709, 'Fresh', /salad|cucumber|greens|slaw|radish|lettuce|fennel|fruit|edamame/],
];

/**
 * One word may set tags in several tables: "burger" means beef here and bread among the starches.
 * The word boundaries around "egg" keep "eggplant" out.
 */
const proteins: Rule[] = [
  [451, 'Chicken', /chicken|turkey/],
  [452, 'Beef', /beef|steak|burger/],
  [453, 'Pork', /pork|bacon/],
  [454, 'Lamb', /lamb/],
  [455, 'Fish', /salmon|tuna/],
  [456, 'Shrimp', /shrimp/],
  [457, 'Tofu', /tofu/],
  [458, 'Legumes', /chickpea|lentil|bean|falafel|hummus|edamame/],
  [459, 'Cheese', /paneer|halloumi|mozzarella|ricotta|feta|cheese/],
  [460, 'Eggs', /\beggs?\b/],
];

/**
 * The boundaries around "rice" keep words such as "licorice" from matching.
 */
const starches: Rule[] = [
  [251, 'Rice', /\brice\b|maki/],
  [252, 'Noodles', /noodle/],
  [253, 'Pasta', /pasta|rigatoni|mac &/],
  [254, 'Bread', /bread|naan|pita|sourdough|focaccia|brioche|croissant|burger/],
  [255, 'Potatoes', /potato|fries/],
  [256, 'Tortillas', /tortilla|tamales/],
  [257, 'Grains', /farro|bulgur|oats/],
];

const inCategory = (category: number, rules: Rule[]) =>
  rules.map(([id, name, words]) => ({ id, name, category, words }));

const rules = [
  ...inCategory(tagCategory.taste, tastes),
  ...inCategory(tagCategory.protein, proteins),
  ...inCategory(tagCategory.starch, starches),
];

/**
 * The tastes, proteins and starches. They are missing in the tag dictionary that the app loads, because only statistics
 * use them.
 */
export const flavours: Tag[] = rules.map(({ id, name, category }) => ({ id, name, category }));

/**
 * The patterns are in lower case, so the text is converted first. They must not get the g flag,
 * with which test would remember its position between calls. The ids follow the order of the
 * rules, not of the words: "Hot Honey Chicken" gives 701, 707 and 451.
 */
export function flavoursOf(text: string): number[] {
  return rules.filter(({ words }) => words.test(text.toLowerCase())).map(({ id }) => id);
}
