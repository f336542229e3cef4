/*
 * Draws the pages of the introduction, 1080 by 1800 pixels each, from a table keyed by file name.
 * The background takes its colours from the tones of the food pictures, and the emojis come from
 * the same cache of cut-outs. Three emojis and two texts are prepared in parallel and then laid
 * over the background in a fixed order.
 */
import path from 'node:path';
import sharp from 'sharp';
import type { OverlayOptions } from 'sharp';

import { cutOut, tones } from './compose';

const WIDTH = 1080;
const HEIGHT = 1800;
const MIDDLE = WIDTH / 2;

interface Page {
  /**
   * A key of tones; an unknown one falls back to the colours of "sand".
   */
  tone: string;
  /** The main emoji, the one beside it, and the garnish. */
  emojis: [string, string, string];
  /**
   * This and the text below are inserted into Pango markup as they stand, so an ampersand or an
   * angle bracket has to be written as an entity.
   */
  title: string;
  text: string;
}

/** The introduction's pages, by the names of their files. */
const pages: Partial<Record<string, Page>> = {
  '1-Welcome-Desktop-1': {
    tone: 'blush',
    emojis: ['🍱', '🎉', '🌿'],
    title: 'Welcome to Orvane',
    text: 'Everything about lunch at your office, in one place.',
  },
  '2-SetSchedule-Desktop': {
    tone: 'lagoon',
    emojis: ['📅', '🥗', '🍅'],
    title: 'Set your schedule',
    text: 'Say when you are in the office, and see the menus of those days.',
  },
  '3-AllMeals-Desktop': {
    tone: 'butter',
    emojis: ['🍽️', '🍜', '🍋'],
    title: 'All your meals',
    text: 'Every restaurant that serves your office, day by day.',
  },
  '4-OneClick-Desktop': {
    tone: 'sage',
    emojis: ['📦', '👆', '🌿'],
    title: 'One-click ordering',
    text: 'Tap a dish and it is ordered. There is no checkout.',
  },
  '5-Rate-Desktop': {
    tone: 'apricot',
    emojis: ['👍', '🍛', '🌶️'],
    title: 'Rate what you ate',
    text: 'Your ratings decide what is cooked for you next.',
  },
  '6-Savorix-Desktop': {
    tone: 'sand',
    emojis: ['🏅', '🍲', '🥕'],
    title: 'The Savorix score',
    text: 'See at a glance what your colleagues liked best.',
  },
};

/**
 * Takes the middle of the emoji's lower edge, like a Piece, but crops nothing, so the caller must
 * keep it inside the canvas. The companion, at most 240 wide and centred at 800, ends at 920 of
 * 1080.
 */
async function stand(emoji: string, size: number, x: number, bottom: number): Promise<OverlayOptions> {
  const { data, info } = await cutOut(emoji, size, 0);
  return { input: data, raw: info, left: Math.round(x - info.width / 2), top: bottom - info.height };
}

const fontFolder = path.dirname(require.resolve('@expo-google-fonts/hanken-grotesk/package.json'));

/**
 * "file" is relative to the font folder and makes the typeface available, while "font" selects it
 * and sets its size, so the two must name the same family and weight. "top" is the upper edge of
 * the text.
 */
interface Lettering {
  font: string;
  file: string;
  color: string;
  top: number;
}

/**
 * The sentence starts 130 pixels below the title, which leaves room for one line at size 76 but
 * not for two. A longer title would need other positions.
 */
const title: Lettering = {
  font: 'Hanken Grotesk SemiBold 76',
  file: '600SemiBold/HankenGrotesk_600SemiBold.ttf',
  color: '#1A1A1A',
  top: 1160,
};
const sentence: Lettering = {
  font: 'Hanken Grotesk 46',
  file: '400Regular/HankenGrotesk_400Regular.ttf',
  color: '#595959',
  top: 1290,
};

async function write(text: string, { font, file, color, top }: Lettering): Promise<OverlayOptions> {
  const { data, info } = await sharp({
    text: {
      text: `<span foreground="${color}">${text}</span>`,
      font,
      fontfile: path.join(fontFolder, file),
      width: 760,
      align: 'centre',
      rgba: true,
      spacing: 14,
    },
  })
    .png()
    .toBuffer({ resolveWithObject: true });
  // The text wraps at 760 pixels, but its picture can be narrower, so the left edge follows from
  // the width that came out: 600 pixels start at 240.
  return { input: data, left: Math.round(MIDDLE - info.width / 2), top };
}

/** Nothing for a name that isn't a page of the introduction. */
export async function drawOnboarding(slug: string): Promise<Buffer | undefined> {
  const page = pages[slug];
  if (!page) return undefined;
  const [light, deep] = tones[page.tone] ?? ['#F5EADC', '#E6D2B8'];
  const background = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">
    <defs><linearGradient id="tone" x1="0.3" y1="0" x2="0.7" y2="1">
      <stop offset="0" stop-color="${light}"/><stop offset="1" stop-color="${deep}"/>
    </linearGradient></defs>
    <rect width="100%" height="100%" fill="url(#tone)"/>
    <circle cx="${MIDDLE}" cy="740" r="330" fill="#fff" fill-opacity=".5"/>
    <ellipse cx="${MIDDLE}" cy="985" rx="210" ry="26" fill="#7A4A22" fill-opacity=".14"/>
  </svg>`;
  const [thing, companion, garnish] = page.emojis;
  // The two smaller emojis come after the main one because they overlap it: it can reach from 305
  // to 775, while the companion can start at 680 and the garnish end at 360.
  const layers = await Promise.all([
    stand(thing, 470, MIDDLE, 980),
    stand(companion, 240, 800, 1040),
    stand(garnish, 180, 270, 1020),
    write(page.title, title),
    write(page.text, sentence),
  ]);
  return sharp(Buffer.from(background)).composite(layers).png({ compressionLevel: 1 }).toBuffer();
}
