import { createSocket } from 'node:dgram';
import { type AddressInfo, createServer } from 'node:net';
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { type ClockLabRun, openClockLab } from './testing/clockLab';
import { ESCAPES, hostilePlugin } from './testing/hostilePlugin';

let lab: ClockLabRun;
/** What arrived from outside the sandbox's walls. */
const arrived: string[] = [];
const tcp = createServer((socket) => {
  // The engine may connect before its policy refuses a navigation; no byte may follow.
  socket.on('data', (data) => arrived.push(`TCP ${String(data).split('\r\n')[0]}`));
  socket.on('error', () => {});
});
const udp = createSocket('udp4', () => arrived.push('UDP'));
const addressOf = ({ port }: AddressInfo) => `127.0.0.1:${port}`;

beforeAll(async () => {
  await new Promise<void>((resolve) => tcp.listen(0, '127.0.0.1', resolve));
  await new Promise<void>((resolve) => udp.bind(0, '127.0.0.1', resolve));
  lab = await openClockLab();
});
afterAll(async () => {
  await lab?.close();
  tcp.close();
  udp.close();
});
beforeEach(() => arrived.splice(0));

it('would hear packets and requests', async () => {
  const page = await lab.browser.newPage();
  await page.evaluate(async (udp) => {
    const connection = new RTCPeerConnection({ iceServers: [{ urls: `stun:${udp}` }] });
    connection.createDataChannel('out');
    await connection.setLocalDescription(await connection.createOffer());
  }, addressOf(udp.address()));
  await expect.poll(() => arrived).toContain('UDP');
  // Nobody answers: the visit ends with its page.
  const visit = page.goto(`http://${addressOf(tcp.address() as AddressInfo)}/control`).catch(() => {});
  await expect.poll(() => arrived).toContain('TCP GET /control HTTP/1.1');
  await page.close();
  await visit;
});

it.each(Object.entries(ESCAPES))('holds %s', async (_, attempt) => {
  const source = hostilePlugin(attempt, addressOf(tcp.address() as AddressInfo), addressOf(udp.address()));
  const said = await lab.page.evaluate(async (source) => {
    const channel = new BroadcastChannel('lab');
    channel.onmessage = () => channel.postMessage('heard');
    const neighbour = new globalThis.lab.HostSession();
    const session = await globalThis.lab.HostSession.play(source);
    // Some attacks lead their frame away, even before it is ready, and then have no last word.
    const isEnd = (line: string) => !/^(host-ready|manifest|ready|error)/.test(line);
    while (!session.log.some(isEnd)) await new Promise((resolve) => setTimeout(resolve, 10));
    channel.close();
    session.close();
    neighbour.close();
    return session.log.find(isEnd);
  }, source);
  expect(said).toMatch(/^(held|left)$/);
  expect(arrived).toEqual([]);
  expect(lab.server.requests).toEqual([]);
});

async function processesOf(kind: 'browser' | 'renderer') {
  const session = await lab.browser.newBrowserCDPSession();
  const { processInfo } = await session.send('SystemInfo.getProcessInfo');
  await session.detach();
  return processInfo.filter(({ type }) => type === kind);
}

/** Of the processes that run pages and frames. */
const rendererIds = async () => (await processesOf('renderer')).map(({ id }) => id);

/** What the process behind all windows has worked so far. */
const mainProcessSeconds = async () => (await processesOf('browser'))[0]?.cpuTime ?? Number.NaN;

it.each([
  'console.log(count)',
  'alert()',
  'open()',
  'focus()',
  'field.focus()',
  'field.select()',
  'label.click()',
  'form.submit()',
])('lets a plugin that repeats %s hold up no window', async (call) => {
  const session = await lab.page.evaluateHandle(
    (source) => globalThis.lab.HostSession.play(source),
    `const say = (said) => parent.postMessage({ said }, '*');
     export default { apiVersion: 1, animation: { id: 'a', mount(root) {
       root.innerHTML = '<form><label><input></label></form>';
       const [form, label, field] = root.querySelectorAll('*');
       addEventListener('message', ({ data }) => {
         if (data.type != 'repeat') return;
         for (let count = 0; count < 100_000; count++) ${call};
         say('done');
       });
       return { dispose() {} };
     } } };`,
  );
  await session.evaluate((session) => session.until('ready'));
  const before = await mainProcessSeconds();
  await session.evaluate((session) => {
    session.send('repeat', {});
    return session.until('done');
  });
  // It spends more than 20 µs on each call that reaches it.
  expect((await mainProcessSeconds()) - before).toBeLessThan(1);
  await session.evaluate((session) => session.close());
});

it('lets a plugin that loops forever hold up nobody else, and ends it with its frame', async () => {
  const play = (body: string) =>
    lab.page.evaluateHandle(
      (source) => globalThis.lab.HostSession.play(source),
      `const say = (said) => parent.postMessage({ said }, '*');
       export default { apiVersion: 1, animation: { id: 'a', mount() { ${body} return { dispose() {} }; } } };`,
    );
  const playTicking = () => play("setInterval(() => say('tick'), 10);");
  const neighbour = await playTicking();
  const culprit = await play("say('loops'); setTimeout(() => { for (;;); });");
  await culprit.evaluate((session) => session.until('loops'));
  const newcomer = await playTicking();
  for (const clock of [neighbour, newcomer]) {
    await clock.evaluate((session) => {
      session.log.length = 0;
      return session.until('tick', 20);
    });
  }

  const before = await rendererIds();
  await culprit.evaluate((session) => session.close());
  await expect
    .poll(async () => {
      const left = await rendererIds();
      return before.filter((id) => !left.includes(id)).length;
    })
    .toBe(1);
  for (const clock of [neighbour, newcomer]) await clock.evaluate((session) => session.close());
});
