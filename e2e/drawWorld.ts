import type { Frame } from 'playwright-core';

/** Draws the day's world by the keyboard, as soon as the stage is there and has it. */
export async function drawWorld(main: Frame): Promise<void> {
  await main.locator('[data-float] img').first().waitFor();
  await main.waitForFunction(() => document.hasFocus());
  await main.page().keyboard.press('Space');
}
