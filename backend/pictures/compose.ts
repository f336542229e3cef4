/*
 * Composes a 720 by 432 PNG from a toned background and a list of emojis. Each piece goes through
 * cutOut, which prepares the emoji's image and keeps the result for the life of the process, and
 * then through place, which crops it to the canvas and puts its shadow beneath it. The order of
 * the pieces is the order of painting, so later ones cover earlier ones.
 */
import { readFileSync } from 'node:fs';
import path from 'node:path';
import sharp from 'sharp';
import type { OverlayOptions } from 'sharp';

/**
 * The gradient and the disc in the background have fixed coordinates made for this size, so they
 * must change along with it.
 */
const WIDTH = 720;
const HEIGHT = 432;

export const tones: Record<string, [string, string]> = {
  apricot: ['#FFE9D6', '#FFD2AC'],
  butter: ['#FFF1CC', '#FFE09A'],
  sage: ['#E6F1DA', '#CCE2B5'],
  blush: ['#FFE4DF', '#FFC9C1'],
  sand: ['#F5EADC', '#E6D2B8'],
  lagoon: ['#DDF0EE', '#B9DEDA'],
};

/** One emoji in a picture: the middle of its lower edge, the size of its box, and how blurred it is. */
export interface Piece {
  emoji: string;
  x: number;
  bottom: number;
  size: number;
  blur?: number;
  hasShadow?: boolean;
}

const emojiFolder = path.join(
  path.dirname(require.resolve('@lobehub/fluent-emoji-3d/package.json')),
  'assets',
);

/**
 * Files are named by code points in hexadecimal, so '🍽️', which consists of two, is read from
 * "1f37d-fe0f.webp". Array.from keeps surrogate pairs together. A name that the folder lacks makes
 * readFileSync throw.
 */
function emojiFile(emoji: string): Buffer {
  const name = Array.from(emoji, (sign) => sign.codePointAt(0)?.toString(16)).join('-');
  return readFileSync(path.join(emojiFolder, `${name}.webp`));
}

function background(tone: string): Buffer {
  // An unknown tone gets the colours of "sand".
  const [light, deep] = tones[tone] ?? ['#F5EADC', '#E6D2B8'];
  // 160 degrees: from the upper left to the lower right, steeply.
  return Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">
      <defs>
        <linearGradient id="tone" gradientUnits="userSpaceOnUse" x1="250" y1="-20" x2="470" y2="452">
          <stop offset="0" stop-color="${light}"/><stop offset="1" stop-color="${deep}"/>
        </linearGradient>
        <radialGradient id="disc"><stop offset="0" stop-color="#fff" stop-opacity=".55"/>
          <stop offset=".84" stop-color="#fff" stop-opacity=".22"/><stop offset="1" stop-color="#fff" stop-opacity="0"/>
        </radialGradient>
      </defs>
      <rect width="100%" height="100%" fill="url(#tone)"/>
      <circle cx="360" cy="196" r="290" fill="url(#disc)"/>
    </svg>`,
  );
}

/**
 * The layer is as large as the canvas, so it needs no position of its own; the ellipse is already
 * in its place.
 */
function shadow(x: number, bottom: number, width: number): OverlayOptions {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">
    <filter id="soft" x="-50%" y="-200%" width="200%" height="500%"><feGaussianBlur stdDeviation="13 7"/></filter>
    <ellipse cx="${x}" cy="${bottom - 8}" rx="${width * 0.46}" ry="17" fill="#7A4A22" fill-opacity=".42" filter="url(#soft)"/>
  </svg>`;
  return { input: Buffer.from(svg) };
}

interface CutOut {
  data: Buffer;
  info: { width: number; height: number; channels: 1 | 2 | 3 | 4 };
}

const cutOuts = new Map<string, Promise<CutOut>>();

/** The emoji trimmed, resized and blurred. Cached, because many dishes share ingredients. */
export function cutOut(emoji: string, size: number, blur: number): Promise<CutOut> {
  const key = `${emoji} ${size} ${blur}`;
  const known = cutOuts.get(key);
  if (known) return known;
  // Blur spreads beyond the emoji's outline, and this transparent margin gives it room: a blur of
  // 4.5 needs 14 pixels on each side.
  const margin = Math.ceil(blur * 3);
  const make = async (): Promise<CutOut> => {
    const trimmed = await sharp(emojiFile(emoji))
      .trim({ threshold: 1 })
      .raw()
      .toBuffer({ resolveWithObject: true });
    // Starts from the trimmed pixels, so the size measures the visible emoji and not the empty
    // border of its file. With "inside" the longer side gets the full size and the proportions
    // stay.
    const sized = await sharp(trimmed.data, { raw: trimmed.info })
      .resize({ width: size, height: size, fit: 'inside' })
      .extend({ top: margin, bottom: margin, left: margin, right: margin, background: '#0000' })
      .raw()
      .toBuffer({ resolveWithObject: true });
    // sharp refuses a blur of 0, so a sharp emoji must leave here.
    if (blur === 0) return sized;
    return sharp(sized.data, { raw: sized.info }).blur(blur).raw().toBuffer({ resolveWithObject: true });
  };
  const made = make();
  // The promise is stored before it settles, so pieces that ask for the same cut-out at the same
  // time share one job.
  cutOuts.set(key, made);
  return made;
}

/** Crops emojis at the picture's edge, because sharp refuses an overlay that is too large. */
async function place({
  emoji,
  x,
  bottom,
  size,
  blur = 0,
  hasShadow = false,
}: Piece): Promise<OverlayOptions[]> {
  const { data, info } = await cutOut(emoji, size, blur);
  const margin = Math.ceil(blur * 3);
  const left = Math.round(x - info.width / 2);
  // The margin is added so that the visible emoji, not its blur, ends at "bottom": with 414 and a
  // margin of 14 the cut-out reaches down to 428.
  const top = bottom + margin - info.height;
  // A negative left or top is the part outside the canvas. A cut-out 175 wide and centred at 62
  // has left -25, so it loses 25 columns and keeps 150. A piece must overlap the canvas, or the
  // width or height to extract would not be positive.
  const cut = await sharp(data, { raw: info })
    .extract({
      left: Math.max(0, -left),
      top: Math.max(0, -top),
      width: Math.min(info.width, WIDTH - left) - Math.max(0, -left),
      height: Math.min(info.height, HEIGHT - top) - Math.max(0, -top),
    })
    .raw()
    .toBuffer({ resolveWithObject: true });
  const piece = { input: cut.data, raw: cut.info, left: Math.max(0, left), top: Math.max(0, top) };
  return hasShadow ? [shadow(x, bottom, info.width), piece] : [piece];
}

export async function compose(tone: string, pieces: Piece[]): Promise<Buffer> {
  const layers = await Promise.all(pieces.map(place));
  return sharp(background(tone)).composite(layers.flat()).png({ compressionLevel: 1 }).toBuffer();
}
