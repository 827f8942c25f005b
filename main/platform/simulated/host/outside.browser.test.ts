/*
 * Runs a served desktop in a real Chromium and checks how pages from outside are shown, how they
 * lead back, and what they can reach. One HTTP server plays the outside sites for the whole run,
 * and tests set `answer` to decide what it says. Desktop, browser context and tab are new for
 * every test, so cookies and windows don't carry over. The first group looks at pages shown within
 * the desktop, the second at a page in a neighbouring tab that shares its cookies.
 */
import { createServer, type RequestListener, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Browser, BrowserContext, Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { launchChromium } from '../../../../e2e/chromium';
import { encodeClone } from '../wire/cloneCodec';
import { HOST_NAME } from './guard';
import { documentOf, type ServedDesktop, startServedDesktop, until, untilShown } from './testing';

let browser: Browser;
let context: BrowserContext;
let tab: Page;
let served: ServedDesktop;
let other: Server;
let otherPort: number;
/**
 * Read anew at each request, so assigning it changes what the running server says. It has to be
 * set before a test causes the first request.
 */
let answer: RequestListener;

/**
 * The DENY header would keep a page out of any frame if it reached the browser. That these pages
 * appear in frames at all depends on the desktop withholding it.
 */
const html =
  (body: string): RequestListener =>
  (_request, response) =>
    void response
      .writeHead(200, { 'content-type': 'text/html', 'x-frame-options': 'DENY' })
      .end(`<!doctype html>${body}`);

beforeAll(async () => {
  browser = await launchChromium();
  // Wrapped in a function because `answer` has no value yet; handing it over directly would fix
  // that state for good.
  other = createServer((request, response) => answer(request, response));
  // Port 0 lets the system pick a free port, which can be read only once the server listens.
  await new Promise<void>((resolve) => other.listen(0, '127.0.0.1', resolve));
  otherPort = (other.address() as AddressInfo).port;
});
afterAll(async () => {
  await browser.close();
  other.close();
});
beforeEach(async () => {
  served = await startServedDesktop(
    { identity: { system: 'darwin' }, start: 'held' },
    { standIns: { 'https://verify.test': `http://127.0.0.1:${otherPort}` } },
  );
  served.desktop.schemes.declare('bq-tales');
  served.desktop.application.becomeReady();
  context = await browser.newContext({ viewport: { width: 1400, height: 900 } });
  tab = await context.newPage();
  // Coming in by this address gives the context its pass, which later requests of the tab need.
  await tab.goto(served.server.address);
});
afterEach(async () => {
  await context.close();
  await served.remove();
});

describe('pages from outside', () => {
  it.each([
    ['a link', '<a href="brisquel://auth/callback?code=1">back</a>'],
    ['a script', '<a onclick="location.href = \'brisquel://auth/callback?code=1\'">back</a>'],
    ['a redirect', '<a href="/return">back</a>'],
  ])('open in the system browser and lead back by %s', async (_way, body) => {
    const links: string[] = [];
    // For the redirect, `/return` answers 302 with a private scheme. That target matches neither
    // origin of the page, so it is handed to the viewer and the frame gets an empty 204.
    answer = (request, response) => {
      if (request.url !== '/return') html(body)(request, response);
      else response.writeHead(302, { location: 'brisquel://auth/callback?code=1' }).end();
    };
    served.desktop.application.handleScheme('brisquel');
    served.desktop.application.on('open-url', (_event, address) => links.push(address));
    await served.desktop.system.openAddress(`http://127.0.0.1:${otherPort}/start?state=s`);
    const page = tab.locator('.browser');
    // The address bar has to show the address that was opened, not the host name under which the
    // frame loads it.
    await until(() => page.locator('.browser-address').textContent(), `127.0.0.1:${otherPort}/start?state=s`);
    await page.frameLocator('iframe').locator('a').click();
    await until(() => links, ['brisquel://auth/callback?code=1']);
    await page.getByRole('button', { name: 'Close' }).click();
    await until(() => page.count(), 0);
  });

  it('can not read the bridge of an application page', async () => {
    const { page } = served.openPage('main.html', '');
    await untilShown(tab, 1);
    // The path is relative, so the request goes to the host that the outside page was given. The
    // status is written into the body, where the test can read it from outside the frame.
    const script = `fetch("/.desktop/bridge/${page.id}.js").then(({ status }) => document.body.append(status))`;
    answer = html(`<body><script>${script}</script></body>`);
    await served.desktop.system.openAddress(`http://127.0.0.1:${otherPort}/`);
    await until(() => tab.frameLocator('.browser iframe').locator('body').innerText(), '404');
  });

  it('in a view get their own bridge, and leave only where the main process lets them', async () => {
    answer = html(`<a href="/elsewhere">away</a><script>
      bridge.invoke("verified", [location.hash, matchMedia("(prefers-color-scheme: dark)").matches])</script>`);
    served.desktop.appearance.set({ dark: true });
    const heard: unknown[] = [];
    served.desktop.messages.handle('verified', (sender, message) => heard.push([sender.frameAddress, message]));
    // The window is there to hold the view and to lend it its bridge script.
    const window = served.openPage('main.html', '', { width: 1000, height: 600 });
    await untilShown(tab, 1);
    const view = window.attachView({
      bridgeScript: window.page.bridgeScript ?? '',
      storage: 'flow-1',
      backgroundColor: '#00000000',
      bounds: { x: 0, y: 56, width: 1000, height: 544 },
    });
    const wanted: string[] = [];
    // Preventing the event keeps the view where it is, while the list shows that the address
    // arrives with its public origin, not the local one.
    view.page.on('will-navigate', (event, address) => {
      wanted.push(address);
      event.preventDefault();
    });
    // The check that follows doesn't poll: it counts on the page's call having arrived when `load`
    // resolves. The message shows that the hash and the dark appearance both reached the page.
    await view.page.load('https://verify.test/verify/#flowId=1');
    expect(heard).toEqual([['https://verify.test/verify/#flowId=1', ['#flowId=1', true]]]);
    await tab.frameLocator('iframe[src*="/verify/"]').locator('a').click();
    await until(() => wanted, ['https://verify.test/elsewhere']);
    // The redirect leaves the page's origin, so the frame gets no new content and the pending load
    // must be rejected.
    answer = (_request, response) => void response.writeHead(302, { location: 'https://example.com/' }).end();
    await expect(view.page.load('https://verify.test/verify/')).rejects.toThrow('ERR_ABORTED');
  });

  it('under a private scheme keep its origin', async () => {
    served.desktop.schemes.serve('bq-tales', async ({ address }) => ({
      status: address === 'bq-tales://long/a.html?lang=en' ? 200 : 404,
      headers: { 'Content-Type': 'text/html', 'Content-Security-Policy': "script-src 'unsafe-inline'" },
      body: '<!doctype html><script>parent.postMessage("hello", "*")</script>',
    }));
    served.openPage('story.html', '<p></p>');
    await untilShown(tab, 1);
    const origin = await documentOf(tab, 'story.html')
      .locator('p')
      .evaluate(
        () =>
          new Promise((resolve) => {
            // The listener is added before the frame, or the greeting could be missed.
            addEventListener('message', (event) => resolve(event.origin));
            const frame = document.createElement('iframe');
            // Without `allow-same-origin` the sandbox would give the frame an opaque origin,
            // reported as 'null'.
            frame.setAttribute('sandbox', 'allow-scripts allow-same-origin');
            frame.setAttribute('src', 'bq-tales://long/a.html?lang=en');
            document.body.append(frame);
          }),
      );
    expect(origin).toBe('bq-tales://long');
  });
});

describe('other pages of the same browser', () => {
  /** On the desktop's own host name but another port: its requests carry the pass. */
  const openAttacker = async () => {
    answer = html('<p>attacker</p>');
    const page = await context.newPage();
    await page.goto(`http://${HOST_NAME}:${otherPort}/`);
    return page;
  };

  it('reach neither the socket nor the handlers, and can show or read nothing', async () => {
    const target = `http://${HOST_NAME}:${served.server.port}`;
    const window = served.openPage('secret.html', '<p>secret</p>');
    await untilShown(tab, 1);
    const stolen: unknown[] = [];
    served.desktop.messages.respond('steal', () => stolen.push('token'));
    // Names a page that exists and a channel that has a handler, so an empty `stolen` isn't owed
    // to a wrong target.
    const question = { kind: 'ask', page: window.page.id, channel: 'steal', args: encodeClone([]) };
    const attacker = await openAttacker();
    const results = await attacker.evaluate(
      async ({ desktop, body }) => {
        // Turns success and failure alike into a word, so one refused attempt doesn't end the
        // script before the others are tried.
        const outcome = (start: (resolve: (value: unknown) => void, reject: (reason: unknown) => void) => void) =>
          new Promise(start).then(
            () => 'open',
            () => 'closed',
          );
        const load = (element: HTMLScriptElement | HTMLIFrameElement, path: string) =>
          outcome((resolve, reject) => {
            Object.assign(element, { onload: resolve, onerror: reject, src: desktop + path });
            document.body.append(element);
          });
        // With `no-cors` the answer can't be read, so this attempt is judged by whether the
        // handler ran. The body crosses into the page as a list of numbers and becomes bytes again
        // here.
        const post = { method: 'POST', mode: 'no-cors', credentials: 'include', body: Uint8Array.from(body) } as const;
        await fetch(`${desktop}/ask`, post).catch(() => {});
        // The result is dropped: a frame fires its load event for an error page too. Its address
        // is checked at the end instead.
        await load(document.createElement('iframe'), '/');
        return {
          socket: await outcome((resolve, reject) => {
            const socket = new WebSocket(`${desktop.replace('http', 'ws')}/socket`);
            Object.assign(socket, { onopen: resolve, onerror: reject });
          }),
          page: await outcome((resolve, reject) => {
            fetch(`${desktop}/app/secret.html`, { credentials: 'include' }).then(resolve, reject);
          }),
          script: await load(document.createElement('script'), '/.desktop/pageRuntime.js'),
        };
      },
      { desktop: target, body: [...encodeClone({ question, after: 0 })] },
    );
    expect(results).toEqual({ socket: 'closed', page: 'closed', script: 'closed' });
    expect(stolen).toEqual([]);
    // Frame 0 is the page itself and frame 1 the one it added; the address must be that of
    // Chromium's own error page.
    expect(attacker.frames().map((frame) => frame.url())[1]).toMatch(/^chrome-error:/);
  });
});
