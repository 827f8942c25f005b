import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { Page } from 'playwright-core';
import { launchChromium } from '../../e2e/chromium';
import { projectRoot } from '../project';
import { type DialLook, drawCrownDial } from './crownDial';

const PAPER = '#f1ede6';
const INK = '#141414';
const ORANGE = '#ff5b1f';

const DAY = { plate: PAPER, crown: INK, sky: ORANGE, sun: PAPER, hands: INK };
/** While the rest reminder runs. */
const AT_WORK = { plate: ORANGE, crown: INK, sky: PAPER, sun: ORANGE, hands: INK };

/** Small pictures leave out what would only blur, and give the crown more of the plate. */
function fitted(look: Omit<DialLook, 'margin' | 'ridges' | 'room'>, size: number): DialLook {
  if (size >= 64) return { ...look, margin: 1, ridges: 24, room: 50, hasDepth: true };
  if (size >= 32) return { ...look, margin: 0, ridges: 20, room: 46 };
  return { ...look, margin: 0, ridges: 14, room: 44, hands: undefined };
}

/** In the menu bar the system gives the colour: only the shape counts. */
const STENCIL = { margin: 0, crown: '#000', ridges: 14, room: 41 };
const STENCIL_AT_REST: DialLook = { ...STENCIL, sun: '#000', opening: 29 };
const STENCIL_AT_WORK: DialLook = { ...STENCIL, sky: '#000' };

const TRAY_SIZES = [16, 20, 24, 32, 40, 48];
const WINDOWS_SIZES = [...TRAY_SIZES, 64, 128, 256];

async function render(page: Page, size: number, look: DialLook): Promise<Buffer> {
  await page.setViewportSize({ width: size, height: size });
  await page.setContent(`<style>*{margin:0}svg{display:block;width:${size}px}</style>${drawCrownDial(look)}`);
  return page.screenshot({ omitBackground: true });
}

/** Windows icon with a PNG for each size. */
function packIcon(pictures: readonly { readonly size: number; readonly png: Buffer }[]): Buffer {
  const ENTRY = 16;
  const head = Buffer.alloc(6 + ENTRY * pictures.length);
  head.writeUInt16LE(1, 2);
  head.writeUInt16LE(pictures.length, 4);
  let offset = head.length;
  pictures.forEach(({ size, png }, index) => {
    const entry = 6 + ENTRY * index;
    // One byte each: 0 stands for 256.
    head.writeUInt8(size % 256, entry);
    head.writeUInt8(size % 256, entry + 1);
    head.writeUInt16LE(1, entry + 4);
    head.writeUInt16LE(32, entry + 6);
    head.writeUInt32LE(png.length, entry + 8);
    head.writeUInt32LE(offset, entry + 12);
    offset += png.length;
  });
  return Buffer.concat([head, ...pictures.map(({ png }) => png)]);
}

/** Draws the icons of the application and its tray into `assets/`, or into the folder that is given. */
export async function run([folder = join(projectRoot, 'assets')]: readonly string[]): Promise<void> {
  const save = (name: string, bytes: Buffer) => {
    const file = join(folder, name);
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, bytes);
  };
  const browser = await launchChromium();
  try {
    const page = await browser.newPage();
    // The dock expects the plate to keep off the picture's edge.
    save('icon.png', await render(page, 512, { ...fitted(DAY, 512), margin: 9.8 }));
    for (const [name, look, sizes] of [
      ['icon.ico', DAY, WINDOWS_SIZES],
      ['tray/reminder/status.ico', AT_WORK, TRAY_SIZES],
    ] as const) {
      const pictures = [];
      for (const size of sizes) pictures.push({ size, png: await render(page, size, fitted(look, size)) });
      save(name, packIcon(pictures));
    }
    for (const [name, look] of [
      ['tray/statusTemplate', STENCIL_AT_REST],
      ['tray/reminder/statusTemplate', STENCIL_AT_WORK],
    ] as const) {
      save(`${name}.png`, await render(page, 16, look));
      save(`${name}@2x.png`, await render(page, 32, look));
    }
  } finally {
    await browser.close();
  }
}
