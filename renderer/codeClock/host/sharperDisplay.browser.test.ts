/*
 * Checks in a real browser that clocks take on the higher pixel ratio when their window moves to a
 * sharper display. Two plugins, one mounted and one drawn, each play in three states and post the
 * size and ratio they see. The test waits for those lines before and after the move.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { type ClockLabRun, openClockLab } from '../testing/clockLab';

const SHARP = 1200;

let lab: ClockLabRun;
beforeAll(async () => {
  // Two displays side by side: the first covers x from 0 to 1200 at the default ratio, the second
  // begins at 1200 with ratio 2.
  const displays = `{0,0 ${SHARP}x800}{${SHARP},0 ${SHARP}x800 devicePixelRatio=2}`;
  lab = await openClockLab({ args: [`--screen-info=${displays}`, '--window-position=0,0', '--window-size=800,600'] });
});
afterAll(() => lab?.close());

async function moveToSharpDisplay(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  const { windowId } = await session.send('Browser.getWindowForTarget');
  // Left edge 1300 puts the 800 wide window wholly on the second display, which ends at 2400.
  await session.send('Browser.setWindowBounds', { windowId, bounds: { left: SHARP + 100 } });
  await page.waitForFunction(() => devicePixelRatio === 2);
}

const SAY = `const say = (...words) => parent.postMessage({ said: words.join(' ') }, '*');`;
const MOUNTED = `${SAY}
  export default { apiVersion: 1, animation: { id: 'a', mount: () => ({
    dispose: () => say('dispose'),
    resize: (width, height) => say(width, height, devicePixelRatio),
  }) } };`;
/**
 * Canvas pixels are divided by the ratio, so a 600 by 300 canvas at ratio 2 says "300 150 2", just
 * like the mounted plugin. It speaks only when the width changes, as `draw` runs for every frame.
 */
const DRAWN = `${SAY}
  export default { apiVersion: 1, animation: { id: 'a', draw(context, width, height) {
    if (globalThis.last !== width) say(width / devicePixelRatio, height / devicePixelRatio, devicePixelRatio);
    globalThis.last = width;
  } } };`;

it('gets clocks sharp with their display, also those that are paused or hidden meanwhile', async () => {
  // Without an emulated viewport the page follows the real window and the ratio of its display.
  const page = await lab.browser.newPage({ viewport: null });
  await page.goto(lab.server.address);
  const clocks = await page.evaluateHandle(
    (sources) =>
      Promise.all(
        sources.flatMap((source) =>
          ['shown', 'paused', 'hidden'].map(async (state) => {
            const session = await globalThis.lab.HostSession.play(source);
            await session.until('ready');
            await session.until('300 150 1');
            if (state === 'paused') session.send('pause', { paused: true });
            session.show(state !== 'hidden');
            return session;
          }),
        ),
      ),
    [MOUNTED, DRAWN],
  );
  await moveToSharpDisplay(page);
  const logs = await clocks.evaluate(async (sessions) => {
    for (const session of sessions) {
      session.show(true);
      await session.until('300 150 2');
    }
    return sessions.flatMap(({ log }) => log);
  });
  // The mounted clocks must have been resized in place, not taken down and mounted again.
  expect(logs).not.toContain('dispose');
});
