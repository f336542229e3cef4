/**
 * Turns fixed tables of tag names and ids into lists of tags that carry their category's number.
 * `tagsOf` builds the lists once, when the module loads. The helpers after them find a tag by its
 * name, reduce tags to ids and names, or index two of the lists by id.
 */
export interface Tag {
  id: number;
  name: string;
  category: number;
}

export const tagCategory = {
  protein: 4,
  cuisine: 6,
  taste: 7,
  dietary: 12,
  allergen: 13,
  starch: 25,
} as const;

/** Tags for the kind of dish. They are missing in the tag dictionary that the app loads. */
export const kindTag = { entree: 15, side: 22, allergenFreeBox: 577 } as const;

function tagsOf(category: number, names: Record<string, number>): Tag[] {
  return Object.entries(names).map(([name, id]) => ({ id, name, category }));
}

/**
 * Written with rising ids, because `likesByTag` filters these tags without sorting them and
 * returns its rows in this order.
 */
export const cuisines = tagsOf(tagCategory.cuisine, {
  American: 201,
  Bakery: 202,
  Californian: 203,
  Hawaiian: 204,
  Indian: 205,
  Italian: 206,
  Japanese: 207,
  Levantine: 208,
  Mexican: 209,
  Spanish: 210,
  Thai: 211,
});

export const dietary = tagsOf(tagCategory.dietary, {
  'Dairy Free': 379,
  'Egg Free': 372,
  'Gluten Free': 369,
  Halal: 361,
  Keto: 657,
  Kosher: 376,
  'Low Carb': 644,
  'MSG Free': 375,
  'Peanut Free': 363,
  Pescatarian: 378,
  'Pork Free': 371,
  'Sesame Free': 628,
  'Shellfish Free': 370,
  'Soy Free': 374,
  'Tree Nut Free': 366,
  Vegan: 365,
  Vegetarian: 373,
});

export const allergens = tagsOf(tagCategory.allergen, {
  Celery: 401,
  Coconut: 402,
  Corn: 403,
  Egg: 404,
  Fish: 405,
  Milk: 406,
  Mustard: 407,
  Peanut: 408,
  Sesame: 409,
  Shellfish: 410,
  Soy: 411,
  'Tree Nuts': 412,
  Wheat: 413,
});

/** The short marks of the menu cards. A vegan dish is also vegetarian and free of dairy and eggs. */
export const dietaryMarks: Record<string, number[]> = {
  VG: [365, 373, 379, 372],
  PE: [378],
  DF: [379],
  GF: [369],
  NF: [366],
  EF: [372],
  SF: [374],
  PF: [371],
  HA: [361],
  KO: [376],
};

/**
 * The spelling and case must match exactly. A wrong name throws here instead of passing on
 * undefined.
 */
export function tagNamed(list: Tag[], name: string): Tag {
  const tag = list.find((candidate) => candidate.name === name);
  if (!tag) throw new Error(`No tag is named "${name}"`);
  return tag;
}

export const idsAndNames = (tags: Tag[]) => tags.map(({ id, name }) => ({ id, name }));

/**
 * An id must not occur in both lists, since the later allergen would replace the dietary tag.
 */
export const restrictionTags = new Map([...dietary, ...allergens].map((tag) => [tag.id, tag]));
