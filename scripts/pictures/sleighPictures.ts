/*
 * Photographs the cells of each clay sheet, lays them side by side in one WebP strip and notes
 * where the ink lies in each cell. `run` picks the sheets and keeps the camera and a second page
 * open for all of them; `makeSheet` takes the photographs, and `layOut` joins and measures them
 * inside that page. The boxes are gathered across sheets and written once at the end, after the
 * browser has closed.
 */
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { launchChromium } from '../../e2e/chromium';
import { type InkBox, SHEETS, type SheetName } from '../../renderer/codeClock/plugins/sleigh/sheets';
import { projectRoot } from '../project';
import { sheets } from './sleigh/cells';
import { type ClayCamera, openClayCamera } from './sleigh/clayCamera';

const folder = join(projectRoot, 'renderer', 'codeClock', 'plugins', 'sleigh', 'art');
const boxesFile = join(folder, 'inkBoxes.json');

/**
 * Models and photographs the clay figures of the sleigh clock, or only the sheets that are named:
 * `node scripts/run.mjs pictures/sleighPictures cast props`. With `--draft` it takes a rough look.
 */
export async function run(args: readonly string[]): Promise<void> {
  const names = args.filter((arg) => !arg.startsWith('-'));
  const rays = args.includes('--draft') ? 1 : 3;
  mkdirSync(folder, { recursive: true });
  // The old boxes are read first, so a run for a few sheets replaces only their entries and keeps
  // the others.
  const boxes: Record<string, InkBox> = existsSync(boxesFile) ? JSON.parse(readFileSync(boxesFile, 'utf8')) : {};
  const browser = await launchChromium({ args: ['--enable-unsafe-swiftshader', '--ignore-gpu-blocklist'] });
  try {
    const camera = await openClayCamera(browser);
    const table = await browser.newPage();
    for (const name of Object.keys(SHEETS) as SheetName[]) {
      if (names.length > 0 && !names.includes(name)) continue;
      const { picture, inkBoxes } = await makeSheet(camera, table, name, rays);
      writeFileSync(join(folder, `${name}.webp`), picture);
      inkBoxes.forEach((box, index) => {
        // The index fits the letters because `layOut` returns one box for each cell, the empty
        // ones included.
        boxes[`${name} ${SHEETS[name].letters[index]}`] = box;
      });
      console.log(`${name}: ${Math.round(picture.length / 1000)} kB`);
    }
  } finally {
    await browser.close();
  }
  // Sorting gives the same order whichever sheets were made in this run.
  const lines = Object.entries(boxes)
    .sort(([one], [other]) => one.localeCompare(other))
    .map(([cell, box]) => `  ${JSON.stringify(cell)}: [${box.join(', ')}]`);
  // If a sheet fails, this is not reached: the boxes file stays as it was, though strips already
  // made remain on disk.
  writeFileSync(boxesFile, `{\n${lines.join(',\n')}\n}\n`);
}

async function makeSheet(camera: ClayCamera, table: Page, name: SheetName, rays: number) {
  const { cells, density, zoom, depth, touch } = sheets[name];
  const { width, height } = SHEETS[name];
  const photographs: (string | null)[] = [];
  for (const cell of cells) {
    // A cell is either a bare model or a shot with settings of its own beside `model`. The empty
    // model only stands in for a null cell, which is never photographed.
    const shot = cell && 'model' in cell ? cell : { model: cell ?? [] };
    // Zoom narrows the view and raises the scale alike, so the pixel size stays put: width 300,
    // zoom 2 and density 2 give 150 units at scale 4, which is 600 pixels.
    const size = { width: width / zoom, height: height / zoom, scale: density * zoom };
    // A null cell still adds its null, which holds its place in the strip.
    photographs.push(cell && (await camera.take({ ...shot, ...size, depth, touch, grid: rays })));
  }
  // The function is sent to the page as text, so `layOut` may use only its argument and what the
  // browser offers.
  const { picture, inkBoxes } = await table.evaluate(layOut, {
    photographs,
    width: Math.round(width * density),
    height: Math.round(height * density),
  });
  return { picture: Buffer.from(picture, 'base64'), inkBoxes };
}

/** Runs in the page: lays photographs side by side and finds the ink of each. */
async function layOut(order: { photographs: readonly (string | null)[]; width: number; height: number }) {
  const { photographs, width, height } = order;
  const strip = document.createElement('canvas');
  strip.width = width * photographs.length;
  strip.height = height;
  const context = strip.getContext('2d', { willReadFrequently: true });
  if (!context) throw new Error('The sheet has no surface');
  const inkBoxes: [number, number, number, number][] = [];
  for (const [index, address] of photographs.entries()) {
    // With a photograph the box starts inside out, so the first inked pixel sets all four edges.
    // An empty cell gets the whole area, [0, 0, 1, 1].
    let [left, top, right, bottom] = address ? [width, height, 0, 0] : [0, 0, width, height];
    if (address) {
      const photograph = new Image();
      photograph.src = address;
      await photograph.decode();
      context.drawImage(photograph, index * width, 0, width, height);
      const { data } = context.getImageData(index * width, 0, width, height);
      for (let pixel = 0; pixel < width * height; pixel += 1) {
        // Pixels with an alpha below 12 of 255 do not count as ink, so a faint fringe cannot widen
        // the box.
        if ((data[pixel * 4 + 3] ?? 0) < 12) continue;
        const [x, y] = [pixel % width, Math.floor(pixel / width)];
        [left, top] = [Math.min(left, x), Math.min(top, y)];
        // Right and bottom lie just past the last pixel: ink in column 99 of 100 gives 100, a
        // share of 1.
        [right, bottom] = [Math.max(right, x + 1), Math.max(bottom, y + 1)];
      }
    }
    const share = (part: number, whole: number) => Math.round((part / whole) * 1e4) / 1e4;
    inkBoxes.push([share(left, width), share(top, height), share(right, width), share(bottom, height)]);
  }
  const [, picture = ''] = strip.toDataURL('image/webp', 0.9).split(',');
  return { picture, inkBoxes };
}
