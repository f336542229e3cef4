import AxeBuilder from '@axe-core/playwright';
import { expect, type Page } from '@playwright/test';

const WHITE = '#ffffff';

/** Pairs of text and background colours that are part of the design, although their contrast is below 4.5 to 1. */
const FIXED_PAIRS: [text: string, ground: string][] = [
  [WHITE, '#ff2b32'], // the main button
  ['#ff2b32', WHITE], // links and the active tab
  ['#778690', WHITE], // side notes
  ['#949494', WHITE], // hints
  ['#949494', '#e8e8e8'], // the other side of a toggle switch
  ['#b4b4b4', WHITE], // struck prices
  ['#8d8d8d', WHITE], // the date picker's days of other months
  ['#ff4c00', '#ffede5'], // pills on a dish
  [WHITE, '#ff4c00'],
  [WHITE, '#5aaafa'],
  ['#008eec', WHITE], // a link inside a sentence
  ['#008eec', '#fff7e5'],
  ['#26c034', WHITE], // words in the colour of a chart's bars
  ['#60ad07', WHITE], // a dish's score as a line of text
  ['#ff4900', WHITE], // "Today" in the older calendars
  [WHITE, '#7987ff'], // the rating reminder's product pills
  [WHITE, '#d479ff'],
];

interface Contrast {
  bgColor?: string;
  fgColor?: string;
}

const isFixedPair = ({ bgColor, fgColor }: Contrast = {}) =>
  FIXED_PAIRS.some(([text, ground]) => text === fgColor && ground === bgColor);

async function findBarriers(page: Page): Promise<string[]> {
  const { violations } = await new AxeBuilder({ page })
    // A drawer under another one loses its role until it is on top again.
    .exclude('[aria-modal]:not([role])')
    .options({ resultTypes: ['violations'], rules: { 'label-content-name-mismatch': { enabled: true } } })
    .analyze();
  return violations.flatMap(({ id, nodes }) =>
    nodes
      .filter(({ impact }) => impact === 'serious' || impact === 'critical')
      .filter(({ any }) => id !== 'color-contrast' || !isFixedPair(any[0]?.data))
      .map(({ failureSummary, html }) => `${id}: ${html.slice(0, 300)}\n${failureSummary}`),
  );
}

/**
 * Fails if the visible screen has a serious or critical accessibility problem. Call it on each screen that a test
 * opens.
 */
export async function expectAccessible(page: Page): Promise<void> {
  // Asked again for a while: text that is still fading in has too little contrast.
  await expect.poll(() => findBarriers(page)).toEqual([]);
}
