// @vitest-environment happy-dom
import i18next from 'i18next';
import { act, useContext } from 'react';
import { toast } from 'sonner';
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import type { ImageWindowRecord } from '../../../shared/channels';
import { toWorldCard } from '../../app/api/worldCard';
import { cleanUp, pass, render, setReducedMotion } from '../../app/motion/testing/render';
import { CodeReadyContext } from '../../codeClock/CodeReadyContext';
import { DeskIntroContext } from '../../codeClock/DeskIntroContext';
import type { DeskClockViewProps } from '../view/DeskClockView';
import { replaceWorld } from '../worlds/replaceWorld';
import { beginWorldSwap } from '../worlds/worldSwap';
import { ClockWorldLayers } from './ClockWorldLayers';
import type { Placement } from './useClockEntrance';

/**
 * The mock factories below are lifted above the imports, so what they share with the tests has to
 * be created by vi.hoisted.
 */
const { answers, clocks, putShelfClock } = vi.hoisted(() => ({
  /** What the server says of a world, where that isn't the usual. */
  answers: new Map<number, object>(),
  /** The clocks that have been started, each with what tells its window that it has drawn. */
  clocks: new Map<number, { readonly draw: () => void; readonly intro: string | undefined }>(),
  putShelfClock: vi.fn(async () => {}),
}));

/**
 * World 2 has clock 502 and the bundle '2.zip'; the expectations below name worlds by these clock
 * ids.
 */
const detailOf = (id: number) => ({
  id,
  title: `World ${id}`,
  clockId: 500 + id,
  media: { posterUrl: 'poster' },
  bundle: { path: `${id}.zip` },
});

// An answer may also be a promise: the async function waits for it, which lets a test hold a
// request open.
vi.mock('../../app/api/API', () => ({
  API: { getEmojiPackDetail: async ({ id }: { id: number }) => answers.get(id) ?? { code: 200, data: detailOf(id) } },
}));
vi.mock('../../app/api/endpoints', () => ({ putShelfClock }));
vi.mock('../../codeClock/loadBundleEmojiGroup', () => ({
  // The path decides the outcome: 'broken.zip' throws, 'hollow.zip' has no clock in it, and other
  // paths give one code clock.
  loadBundleEmojiGroup: async (id: number, path: string) => {
    if (path === 'broken.zip') throw new Error('bundle下载链接不存在');
    return { group: path === 'hollow.zip' ? [] : [{ id: 500 + id, clockType: 'code' }], urls: [] };
  },
  revokeUrls: () => {},
}));
vi.mock('./useDisplayCover', () => ({ useDisplayCover: (address: string | null) => address }));
vi.mock('../view/StaticWorldDisplay', () => ({ StaticWorldDisplay: () => <i className="still" /> }));
vi.mock('../view/DeskClockView', () => ({
  // Registers itself on each render under the world's id, so that draw reaches the newest
  // callback. Its class and text together read 'active 502', 'leaving 501' or 'active unseen503',
  // which is what shown returns.
  DeskClockView({ emoji, active, clockVisible = true }: DeskClockViewProps) {
    const setCodeReady = useContext(CodeReadyContext);
    const { clock } = useContext(DeskIntroContext);
    if (emoji) clocks.set(emoji.id - 500, { draw: () => setCodeReady?.(true), intro: clock?.reason });
    return <output className={`${active ? 'active' : 'leaving'} ${clockVisible ? '' : 'unseen'}`}>{emoji?.id}</output>;
  },
}));

const sent: unknown[][] = [];
const listeners = new Map<string, (...args: unknown[]) => void>();
/**
 * Does nothing for a channel that has no listener yet, so the page must be rendered first.
 */
const emit = (channel: string, ...args: unknown[]) => act(async () => listeners.get(channel)?.(...args));

/** Drawn, and looked over for pictures. */
async function draw(worldId: number): Promise<void> {
  act(() => clocks.get(worldId)?.draw());
  // Runs the timers of the next 120 ms; the empty act after it lets pending promises settle.
  pass(120);
  await act(async () => {});
}

const recordOf = (id: number): ImageWindowRecord => ({ id, title: 'World', coverImageUrl: 'poster' });
const swapTo = (id: number) => act(async () => replaceWorld(toWorldCard(detailOf(id))));
/**
 * The data is wrapped in an array so that a message without data still counts, as one undefined
 * entry.
 */
const sentOn = (wanted: string) => sent.flatMap(([channel, data]) => (channel === wanted ? [data] : []));
const shown = () =>
  [...document.querySelectorAll('output')].map(({ className, textContent }) => className + textContent);
const button = (name: string) => document.querySelector<HTMLButtonElement>(`button[title="${name}"]`);

interface Page {
  readonly placement?: Placement;
  readonly isFullscreen?: boolean;
}

/**
 * With an origin the clock starts out waiting for its place, and the record names where it came
 * from. Without one it is settled from the start.
 */
async function openWindow(origin?: 'desk-place') {
  const page = ({ placement = 'settled', isFullscreen = false }: Page = {}) => (
    <ClockWorldLayers placement={placement} isFullscreen={isFullscreen} onWorldChange={() => {}} />
  );
  const { rerender } = render(page(origin && { placement: 'waiting' }));
  await emit('emoji-pack-data', recordOf(1), origin);
  // Whatever a change leaves out goes back to its default, not to its last value.
  return { change: (next: Page) => rerender(page(next)) };
}

// Without resources i18next returns the keys themselves, so the tests find buttons by their
// Chinese labels.
beforeAll(() => i18next.init({ lng: 'en', resources: {}, keySeparator: false, nsSeparator: false }));
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
  vi.useFakeTimers();
  setReducedMotion(false);
  vi.spyOn(toast, 'error').mockReturnValue('');
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(console, 'debug').mockReturnValue();
  const ipc = {
    on: (channel: string, listener: () => void) => {
      listeners.set(channel, listener);
      return () => listeners.delete(channel);
    },
    sendMessage(channel: string, data: unknown) {
      sent.push([channel, data]);
      // The new record arrives only after sendMessage has returned, but still within the act of
      // swapTo.
      if (channel === 'emoji-pack-replace-product') queueMicrotask(() => listeners.get('emoji-pack-data')?.(data));
    },
  };
  vi.stubGlobal('desktopBridge', { ipc });
});
afterEach(() => {
  cleanUp();
  for (const record of [answers, clocks, listeners]) record.clear();
  sent.length = 0;
  putShelfClock.mockClear();
});

describe('a swap', () => {
  it('keeps a world once it has appeared, and brings the last one back when it can’t', async () => {
    await openWindow();
    await draw(1);
    await swapTo(2);
    // World 2 is loaded here but hasn't drawn yet, so it is neither put on the shelf nor
    // committed.
    expect([putShelfClock.mock.calls, sentOn('emoji-pack-commit-product')]).toEqual([[], []]);
    await draw(2);
    expect([putShelfClock.mock.calls, sentOn('emoji-pack-commit-product')]).toEqual([[[502]], [2]]);

    // At once it is still there; later it starts again, without the server that has just failed.
    const refusal = { code: 500, message: 'x', data: null };
    answers.set(2, refusal);
    pass(60_000);
    answers.set(3, refusal);
    // This refusal comes at once, while world 2 is still in the page: it stays, and no message
    // asks for it again.
    await swapTo(3);
    expect(shown()).toEqual(['active 502']);
    let refuse = (_answer: object) => {};
    // Keeps the request for world 3 open until the test calls refuse.
    answers.set(
      3,
      new Promise((resolve) => {
        refuse = resolve;
      }),
    );
    await swapTo(3);
    // After 560 ms the old world has left, as the next test shows, so the refusal that follows has
    // to start world 2 again.
    pass(560);
    await act(async () => refuse(refusal));
    await draw(2);
    expect(shown()).toEqual(['active 502']);

    // The swap to 2, the two tries with 3, and the return to 2 that the late refusal brings about.
    expect(sentOn('emoji-pack-replace-product').map((world) => (world as ImageWindowRecord).id)).toEqual([2, 3, 3, 2]);
    // The return to world 2 doesn't put it on the shelf a second time.
    expect(putShelfClock).toHaveBeenCalledOnce();
    expect(beginWorldSwap('breathe')).toBe(true);
  });

  it('shows two worlds at most, and the old one no longer than it moves', async () => {
    await openWindow();
    await draw(1);
    await swapTo(2);
    // World 2 hasn't drawn when world 3 comes, so it is dropped and world 1 remains the one that
    // leaves.
    await swapTo(3);
    expect(shown()).toEqual(['leaving 501', 'active unseen503']);
    // The limit is 560 ms: at 559 both worlds are there, one millisecond later only the new one,
    // though it still hasn't drawn.
    pass(559);
    expect(shown().length).toBe(2);
    pass(1);
    expect(shown()).toEqual(['active unseen503']);
  });

  it('moves nothing where the system asks for that', async () => {
    setReducedMotion(true);
    await openWindow();
    await draw(1);
    await swapTo(2);
    expect(shown()).toEqual(['active unseen502']);
  });
});

describe('the first world', () => {
  const cover = () => document.querySelector('.bq-clock-cover img');
  // The toolbar goes by the style, too.
  const isClockShown = () => document.querySelector<HTMLElement>('.bq-clock-content')?.style.opacity !== '0';
  // The event bubbles, so handlers on elements around the picture get it as well.
  const tell = (event: string) => act(() => void cover()?.dispatchEvent(new Event(event, { bubbles: true })));

  it('lets its cover be as faint as the clock was, and let clicks through like it', async () => {
    // Has to be stored before the window opens, because the cover takes its opacity from it: 40
    // becomes 0.4.
    sessionStorage.setItem('desk-clock-preferences', '{"opacity":40,"clickThrough":true}');
    await openWindow();
    expect(cover()?.closest<HTMLElement>('.bq-clock-cover')?.style.opacity).toBe('0.4');
    expect(sentOn('emoji-pack-update-interactive-rects')).toEqual([]);
  });

  it('gives way to its clock at the end of a breath', async () => {
    await openWindow();
    // The picture's arrival is what makes the window presentable here; the clock hasn't drawn yet.
    tell('load');
    expect(sentOn('emoji-pack-presentable')).toEqual([undefined]);
    tell('animationiteration');
    // Drawn in the middle of a breath: the iteration before doesn't count, and the clock stays
    // hidden until the next one ends.
    await draw(1);
    expect(isClockShown()).toBe(false);
    tell('animationiteration');
    expect(isClockShown()).toBe(true);
    pass(800);
    expect(cover()).toBeNull();
  });

  it('doesn’t let its clock wait for a picture, nor covers it with one that is late', async () => {
    await openWindow();
    // Here the clock is ready before the picture has loaded, so it shows without waiting for a
    // breath.
    await draw(1);
    expect(isClockShown()).toBe(true);
    tell('load');
    expect(isClockShown()).toBe(true);
  });

  it('plays its opening only after a flight, in a window that stays on the desktop', async () => {
    const { change } = await openWindow('desk-place');
    expect(clocks.get(1)?.intro).toBe('desk-place');
    // A visit to full screen during the wait spoils the opening for good: back on the desktop the
    // reason is still 'not-desk'.
    change({ placement: 'waiting', isFullscreen: true });
    change({ placement: 'settled' });
    expect(clocks.get(1)?.intro).toBe('not-desk');
    await draw(1);
    // The same origin no longer brings the opening once the window has settled; the reason is then
    // 'desk-restore'.
    await emit('emoji-pack-data', recordOf(2), 'desk-place');
    expect(clocks.get(2)?.intro).toBe('desk-restore');
  });
});

describe('a world that can’t be loaded', () => {
  const failing = { code: 500, message: 'Failed to fetch', data: null };
  const withBundle = (path?: string) => ({ code: 200, message: '', data: { ...detailOf(1), bundle: { path } } });

  // Each row ends with the arguments of the expected toast; undefined means that none may appear,
  // though the buttons still do.
  it.each([
    ['a failed request', failing, ['加载时钟失败', { description: '网络请求失败，请稍后重试' }]],
    ['an answer that is no world', { code: 200, data: [] }, ['加载时钟失败', { description: '加载动画资源失败' }]],
    ['a broken bundle', withBundle('broken.zip'), undefined],
  ])('can be tried again and closed after %s', async (_name, answer, notice) => {
    answers.set(1, answer);
    await openWindow();
    expect(vi.mocked(toast.error).mock.calls).toEqual(notice ? [notice] : []);
    // The fake bridge only records the message, so the page stays and the same test can go on to
    // reload.
    act(() => button('从桌面拿下')?.click());
    expect(sentOn('emoji-pack-close-window')).toHaveLength(1);
    // With the map empty, the next request gets the usual good answer.
    answers.clear();
    await act(async () => button('重新加载')?.click());
    await draw(1);
    expect(shown()).toEqual(['active 501']);
  });

  it('says once that the server wants it to wait', async () => {
    answers.set(1, { code: 429, message: '', data: null });
    await openWindow();
    // Advances asynchronously, so that requests started by the timers also settle. The repeated
    // refusals must not add a second toast.
    for (const _attempt of [1, 2]) await act(() => vi.advanceTimersByTimeAsync(2000));
    expect(vi.mocked(toast.error).mock.calls).toEqual([['操作太频繁，请稍后再试', { id: 'rate-limited' }]]);
    expect(button('重新加载')).not.toBeNull();
  });

  // One world has no bundle path, the other a bundle without a clock. Both count as missing, not
  // as failed.
  it.each([withBundle(), withBundle('hollow.zip')])('closes its window when it has no clock', async (answer) => {
    answers.set(1, answer);
    await openWindow();
    expect(sentOn('emoji-pack-presentable')).toHaveLength(1);
    // The notice stays up for a while: nothing is sent after 1700 ms, and the close message is
    // there at 1800.
    pass(1700);
    expect(sentOn('emoji-pack-close-window')).toEqual([]);
    pass(100);
    expect(sentOn('emoji-pack-close-window')).toHaveLength(1);
  });
});
