/*
 * Turns SVG drawings into WebP pictures with the help of a Chromium page. For each name, `run`
 * reads the drawing, and `render` sets it into the page behind the spray filters, photographs it
 * and lets the page recode the PNG. The filters are found by their ids, so they must be in the
 * same page as the drawing.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { launchChromium } from '../../e2e/chromium';
import { projectRoot } from '../project';

const drawings = join(projectRoot, 'scripts', 'pictures', 'owl');
const plugin = join(projectRoot, 'renderer', 'codeClock', 'plugins', 'owl');

/** Filters of the drawings: a shape becomes colour blown over the paper in dots, as soft at its rim as they say. */
const SPRAYS = { dab: 5, spray: 16, mist: 44 };

/**
 * The shape is blurred into a cloud, and grain is added to it less 1, so a dot shows only where
 * both are dense: 0.9 and 0.3 leave 0.2, which the slope of 5 makes opaque, while 0.5 and 0.3
 * leave nothing. The last steps fill the dots with the shape's own colour. The wide filter region
 * gives the blur room beyond the shape.
 */
function sprayFilter([id, softness]: readonly [string, number]): string {
  return `<filter id="${id}" x="-60%" y="-60%" width="220%" height="220%" color-interpolation-filters="sRGB">
    <feGaussianBlur stdDeviation="${softness}" result="cloud"/>
    <feTurbulence type="fractalNoise" baseFrequency="0.7" numOctaves="2" seed="4"/>
    <feColorMatrix values="0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 2.6 -0.8" result="dust"/>
    <feComposite in="cloud" in2="dust" operator="arithmetic" k2="1" k3="1" k4="-1"/>
    <feComponentTransfer result="dots"><feFuncA type="linear" slope="5"/></feComponentTransfer>
    <feComponentTransfer in="cloud"><feFuncA type="linear" slope="60"/></feComponentTransfer>
    <feComposite in2="dots" operator="in"/>
  </filter>`;
}

const paints = `<svg width="0" height="0">${Object.entries(SPRAYS).map(sprayFilter).join('')}</svg>`;

async function render(page: Page, drawing: string): Promise<Buffer> {
  await page.setContent(`<style>* { margin: 0 } svg { position: absolute }</style>${paints}${drawing}`);
  // The filters' own `svg` comes first, so the last one is the drawing. A drawing with another
  // `svg` nested in it would be caught wrongly.
  const png = await page.locator('svg').last().screenshot({ omitBackground: true });
  const webp = await page.evaluate(async (source) => {
    const picture = new Image();
    picture.src = `data:image/png;base64,${source}`;
    // Before it is decoded, the picture has no size to give to the canvas.
    await picture.decode();
    const canvas = document.createElement('canvas');
    canvas.width = picture.width;
    canvas.height = picture.height;
    canvas.getContext('2d')?.drawImage(picture, 0, 0);
    return canvas.toDataURL('image/webp', 0.8);
  }, png.toString('base64'));
  return Buffer.from(webp.slice(webp.indexOf(',') + 1), 'base64');
}

/** Renders the pictures of the book owl clock from their drawings, or only those that are named. */
export async function run(names: readonly string[]): Promise<void> {
  const browser = await launchChromium();
  try {
    const page = await browser.newPage({ viewport: { width: 1024, height: 1024 } });
    for (const name of names.length > 0 ? names : ['body', 'glasses', 'owl']) {
      const picture = await render(page, readFileSync(join(drawings, `${name}.svg`), 'utf8'));
      writeFileSync(join(plugin, `${name}.webp`), picture);
      console.log(`${name}.webp: ${Math.round(picture.length / 1000)} kB`);
    }
  } finally {
    await browser.close();
  }
}
