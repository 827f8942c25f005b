/*
 * Drives a clock host in a browser page and compares the log of what it and its plugin say.
 * Plugins are source text that reports its calls by messages. A step is either a message, sent at
 * once, or a log entry to wait for, so waits are what puts the plugin's work and the next message
 * in order. One lab serves all tests, while each run has its own session.
 */
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { type ClockLabRun, openClockLab } from '../testing/clockLab';
import { recorderPlugin } from '../testing/recorderPlugin';

/** A message to the host, or the log entry to wait for before the next one. */
type Step = string | { readonly type: string; readonly [field: string]: unknown };

let lab: ClockLabRun;
beforeAll(async () => {
  lab = await openClockLab();
});
afterAll(() => lab?.close());

/** Plays the steps against a fresh host of 300 x 150 px and returns what it and its plugin said. */
async function play(...steps: readonly Step[]): Promise<string[]> {
  // The callback runs inside the page and cannot see variables of this module, so the steps go in
  // as an argument and the log comes back as a result.
  const log = await lab.page.evaluate(async (steps) => {
    const session = new globalThis.lab.HostSession();
    const seen: Record<string, number> = {};
    await session.until('host-ready');
    for (const step of steps) {
      if (typeof step !== 'string') session.send(step.type, step);
      else {
        // Counts how often an entry was awaited, so that a second 'ready' among the steps waits
        // for the second one in the log and is not met by the first.
        seen[step] = (seen[step] ?? 0) + 1;
        await session.until(step, seen[step]);
      }
    }
    session.close();
    return session.log;
  }, steps);
  // Leaves out the 'host-ready' that opens the log.
  return log.slice(1);
}

const start = (source: string, fields: object = {}) => ({ type: 'start', source, ...fields });
const shown = ['resize 300 150', 'paused false'];

describe('start', () => {
  it('reports the manifest, mounts with the merged values, then reports ready', async () => {
    const source = recorderPlugin("defaultParams: { mode: 'live', size: 1 }");
    expect(await play(start(source, { params: { size: 2 }, timeZone: 'UTC' }), 'ready')).toEqual([
      'manifest recorder',
      'mount {"mode":"live","size":2,"timeZone":"UTC"}',
      ...shown,
      'ready',
    ]);
  });

  it('drops a plugin that a newer start overtook while it loaded', async () => {
    // The module's top-level await holds up its loading until a message with `loaded` arrives. The
    // test sends that only after the second plugin is ready, and then starts a third to give the
    // slow one time to show up. A mount of it would add entries to the log.
    const slow = `parent.postMessage({ said: 'loads' }, '*');
      await new Promise((loaded) => addEventListener('message', ({ data }) => data.loaded && loaded()));
      ${recorderPlugin("name: 'slow'")}`;
    const log = await play(
      start(slow),
      'loads',
      start(recorderPlugin()),
      'ready',
      { type: 'none', loaded: true },
      start(recorderPlugin()),
      'ready',
    );
    expect(log).toEqual([
      'loads',
      'manifest recorder',
      'mount {}',
      ...shown,
      'ready',
      'dispose',
      'manifest recorder',
      'mount {}',
      ...shown,
      'ready',
    ]);
  });

  // Each row waits for its exact message and then starts a sound plugin, which must still become
  // ready. A message of a million characters arrives cut to 500, and a thrown null, which has no
  // message, gets the general text.
  it.each([
    ['a module that throws', 'throw new Error("no face")', 'no face'],
    ['something else', 'export default { apiVersion: 1 }', '请选择 animation-template 导出的 API v1 插件'],
    ['a mount without dispose', recorderPlugin('mount: () => ({})'), '代码时钟缺少 dispose 接口'],
    ['a long story', `throw new Error('x'.repeat(1e6))`, 'x'.repeat(500)],
    ['a mount that throws nothing readable', recorderPlugin('mount() { throw null; }'), '代码时钟运行失败'],
  ])('reports %s and takes the next start', async (_, source, message) => {
    const log = await play(start(source), `error ${message}`, start(recorderPlugin()), 'ready');
    expect(log.filter((line) => line.startsWith('error') || line === 'ready')).toEqual([`error ${message}`, 'ready']);
  });

  it('starts the next plugin although the last one fails to clean up', async () => {
    // The error comes from `dispose`, which runs only when the second start replaces this plugin;
    // the wait for a second 'ready' shows that the start went on.
    const source = recorderPlugin("mount: () => ({ dispose() { throw new Error('stuck'); } })");
    expect(await play(start(source), 'ready', start(recorderPlugin()), 'ready')).toContain('error stuck');
  });
});

describe('opening animation', () => {
  const intro = recorderPlugin('intro: { version: 2 }, fill: { version: 1 }');

  it('waits for begin, with the values and the fill mode of that moment', async () => {
    // A deferred start reports the manifest but does not mount. The parameters and the fill mode
    // sent meanwhile show up in the one mount that `begin` causes, and the second `begin` adds no
    // other.
    const log = await play(
      start(intro, { deferIntro: true }),
      'manifest recorder',
      { type: 'update-params', params: { endIntro: true } },
      { type: 'set-fill', fill: true },
      { type: 'begin', intro: true },
      { type: 'begin', intro: true },
      'introEnd mountedMs',
      'ready',
    );
    expect(log).toEqual([
      'manifest recorder',
      'mount {"endIntro":true} fill+intro+onIntroEnd',
      ...shown,
      'introEnd mountedMs',
      'ready',
    ]);
  });

  it('does not keep a plugin without one waiting', async () => {
    // Becomes ready without any `begin`: a plugin that declares no intro has nothing to wait for.
    expect(await play(start(recorderPlugin(), { deferIntro: true }), 'ready')).toContain('mount {}');
  });

  it('says nothing about a mount that fill mode replaced', async () => {
    // The first mount leaves its `onIntroEnd` in a global, and the mounts for fill mode, which get
    // none, call it. It then belongs to a mount that is gone, so the host must not report an end.
    const late = recorderPlugin(`intro: { version: 2 }, fill: { version: 1 },
      mount(root, values, options) {
        if (options?.onIntroEnd) globalThis.endIntro = options.onIntroEnd;
        else if (globalThis.endIntro) globalThis.endIntro();
        say('mounted');
        return { dispose: () => say('dispose') };
      }`);
    const log = await play(
      start(late, { intro: true }),
      'ready',
      { type: 'set-fill', fill: true },
      'mounted',
      'mounted',
      { type: 'pause', paused: true },
      { type: 'set-fill', fill: false },
      'dispose',
      'dispose',
    );
    expect(log.filter((line) => line.startsWith('introEnd'))).toEqual([]);
  });
});

it('remounts for fill mode only when it changes and the plugin knows it', async () => {
  const filling = recorderPlugin('fill: { version: 1 }');
  // The closing update gives the test an entry to wait for: once it is logged, the fill messages
  // before it have been handled. They lead to one remount at most, since repeating a mode changes
  // nothing.
  const toggles = [
    { type: 'set-fill', fill: 'yes' },
    { type: 'set-fill', fill: true },
    { type: 'set-fill', fill: true },
    { type: 'update-params', params: { last: 1 } },
    'update {"last":1}',
  ];
  const log = await play(start(filling), 'ready', ...toggles);
  expect(log.filter((line) => /^(mount|dispose)/.test(line))).toEqual(['mount {}', 'dispose', 'mount {} fill']);
  const plain = await play(start(recorderPlugin()), 'ready', ...toggles);
  expect(plain.filter((line) => /^(mount|dispose)/.test(line))).toEqual(['mount {}']);
});

it('keeps the zone of the start through updates', async () => {
  // The update asks for UTC, yet the plugin must be told Asia/Tokyo, beside the other new values.
  const log = await play(
    start(recorderPlugin(), { timeZone: 'Asia/Tokyo' }),
    'ready',
    { type: 'update-params', params: { timeZone: 'UTC', a: 1 } },
    'update {"timeZone":"Asia/Tokyo","a":1}',
  );
  expect(log.at(-1)).toBe('update {"timeZone":"Asia/Tokyo","a":1}');
});

it('pauses on request and while the page is hidden', async () => {
  // The `listener` field serves only to run code while the module loads. It overrides
  // `visibilityState` from within the page; `configurable` allows the second override, back to
  // visible.
  const hiding = recorderPlugin(`listener: addEventListener('message', ({ data }) => {
      if (!data.visibility) return;
      Object.defineProperty(document, 'visibilityState', { value: data.visibility, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    })`);
  // Hiding and the request each suffice to pause. When the page shows again the request still
  // holds, so the plugin hears true once more, and false only after both have ended.
  const log = await play(
    start(hiding),
    'paused false',
    { type: 'none', visibility: 'hidden' },
    'paused true',
    { type: 'pause', paused: true },
    'paused true',
    { type: 'none', visibility: 'visible' },
    'paused true',
    { type: 'pause', paused: false },
    'paused false',
  );
  const told = log.filter((line) => line.startsWith('paused'));
  expect(told).toEqual(['paused false', 'paused true', 'paused true', 'paused true', 'paused false']);
});

it('reports uncaught errors and rejections', async () => {
  // The timer is set while the module loads and fires outside any call by the host, so these
  // errors reach it only as uncaught ones. Each must arrive with its own message, not the general
  // text.
  const source = recorderPlugin(
    `late: setTimeout(() => { Promise.reject(new Error('rejected')); throw new Error('thrown'); })`,
  );
  expect(await play(start(source), 'error rejected', 'error thrown')).not.toContain('error 代码时钟运行失败');
});

describe('a plugin that only draws', () => {
  // `frames` lives in the module and goes up before `body` runs, so the first drawing sees 1.
  const drawing = (body: string) => `
    const say = (...words) => parent.postMessage({ said: words.join(' ') }, '*');
    let frames = 0;
    export default { apiVersion: 1, animation: { id: 'drawing', draw(context, width, height, seconds, values) {
      frames += 1; ${body}
    } } };`;

  it('gets a canvas of the layout size, and parameters in place', async () => {
    // The width that is drawn and the canvas's width in the layout must agree. A '-' stands for a
    // value not set yet; after the update the next drawings show 1.
    const source = drawing("say(width, height, context.canvas.clientWidth, values.a ?? '-')");
    const log = await play(
      start(source),
      '300 150 300 -',
      'ready',
      { type: 'update-params', params: { a: 1 } },
      '300 150 300 1',
    );
    expect(log).toContain('manifest drawing');
  });

  it('ends its loop with the first error', async () => {
    // The third drawing books a report some animation frames ahead and then throws. Had the loop
    // gone on, the count would have passed 3 by then, and more errors would have followed.
    const source = drawing(`
      const sayAfter = (left) => requestAnimationFrame(() => (left > 0 ? sayAfter(left - 1) : say('frames', frames)));
      if (frames === 3) { sayAfter(5); throw new Error('no paint'); }`);
    const log = await play(start(source), 'frames 3');
    expect(log.filter((line) => line.startsWith('error'))).toEqual(['error no paint']);
  });

  it('keeps its picture when a paused clock changes size', async () => {
    // Uses the session directly, because `play` has no step for a resize. Setting the size of a
    // canvas clears it, so a paused clock has to draw once more at 200 x 100 or it would stay
    // blank.
    const log = await lab.page.evaluate(async (source) => {
      const session = await globalThis.lab.HostSession.play(source);
      await session.until('ready');
      session.send('pause', { paused: true });
      session.resize(200, 100);
      await session.until('200 100');
      session.close();
      return session.log;
    }, drawing('say(width, height)'));
    expect(log.at(-1)).toBe('200 100');
  });
});
