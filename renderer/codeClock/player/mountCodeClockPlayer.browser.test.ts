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
const play = (source: string, { page } = lab) =>
  page.evaluate(
    (source) =>
      new Promise<string>((resolve) => {
        const root = document.getElementById('root') as HTMLElement;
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
    const field = document.createElement('input');
    root.append(field);
    const take = () => { window.focus(); field.focus(); };
    take();
    const timer = setInterval(take, 5);
    return { dispose: () => clearInterval(timer) };
  } } };`;
  expect(await play(source)).toBe('ready');
  await lab.page.keyboard.type('Ann', { delay: 20 });
  expect(await lab.page.inputValue('#name')).toBe('Ann');
});

it('takes the keyboard back in an engine that lets frames have it', async () => {
  const open = await openClockLab({ args: ['--enable-features=IsolateSandboxedIframes:grouping/per-document'] });
  const { page } = open;
  const source = `export default { apiVersion: 1, animation: { id: 'a', mount(root) {
    const field = document.createElement('input');
    root.append(field);
    addEventListener('message', ({ data }) => data.type === 'update-params' && field.focus());
    return { dispose() {} };
  } } };`;
  expect(await play(source, open)).toBe('ready');
  await page.evaluate(() => {
    const field = Object.assign(document.createElement('input'), { id: 'name', value: 'Ann' });
    document.body.append(field);
    field.focus();
    field.setSelectionRange(1, 2);
    field.addEventListener('blur', () => field.classList.add('robbed'));
    // A panel may close with its window's focus, and not with this.
    for (const event of ['blur', 'focus']) window.addEventListener(event, () => field.remove());
    document.querySelector('iframe')?.contentWindow?.postMessage({ type: 'update-params' }, '*');
  });
  await page.locator('.robbed:focus').waitFor();
  await page.keyboard.type('m');
  expect(await page.inputValue('#name')).toBe('Amn');

  // Two that snatch it from each other have to give it back as well.
  await page.evaluate(
    (source) =>
      new Promise<void>((resolve) => {
        const { mountCodeClockPlayer, pluginUrl } = globalThis.lab;
        const root = document.body.appendChild(document.createElement('div'));
        mountCodeClockPlayer(root, { fileUrl: pluginUrl(source), onReady: resolve });
      }),
    source,
  );
  for (let round = 0; round < 20; round += 1) {
    await page.evaluate(() => {
      for (const frame of document.querySelectorAll('iframe')) {
        frame.contentWindow?.postMessage({ type: 'update-params' }, '*');
      }
    });
    await page.waitForTimeout(10);
  }
  await page.locator('#name:focus').waitFor();

  await page.keyboard.press('Shift+Tab');
  expect(await page.evaluate(() => document.activeElement?.tagName)).not.toBe('IFRAME');
  await open.close();
});

it('takes a plugin off the page that talks without end', async () => {
  const source = `setInterval(() => {
    for (let count = 0; count < 500; count++) parent.postMessage({ channel: 'code-clock', type: 'none' }, '*');
  }, 5);
  export default {};`;
  expect(await play(source)).toBe('请选择 animation-template 导出的 API v1 插件');
  await expect.poll(() => lab.page.locator('iframe').count()).toBe(0);
});
