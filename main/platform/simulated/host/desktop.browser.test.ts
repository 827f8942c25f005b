import type { Browser, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { launchChromium } from '../../../../e2e/chromium';
import { documentOf, type ServedDesktop, startServedDesktop, until, untilShown } from './testing';

let browser: Browser;
let tab: Page;
let served: ServedDesktop;

beforeAll(async () => {
  browser = await launchChromium();
});
afterAll(() => browser.close());

beforeEach(async () => {
  served = await startServedDesktop(
    { identity: { system: 'win32' }, displays: [{ bounds: { x: 0, y: 0, width: 1200, height: 800 } }] },
    { hasFixedDisplays: true },
  );
  tab = await browser.newPage({ viewport: { width: 1200, height: 800 } });
  await tab.goto(served.server.address);
});
afterEach(async () => {
  await tab.close();
  await served.remove();
});

/** What the user sees there. */
async function colorAt(x: number, y: number): Promise<readonly number[]> {
  const picture = await tab.screenshot({ clip: { x, y, width: 1, height: 1 } });
  return tab.evaluate(async (base64) => {
    const image = new Image();
    image.src = `data:image/png;base64,${base64}`;
    await image.decode();
    const canvas = new OffscreenCanvas(1, 1).getContext('2d');
    canvas?.drawImage(image, 0, 0);
    return [...(canvas?.getImageData(0, 0, 1, 1).data ?? [])].slice(0, 3);
  }, picture.toString('base64'));
}

const plain = { frame: false, transparent: true } as const;

describe('windows in the browser', () => {
  it('show themselves, are dragged by their regions, and close', async () => {
    const bar = '<div style="height: 40px; app-region: drag"><button style="app-region: no-drag">Hi</button></div>';
    const first = served.openPage('first.html', `${bar}<p>First</p>`, {
      x: 100,
      y: 100,
      width: 300,
      height: 200,
      ...plain,
    });
    const second = served.openPage('second.html', '<p>Second</p>', {
      x: 600,
      y: 100,
      width: 300,
      height: 200,
      ...plain,
    });
    await untilShown(tab, 2);

    await tab.mouse.move(300, 120);
    await tab.mouse.down();
    await tab.mouse.move(350, 200, { steps: 4 });
    await tab.mouse.move(400, 320);
    await tab.mouse.up();
    await until(() => first.getBounds(), { x: 200, y: 300, width: 300, height: 200 });
    expect(first.isFocused).toBe(true);

    await documentOf(tab, 'first.html').locator('button').click();
    await tab.mouse.move(700, 500);
    await until(() => served.desktop.screens.cursor(), { x: 700, y: 500 });
    expect(first.getBounds().x).toBe(200);

    served.desktop.clearJournal();
    first.close();
    second.close();
    await until(() => served.desktop.windows.all(), []);
    expect(served.desktop.journal.at(-1)).toBe('application all-windows-closed');
    await until(() => tab.locator('.window').count(), 0);
  });

  it('let clicks through to what lies below, and still learn of moves', async () => {
    served.openPage('below.html', '<button style="width: 300px; height: 200px">0</button>', {
      x: 100,
      y: 100,
      ...plain,
    });
    await untilShown(tab, 1);
    const above = served.openPage('above.html', '<p id="seen">none</p>', { x: 100, y: 100, ...plain });
    await untilShown(tab, 2);
    await documentOf(tab, 'below.html')
      .locator('button')
      .evaluate((button) => {
        button.addEventListener('click', () => button.replaceChildren('clicked'));
      });
    await documentOf(tab, 'above.html')
      .locator('#seen')
      .evaluate((seen) => {
        document.addEventListener('mousemove', (event) => {
          seen.textContent = `${event.clientX},${event.clientY} ${event.screenX},${event.screenY}`;
        });
      });
    above.setClickThrough(true, { forward: true });
    await until(() => tab.locator('.window[data-click-through="true"]').count(), 1);
    await tab.mouse.click(250, 180);
    await until(() => documentOf(tab, 'below.html').locator('button').textContent(), 'clicked');
    await until(() => documentOf(tab, 'above.html').locator('#seen').textContent(), '150,80 250,180');
    await until(() => served.desktop.screens.cursor(), { x: 250, y: 180 });
  });

  it('are resized by their edges and keep their shape', async () => {
    const window = served.openPage('shape.html', '', { x: 100, y: 100, width: 400, height: 200, ...plain });
    window.setAspectRatio(2);
    await untilShown(tab, 1);
    await tab.mouse.move(501, 200);
    await tab.mouse.down();
    await tab.mouse.move(560, 210);
    await tab.mouse.move(601, 230);
    await tab.mouse.up();
    await until(() => window.getBounds(), { x: 100, y: 100, width: 500, height: 250 });
  });
});

it('a menu stays where it opened, so that the pointer reaches its submenus', async () => {
  const window = served.openPage('menu.html', '', { x: 100, y: 100, ...plain });
  await untilShown(tab, 1);
  await tab.mouse.move(200, 150);
  await until(() => served.desktop.screens.cursor(), { x: 200, y: 150 });
  const picked: string[] = [];
  const sizes = ['S', 'M', 'L'].map((label) => ({ kind: 'item', label, run: () => picked.push(label) }) as const);
  void served.desktop.menus.popUp([{ kind: 'submenu', label: 'Size', items: sizes }], { window });
  for (const name of ['Size', 'L']) {
    const {
      x = 0,
      y = 0,
      width = 0,
      height = 0,
    } = (await tab.getByRole('menuitem', { name, exact: true }).boundingBox()) ?? {};
    await tab.mouse.move(x + width / 2, y + height / 2, { steps: 5 });
    await until(() => served.desktop.screens.cursor(), { x: Math.round(x + width / 2), y: Math.round(y + height / 2) });
    // Any change lets the desktop be drawn again.
    window.setTitle(name);
    await until(() => tab.locator('.window').getAttribute('aria-label'), name);
  }
  await tab.mouse.down();
  await tab.mouse.up();
  await until(() => picked, ['L']);
});

it('lets people fill a display with a film, and end it by a click', async () => {
  const { films } = served.desktop;
  await tab.getByRole('button', { name: 'Film', exact: true }).click();
  await until(() => films.displays().length, 1);
  await tab.getByRole('button', { name: 'End the film' }).click();
  await until(() => films.displays().length, 0);
  await until(() => tab.locator('.film').count(), 0);
});

describe('pages', () => {
  it('exchange messages of every kind, in order and with their types', async () => {
    const { messages } = served.desktop;
    const order: unknown[] = [];
    messages.listen('note', (_sender, note) => order.push(note));
    messages.respond('edge', (_sender, token) => {
      order.push('asked');
      return [token, 'top'];
    });
    messages.handle('sum', (sender, bytes) => ({
      address: sender.frameAddress,
      sum: (bytes as Uint8Array).reduce((sum, byte) => sum + byte, 0),
      at: new Date(5),
    }));
    messages.handle('broken', () => {
      throw new RangeError('zu viel');
    });
    const window = served.openPage('talk.html', '<p></p>');
    await untilShown(tab, 1);
    const result = await documentOf(tab, 'talk.html')
      .locator('p')
      .evaluate(async () => {
        const { bridge, bridgeConnector } = globalThis as unknown as {
          bridge: Record<'invoke' | 'send' | 'ask', (channel: string, ...args: unknown[]) => unknown>;
          bridgeConnector: unknown;
        };
        for (let note = 0; note < 20; note += 1) bridge.send('note', note);
        const edge = bridge.ask('edge', 7);
        const answer = (await bridge.invoke('sum', new Uint8Array([1, 2, 250]))) as {
          sum: number;
          at: Date;
          address: string;
        };
        const failure = await (bridge.invoke('broken') as Promise<unknown>).catch((error: Error) => error.message);
        return { edge, failure, ...answer, isDate: answer.at instanceof Date, isSealed: bridgeConnector === undefined };
      });
    expect(order).toEqual([...Array(20).keys(), 'asked']);
    expect(result).toMatchObject({
      edge: [7, 'top'],
      sum: 253,
      address: window.page.address,
      failure: "Error invoking remote method 'broken': Error: zu viel",
      isDate: true,
      isSealed: true,
    });
  });

  it('are transparent in any colour scheme, and alone have a bridge', async () => {
    served.openPage('ground.html', '<body style="background: #00ff00">', { x: 100, y: 100, ...plain });
    const window = served.openPage('dark.html', '<style>:root { color-scheme: dark }</style>', {
      x: 100,
      y: 100,
      ...plain,
      backgroundColor: '#00000000',
    });
    await untilShown(tab, 2);
    window.moveToTop();
    await until(() => colorAt(250, 150), [0, 255, 0]);

    const inner = await documentOf(tab, 'dark.html')
      .locator('html')
      .evaluate(async (page) => {
        const frame = document.createElement('iframe');
        frame.src = 'ground.html';
        page.append(frame);
        await new Promise((resolve) => frame.addEventListener('load', resolve));
        return ['bridge' in globalThis, 'bridge' in (frame.contentWindow ?? {})];
      });
    expect(inner).toEqual([true, false]);
  });

  it('have a history and a session storage of their own, and open no windows', async () => {
    const refused: string[] = [];
    const body = '<a id="inner" href="#/two">two</a> <a id="outer" href="https://example.com/" target="_blank">out</a>';
    const one = served.openPage('one.html', body);
    served.openPage('other.html', body);
    one.page.on('new-window-refused', (address) => refused.push(address));
    await untilShown(tab, 2);
    const read = (name: string) =>
      documentOf(tab, name)
        .locator('#inner')
        .evaluate(() => [location.hash, history.length, sessionStorage.length]);
    await documentOf(tab, 'one.html')
      .locator('#inner')
      .evaluate((link) => {
        sessionStorage.setItem('mine', '1');
        (link as HTMLAnchorElement).click();
        history.pushState(null, '', '#/three');
        history.back();
      });
    await until(() => one.page.address.split('#')[1], '/two');
    expect([await read('one.html'), await read('other.html')]).toEqual([
      ['#/two', 3, 1],
      ['', 1, 0],
    ]);

    await documentOf(tab, 'one.html')
      .locator('#outer')
      .evaluate((link) => (link as HTMLAnchorElement).click());
    await until(() => refused, ['https://example.com/']);
  });

  it('see the desktop’s theme, clock and visibility', async () => {
    served.desktop.clock.set(Date.UTC(2031, 5, 1));
    const window = served.openPage(
      'sees.html',
      '<style>@media (prefers-color-scheme: dark) { p { color: red } }</style><p></p>',
    );
    await untilShown(tab, 1);
    const read = () =>
      documentOf(tab, 'sees.html')
        .locator('p')
        .evaluate((text) => [
          matchMedia('(prefers-color-scheme: dark)').matches,
          getComputedStyle(text).color,
          new Date().getFullYear(),
          document.visibilityState,
        ]);
    expect(await read()).toEqual([false, 'rgb(0, 0, 0)', 2031, 'visible']);
    served.desktop.appearance.set({ dark: true });
    served.desktop.clock.set(Date.UTC(2041, 5, 1));
    window.hide();
    await until(read, [true, 'rgb(255, 0, 0)', 2041, 'hidden']);
  });

  it('keep the keyboard when their page loads anew', async () => {
    const window = served.openPage('anew.html', '<p>Anew</p>');
    await untilShown(tab, 1);
    const page = documentOf(tab, 'anew.html').locator('html');
    const read = () => page.evaluate(() => [document.hasFocus(), performance.getEntriesByName('old').length]);
    await page.evaluate(() => performance.mark('old'));
    await until(read, [true, 1]);
    window.page.reload();
    await until(read, [true, 0]);
  });

  it('lose a key that the main process keeps for itself, unless it composes a word', async () => {
    const window = served.openPage('keys.html', '<input>');
    window.page.on('key-down', (event, { key }) => {
      if (key === 'Escape') event.preventDefault();
    });
    await untilShown(tab, 1);
    const input = documentOf(tab, 'keys.html').locator('input');
    await input.evaluate((field) => {
      addEventListener('keydown', ({ key }) =>
        field.setAttribute('data-keys', `${field.getAttribute('data-keys') ?? ''}${key} `),
      );
    });
    await input.click();
    for (const key of ['a', 'Escape', 'b']) await tab.keyboard.press(key);
    expect([await input.inputValue(), await input.getAttribute('data-keys')]).toEqual(['ab', 'a b ']);
    const session = await tab.context().newCDPSession(tab);
    await session.send('Input.imeSetComposition', { text: 'ni', selectionStart: 2, selectionEnd: 2 });
    await tab.keyboard.press('Escape');
    expect(await input.getAttribute('data-keys')).toBe('a b Escape ');
  });
});
