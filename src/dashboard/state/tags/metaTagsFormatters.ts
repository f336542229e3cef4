import type { Tag, TagDictionary } from '../records';

interface MetatagsAnswer {
  results: { allergen: Tag[]; cuisine: Tag[]; dietary: Tag[] };
}

const byId = (tags: Tag[]): Record<number, Tag> => Object.fromEntries(tags.map((tag) => [tag.id, tag]));

/** Throws for an answer without the three lists, before it reaches the store. */
export function formatMetatags(answer: MetatagsAnswer): TagDictionary {
  const { allergen, cuisine, dietary } = answer.results;
  return { allergen: byId(allergen), cuisine: byId(cuisine), dietary: byId(dietary) };
}
