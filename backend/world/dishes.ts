/*
 * Turns the menu card text into partners with their dishes, once, when the module loads. Each
 * block of text becomes a partner, and each pair of lines in it a dish, whose tags come from the
 * card's own marks and from the wording of its name and description. The two maps by id are built
 * from that result and serve the lookups, so a card that cannot be read makes the import itself
 * fail.
 */
import { flavoursOf } from './flavours';
import { menuCards } from './menuCards';
import { allergens, cuisines, dietaryMarks, kindTag, tagNamed } from './tags';

export interface Dish {
  id: number;
  partnerId: number;
  name: string;
  description: string;
  slug: string;
  isEntree: boolean;
  ounces: number;
  /** What the dish costs with every fee and tax, in cents. Budgets and subsidies count this amount. */
  price: number;
  tags: number[];
  /**
   * Holds the first tag of each mark on the card. Further tags of the same mark are found only in
   * the full tag list.
   */
  dietaryTags: number[];
  allergenTags: number[];
  isSpicy: boolean;
  isNew: boolean;
  isServedAtRoomTemperature: boolean;
  hasSameDayLimits: boolean;
  picture: DishPicture;
  /** The average score, 0 to 100, and the number of ratings. */
  score: number;
  ratings: number;
}

interface DishPicture {
  dish: string;
  ingredients: string[];
  tone: string;
}

export interface Partner {
  id: number;
  name: string;
  cuisineTag: number;
  description: string;
  slug: string;
  dishes: Dish[];
}

function slugOf(name: string): string {
  return name
    .toLowerCase()
    .normalize('NFD')
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '');
}

function cells(line: string): string[] {
  return line.split('|').map((cell) => cell.trim());
}

function words(text: string): string[] {
  return text.split(/\s+/).filter(Boolean);
}

function readDish(partner: Partner, card: string, description: string): Dish {
  const [name = '', facts = '', marks = '', contains = '', picture = '', opinions = ''] = cells(card);
  // The first character of the price is cut off below, and the rest is rounded to whole cents,
  // because 19.99 * 100 falls just short of 1999.
  const [kind, ounces, price, ...extras] = words(facts);
  const [dish, first, second, tone] = words(picture);
  const [score, ratings] = words(opinions).map(Number);
  if ((kind !== 'entree' && kind !== 'side') || !dish || !first || !second || !tone || !score) {
    throw new Error(`This menu card cannot be read: ${card}`);
  }
  const markIds = words(marks).map((mark) => {
    const ids = dietaryMarks[mark];
    if (!ids) throw new Error(`"${mark}" on the card of ${name} is no dietary mark`);
    return ids;
  });
  // An empty cell must be caught first, since splitting it would give one empty name to look up.
  const allergenTags = contains
    ? contains.split(', ').map((allergen) => tagNamed(allergens, allergen).id)
    : [];
  // Counts the dishes read so far, so partner 21 starts at 2101, and a card inserted in the middle
  // renumbers those after it. Without a number of ratings on the card, the id supplies one: 2101 *
  // 37 % 190 is 27, which makes 57.
  const id = partner.id * 100 + partner.dishes.length + 1;
  return {
    id,
    partnerId: partner.id,
    name,
    description,
    slug: slugOf(name),
    isEntree: kind === 'entree',
    ounces: Number.parseInt(ounces ?? '', 10),
    price: Math.round(Number(price?.slice(1)) * 100),
    tags: [
      ...new Set([
        kindTag[kind],
        ...(extras.includes('plain') ? [kindTag.allergenFreeBox] : []),
        partner.cuisineTag,
        ...markIds.flat(),
        ...allergenTags,
        ...flavoursOf(`${name} ${description}`),
      ]),
    ],
    dietaryTags: markIds.flatMap((ids) => ids.slice(0, 1)),
    allergenTags,
    isSpicy: extras.includes('hot'),
    isNew: extras.includes('new'),
    isServedAtRoomTemperature: extras.includes('room'),
    hasSameDayLimits: extras.includes('limits'),
    picture: { dish, ingredients: [first, second], tone },
    score,
    ratings: ratings ?? 30 + ((id * 37) % 190),
  };
}

function readPartners(text: string): Partner[] {
  return text
    .trim()
    .split(/\n\s*\n/)
    .map((block) => {
      const [heading = '', ...lines] = block.split('\n');
      const [numbered = '', cuisine = '', description = ''] = cells(heading.replace(/^#\s*/, ''));
      const name = numbered.replace(/^\d+\s+/, '');
      // Created before its dishes, because readDish needs the id, the cuisine tag and the current
      // length of the list.
      const partner: Partner = {
        id: Number.parseInt(numbered, 10),
        name,
        cuisineTag: tagNamed(cuisines, cuisine).id,
        description,
        slug: slugOf(name),
        dishes: [],
      };
      // A card line and its description line belong together, so a stray line would shift all
      // pairs after it.
      for (let line = 0; line < lines.length; line += 2) {
        partner.dishes.push(readDish(partner, lines[line] ?? '', lines[line + 1] ?? ''));
      }
      return partner;
    });
}

export const partners = new Map(readPartners(menuCards).map((partner) => [partner.id, partner]));

export const dishes = new Map(
  [...partners.values()].flatMap((partner) => partner.dishes.map((dish) => [dish.id, dish])),
);

/** Whether the dish has none of the allergens and meets all diets among these tags. */
export function suits(dish: Dish, restrictionTags: number[]): boolean {
  // An allergen must be absent and any other tag present, hence the comparison with "not equal".
  // An empty list suits every dish.
  const isAllergen = (id: number) => allergens.some((tag) => tag.id === id);
  return restrictionTags.every((id) => dish.tags.includes(id) !== isAllergen(id));
}

export function partnerOf(id: number): Partner {
  const partner = partners.get(id);
  if (!partner) throw new Error(`No partner has the id ${id}`);
  return partner;
}
