/*
 * Paints the fish sheets in a Chromium page, saves them as PNGs and rewrites the table that tells
 * where each fish lies. The places are set by hand in `sheets`; the painter measures the fish and
 * returns their sizes, which `run` joins to the places. A fish that is badly placed makes the
 * painter throw, and the table then stays as it was, though sheets painted before it are already
 * saved.
 */
import { spawnSync } from 'node:child_process';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { launchChromium } from '../../e2e/chromium';
import { flyStyles } from '../../shared/restReminder/flyStyles';
import { projectRoot } from '../project';
import type * as Painter from './fish/paintSheet';
import { loadPainter } from './loadPainter';

/** Fish stand close: snouts and tail tips reach into the neighbour's rectangle, which then has to be cleared there. */
const sheets: Readonly<Record<string, readonly Painter.PlacedFish[]>> = {
  'bodies-v1.png': [
    { id: 'fish-bannerfish', x: 16, y: 75, clear: [{ x: 370, y: 195, width: 30, height: 40 }] },
    { id: 'fish-longnose', x: 388, y: 107 },
    { id: 'fish-copperband', x: 824, y: 107 },
    { id: 'fish-chevron', x: 1250, y: 107 },
    { id: 'fish-spotted', x: 16, y: 465 },
    { id: 'fish-bluestripe', x: 398, y: 465 },
    { id: 'fish-raccoon', x: 790, y: 465 },
    { id: 'fish-brown-banner', x: 1190, y: 465 },
  ],
  'bodies-v2.png': [
    { id: 'fish-moorish-idol', x: 16, y: 16, clear: [{ x: 370, y: 170, width: 30, height: 110 }] },
    { id: 'fish-emperor-angel', x: 392, y: 80 },
  ],
  'bodies-v3.png': [
    { id: 'fish-yellow-tang', x: 16, y: 16 },
    { id: 'fish-batfish', x: 412, y: 16 },
    { id: 'fish-scat', x: 752, y: 16 },
    { id: 'fish-moony', x: 1148, y: 16 },
    {
      id: 'fish-lookdown',
      x: 664,
      y: 473,
      clear: [
        { x: 0, y: 0, width: 80, height: 44 },
        { x: 371, y: 142, width: 19, height: 82 },
      ],
    },
    {
      id: 'fish-regal-angel',
      x: 1038,
      y: 504,
      clear: [
        { x: 0, y: 70, width: 18, height: 40 },
        { x: 0, y: 200, width: 18, height: 40 },
      ],
    },
    { id: 'fish-powder-tang', x: 1454, y: 504 },
    { id: 'fish-french-angel', x: 16, y: 540 },
  ],
};

/**
 * Both read and written: the part in front of the table is kept, so the file has to exist.
 */
const table = join(projectRoot, 'shared', 'restReminder', 'fishSheets.ts');

/** Paints the sheets of the rest reminder's fish, and writes down where each fish lies. */
export async function run(): Promise<void> {
  const folder = join(projectRoot, 'renderer', 'restReminder', 'fish', 'sheets');
  mkdirSync(folder, { recursive: true });
  const browser = await launchChromium();
  try {
    const page = await browser.newPage();
    // Has to come before the loop: it puts the `painter` into the page that each `evaluate` below
    // calls.
    await loadPainter(page, join(projectRoot, 'scripts', 'pictures', 'fish', 'paintSheet.ts'));
    const listed = [];
    for (const [source, placed] of Object.entries(sheets)) {
      const { picture, sizes } = await page.evaluate(
        (fish) => (globalThis as unknown as { painter: typeof Painter }).painter.paintSheet(fish),
        placed,
      );
      // The bytes follow the first comma of the data address.
      const bytes = Buffer.from(picture.slice(picture.indexOf(',') + 1), 'base64');
      writeFileSync(join(folder, source), bytes);
      console.log(`${source} ${Math.round(bytes.length / 1024)} KB`);
      // `sizes` has the order of `placed`, so the index joins them. A fish without a fly style
      // gets an undefined label, which JSON leaves out.
      const bodies = placed.map(({ id, x, y, clear }, index) => {
        const label = flyStyles.find((style) => style.id === id)?.label;
        return { id, label, x, y, ...sizes[index], ...(clear && { clear }) };
      });
      listed.push({ source, bodies });
    }
    // Written once, after the last sheet, so that the table never lists half of them.
    writeTable(listed);
  } finally {
    await browser.close();
  }
}

/**
 * Replaces everything from the marker to the end of the file, so nothing else may stand behind the
 * table. Without the marker, the whole text counts as `before` and the table is appended.
 */
function writeTable(listed: unknown): void {
  const START = 'export const fishSheets = ';
  const [before] = readFileSync(table, 'utf8').split(START);
  // The type `FishSheet` has to be known in the part that is kept.
  writeFileSync(table, `${before}${START}${JSON.stringify(listed)} as const satisfies readonly FishSheet[];\n`);
  const formatter = join(projectRoot, 'node_modules', '@biomejs', 'biome', 'bin', 'biome');
  const { status } = spawnSync(process.execPath, [formatter, 'check', '--write', table], { stdio: 'inherit' });
  // The status is null when the formatter could not start or was killed, and that fails here too.
  // The table is already written by then.
  if (status !== 0) throw new Error('The table could not be put in order.');
}
