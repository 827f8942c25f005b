/*
 * Plays small plugins, written as text, in a browser page that is opened once for the whole run.
 * `play` mounts a plugin in the root element and settles on the first outcome, `ready` or a
 * failure message. The tests then look from outside, through screenshots, focus and the count of
 * frames, and poll where an effect arrives later. They share the one page, so what a test leaves
 * there meets the next.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { type ClockLabRun, openClockLab } from '../testing/clockLab';

let lab: ClockLabRun;
beforeAll(async () => {
  lab = await openClockLab();
});
afterAll(() => lab?.close());

/** Plays the plugin text until it is ready or has failed. */
const play = (source: string) =>
  lab.page.evaluate(
    (source) =>
      new Promise<string>((resolve) => {
        const root = document.getElementById('root') as HTMLElement;
        // The player's handle is not kept, so emptying the root is what takes the previous test's
        // frame off the page.
        root.replaceChildren();
        globalThis.lab.mountCodeClockPlayer(root, {
          fileUrl: globalThis.lab.pluginUrl(source),
          onReady: () => resolve('ready'),
          onFailure: resolve,
        });
      }),
    source,
  );

it.each(['light', 'dark'])('lets a %s page shine through', async (scheme) => {
  await lab.page.evaluate((scheme) => {
    // Browsers give a frame an opaque ground when its colour scheme differs from the page's, so
    // both schemes are tried.
    document.documentElement.style.cssText = `color-scheme: ${scheme}; background: rgb(20, 120, 90)`;
    const root = document.getElementById('root') as HTMLElement;
    root.style.height = '200px';
    root.replaceChildren();
  }, scheme);
  const before = await lab.page.screenshot();
  const isCovered = async () => !(await lab.page.screenshot()).equals(before);
  const source = `export default { apiVersion: 1, animation: { id: 'a', mount(root) {
    root.style.background = 'red';
    return { dispose() {}, update: ({ ground }) => { root.style.background = ground; } };
  } } }`;
  expect(await play(source)).toBe('ready');
  // The red has to show first, or the last check could pass before the plugin had drawn a thing.
  await expect.poll(isCovered).toBe(true);
  await lab.page.evaluate(() => {
    const request = { channel: 'code-clock', type: 'update-params', params: { ground: 'transparent' } };
    document.querySelector('iframe')?.contentWindow?.postMessage(request, '*');
  });
  await expect.poll(isCovered).toBe(false);
});

it('lets a plugin load the fonts that it carries', async () => {
  const file = createRequire(import.meta.url).resolve('@fontsource/anton/files/anton-latin-400-normal.woff2');
  const font = `data:font/woff2;base64,${readFileSync(file, 'base64')}`;
  // A font that fails to load rejects the top-level `await` before the export, so `ready` stands
  // for both addresses having worked.
  const source = `
    const data = '${font}';
    const bytes = Uint8Array.from(atob(data.split(',')[1]), (letter) => letter.charCodeAt(0));
    const blob = URL.createObjectURL(new Blob([bytes], { type: 'font/woff2' }));
    await Promise.all([data, blob].map((address) => new FontFace('carried', 'url(' + address + ')').load()));
    export default { apiVersion: 1, animation: { id: 'a', mount: () => ({ dispose() {} }) } };`;
  expect(await play(source)).toBe('ready');
});

it('keeps the keyboard with the page', async () => {
  await lab.page.evaluate(() => {
    document.body.append(Object.assign(document.createElement('input'), { id: 'name' }));
  });
  await lab.page.focus('#name');
  const source = `export default { apiVersion: 1, animation: { id: 'a', mount(root) {
    root.innerHTML = '<label><input></label>';
    const field = root.querySelector('input');
    const take = () => { window.focus(); field.focus(); field.select(); field.parentNode.click(); };
    take();
    const timer = setInterval(take, 20);
    return { dispose: () => clearInterval(timer) };
  } } };`;
  expect(await play(source)).toBe('ready');
  // At 50 ms a letter, the plugin's timer of 20 ms gets its chance to take the focus between
  // letters.
  await lab.page.keyboard.type('Ann', { delay: 50 });
  expect(await lab.page.inputValue('#name')).toBe('Ann');
  await lab.page.keyboard.press('Shift+Tab');
  expect(await lab.page.evaluate(() => document.activeElement?.tagName)).not.toBe('IFRAME');
});

it('takes a plugin off the page that talks without end', async () => {
  // The timer is set before the empty export is refused, so messages keep coming after `play` has
  // settled.
  const source = `setInterval(() => {
    for (let count = 0; count < 500; count++) parent.postMessage({ channel: 'code-clock', type: 'none' }, '*');
  }, 5);
  export default {};`;
  expect(await play(source)).toBe('请选择 animation-template 导出的 API v1 插件');
  await expect.poll(() => lab.page.locator('iframe').count()).toBe(0);
});
