/*
 * Draws the picture that an address names and delivers it in the wished width and format. The
 * folder and slug lead to a dish, a restaurant, a page of the introduction or, failing these, a
 * plain plate. Two caches share the work: one holds each picture in full size, the other its
 * encoded variants, so another width is scaled from the same drawing.
 */
import sharp from 'sharp';

import type { Reply, Route } from '../http/router';
import { openRoute } from '../http/router';
import { dishes, partners } from '../world/dishes';
import type { Dish, Partner } from '../world/dishes';
import type { Piece } from './compose';
import { compose } from './compose';
import { drawOnboarding } from './onboarding';
import { guideRoute } from './userGuide';

/**
 * The middle square reaches from 144 to 576. A dish of this size, centred at 360, stays within it,
 * and the ingredients end at 135 or start at 584, apart from their blur.
 */
const DISH_SIZE = 337;
const INGREDIENT_SIZE = 147;

/** The ingredients stay out of the middle square, which is the thumbnail. */
function dishPieces({ picture }: Dish): Piece[] {
  const [first = '', second = ''] = picture.ingredients;
  return [
    { emoji: first, x: 62, bottom: 414, size: INGREDIENT_SIZE, blur: 4.5 },
    { emoji: second, x: 658, bottom: 262, size: INGREDIENT_SIZE, blur: 4.5 },
    { emoji: picture.dish, x: 360, bottom: 376, size: DISH_SIZE, hasShadow: true },
  ];
}

/** A restaurant shows three of its dishes on one table. */
function partnerPieces(partner: Partner): Piece[] {
  const emojis = [...new Set(partner.dishes.map((dish) => dish.picture.dish))];
  // The set keeps the order of first appearance, so the first dish gets the middle. It is painted
  // last because it overlaps its neighbours.
  const [middle = '', left = '', right = ''] = emojis;
  return [
    { emoji: left, x: 160, bottom: 340, size: 190, hasShadow: true },
    { emoji: right, x: 560, bottom: 340, size: 190, hasShadow: true },
    { emoji: middle, x: 360, bottom: 368, size: 280, hasShadow: true },
  ];
}

const plate: Piece[] = [{ emoji: '🍽️', x: 360, bottom: 330, size: 240, hasShadow: true }];

async function draw(folder: string, slug: string): Promise<Buffer> {
  const dish = folder === 'dishes' && [...dishes.values()].find((candidate) => candidate.slug === slug);
  if (dish) return compose(dish.picture.tone, dishPieces(dish));
  const partner =
    folder === 'partners' && [...partners.values()].find((candidate) => candidate.slug === slug);
  if (partner) return compose(partner.dishes[0]?.picture.tone ?? 'sand', partnerPieces(partner));
  // The folder doesn't matter here, and an unknown slug still gets a picture instead of an error.
  return (await drawOnboarding(slug)) ?? compose('sand', plate);
}

const drawn = new Map<string, Promise<Buffer>>();
const encoded = new Map<string, Promise<Buffer>>();

function remember(
  cache: Map<string, Promise<Buffer>>,
  key: string,
  make: () => Promise<Buffer>,
): Promise<Buffer> {
  // Keeps the promise, not the finished picture, so requests that arrive during the drawing wait
  // for the same one.
  const known = cache.get(key) ?? make();
  cache.set(key, known);
  return known;
}

/** Answers any address of the image service, with or without transformations ("c_scale,w_300"). */
async function picture(address: string, accepts: string): Promise<Reply> {
  const [folder = '', file = ''] = address.split('/').slice(-2);
  const slug = file.replace(/\.\w+$/, '');
  const wished = /(?:^|[/,])w_(\d+)/.exec(address)?.[1];
  // "w_4" is raised to 16. Without a width the picture keeps its size, and a width above the
  // original's doesn't enlarge it.
  const width = wished ? Math.max(16, Number(wished)) : undefined;
  const format = accepts.includes('image/webp') ? 'webp' : 'jpeg';
  const body = await remember(encoded, `${folder}/${slug} ${width} ${format}`, async () => {
    const original = await remember(drawn, `${folder}/${slug}`, () => draw(folder, slug));
    return sharp(original)
      .resize({ width, withoutEnlargement: true })
      .toFormat(format, { quality: 86 })
      .toBuffer();
  });
  return { status: 200, body, type: `image/${format}`, headers: { 'Cache-Control': 'public, max-age=3600' } };
}

export const pictureRoutes: Route[] = [
  guideRoute,
  openRoute('GET /image/upload/*', ({ params, accepts }) => picture(params[0] ?? '', accepts)),
];
