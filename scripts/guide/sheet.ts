/** Sets the heading, the sentences and their numbers around a photograph. Lengths are points on a phone 375 wide. */

import type { Browser } from '@playwright/test';
import { readFileSync } from 'node:fs';
import sharp from 'sharp';

import type { Photo } from './photograph';
import type { Topic } from './topics';

const WIDTH = 375;
/** Leaves a margin on both sides for the numbers. */
const PHOTO_WIDTH = 295;
const NUMBER_SIZE = 24;

const fontFace = (weight: number, name: string) => {
  const file = require.resolve(`@expo-google-fonts/hanken-grotesk/${name}/HankenGrotesk_${name}.ttf`);
  const source = `url(data:font/ttf;base64,${readFileSync(file, 'base64')})`;
  return `@font-face { font-family: Guide; font-weight: ${weight}; src: ${source} }`;
};

const STYLE = `
  ${fontFace(400, '400Regular')}
  ${fontFace(600, '600SemiBold')}
  * { box-sizing: border-box; margin: 0; padding: 0 }
  body { background: #F7FAFC; color: #1A1A1A; font: 16px/22px Guide; padding: 24px 0 36px }
  h1 { font-size: 24px; font-weight: 600; line-height: 30px; margin: 0 16px 4px }
  p { color: #595959; margin: 0 16px }
  ol { display: grid; gap: 10px; margin: 18px 16px 24px }
  li { display: flex; gap: 12px; text-wrap: pretty }
  li .number { margin-top: -1px }
  .number {
    background: #DE0A2D; border-radius: 50%; color: #FFF; flex: none; text-align: center;
    font: 600 14px/${NUMBER_SIZE}px Guide; height: ${NUMBER_SIZE}px; width: ${NUMBER_SIZE}px;
  }
  figure { margin: auto; position: relative; width: ${PHOTO_WIDTH}px }
  img { border-radius: 20px; box-shadow: 0 0 0 1px #D8D8D8, 0 6px 20px #1A1A1A1F; display: block; width: 100% }
  figure div { position: absolute }
  figure .number { translate: -50% -50% }
  .ring { border: 2px solid #DE0A2D; border-radius: 10px }
  .line { background: #DE0A2D; height: 2px; translate: 0 -50% }
`;

const place = (className: string, lengths: Record<string, number>, content = '') => {
  const style = Object.entries(lengths).map(([name, length]) => `${name}: ${Math.round(length)}px`);
  return `<div class="${className}" style="${style.join('; ')}">${content}</div>`;
};

/** A ring around the controls, and a line from it to their number. */
function drawMark(
  { box, isNumberInside, side }: Photo['marks'][number],
  number: number,
  scale: number,
): string {
  const left = Math.max(box.left * scale, -2);
  const right = Math.min(box.right * scale, PHOTO_WIDTH + 2);
  const top = box.top * scale;
  const height = (box.bottom - box.top) * scale;
  const isLeft = side ? side === 'left' : left <= PHOTO_WIDTH - right;
  const edge = isLeft ? left : right;
  const margin = isLeft ? 0 : PHOTO_WIDTH;
  const x = (isNumberInside ? edge : margin) + (isLeft ? -1 : 1) * (NUMBER_SIZE / 2 + 8);
  const y = top + height / 2;
  return [
    place('ring', { height, left, top, width: right - left }),
    place('line', { left: Math.min(x, edge), top: y, width: Math.abs(x - edge) }),
    place('number', { left: x, top: y }, String(number)),
  ].join('');
}

/** The finished picture, as a JPEG 750 wide. */
export async function drawSheet(browser: Browser, { heading, lead }: Topic, photo: Photo): Promise<Buffer> {
  const { marks } = photo;
  await using page = await browser.newPage({ deviceScaleFactor: 2, viewport: { height: 100, width: WIDTH } });
  await page.setContent(`<!doctype html>
    <style>${STYLE}</style>
    <h1>${heading}</h1>
    <p>${lead}</p>
    <ol>${marks.map(({ says }, index) => `<li><b class="number">${index + 1}</b>${says}</li>`).join('')}</ol>
    <figure>
      <img src="data:image/png;base64,${photo.png.toString('base64')}">
      ${marks.map((mark, index) => drawMark(mark, index + 1, PHOTO_WIDTH / photo.width)).join('')}
    </figure>`);
  await page.evaluate('document.fonts.ready');
  return sharp(await page.screenshot({ fullPage: true }))
    .jpeg({ chromaSubsampling: '4:4:4', mozjpeg: true, quality: 70 })
    .toBuffer();
}
