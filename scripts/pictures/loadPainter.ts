import { build } from 'esbuild';
import type { Page } from 'playwright-core';

/** Runs a module in the page, where its exports are then found as `painter`. */
export async function loadPainter(page: Page, entry: string): Promise<void> {
  const { outputFiles } = await build({
    entryPoints: [entry],
    bundle: true,
    format: 'iife',
    globalName: 'painter',
    write: false,
  });
  await page.addScriptTag({ content: outputFiles[0]?.text ?? '' });
}
