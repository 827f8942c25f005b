import { readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { build } from 'esbuild';
import { projectRoot } from './project';

const FOLDER = join(projectRoot, 'side-cards');

/** What the cards share; every other file is a card. */
const SHARED = ['card.ts', 'dates.ts'];

async function compileCard(file: string): Promise<string> {
  const { outputFiles } = await build({
    entryPoints: [join(FOLDER, file)],
    bundle: true,
    write: false,
    format: 'esm',
    target: 'chrome130',
    minify: true,
    charset: 'utf8',
    // The fonts' licences stay with the fonts.
    legalComments: 'inline',
    loader: { '.woff2': 'dataurl' },
  });
  return outputFiles[0]?.text ?? '';
}

/** "monthGrid.ts" is the card "side-month-grid". */
const idOf = (file: string): string =>
  `side-${file.slice(0, -'.ts'.length).replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)}`;

/** The plugins of the built-in side cards, by their ids. */
export async function compileSideCards(): Promise<Readonly<Record<string, string>>> {
  const files = readdirSync(FOLDER).filter((file) => /^[^.]+\.ts$/.test(file) && !SHARED.includes(file));
  return Object.fromEntries(await Promise.all(files.map(async (file) => [idOf(file), await compileCard(file)])));
}

/** A script of its own, which a page runs once somebody looks at a side card. */
export async function writeSideCards(folder: string): Promise<void> {
  writeFileSync(
    join(folder, 'sideCards.js'),
    `globalThis.sideCardSources = ${JSON.stringify(await compileSideCards())};`,
  );
}
