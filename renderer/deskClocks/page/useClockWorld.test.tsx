// @vitest-environment happy-dom
import { act } from 'react';
import { toast } from 'sonner';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { ImageWindowRecord } from '../../../shared/channels';
import { API } from '../../app/api/API';
import { cleanUp, render, renderHook } from '../../app/motion/testing/render';
import { wait } from '../../app/motion/wait';
import { bundleArchive } from '../../codeClock/testing/bundleArchive';
import { type ClockBridge, connectClock } from '../testing/clockBridge';
import { readClockProduct } from '../worlds/clockProduct';
import { keepWorld } from '../worlds/keptWorld';
import { ClockLoadFallback } from './ClockLoadFallback';
import { useClockWorld } from './useClockWorld';

const RECORD = { id: 7, title: 'Owl', coverImageUrl: null } as ImageWindowRecord;
const FRAME = { version: 1, box: [0, 0.1, 1, 0.8], edge: null };
const DETAIL = { id: 7, title: 'Owl', isTransparent: true, media: { frame: FRAME }, bundle: { path: '/7.zip' } };

type Detail = Awaited<ReturnType<typeof API.getEmojiPackDetail>>;
const answer = (code: number, data: unknown = null) => ({ code, message: '', data }) as Detail;

let bridge: ClockBridge;
/**
 * The spy below calls whatever this holds at that moment, so a test can change the server's reply
 * between two attempts.
 */
let askServer: () => Promise<Detail>;
let isBundleHere: boolean;
// Clears the marks that `restart` and `revive` leave in the address and the session storage, so
// that each test begins with a new clock.
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
  window.location.hash = '';
  isBundleHere = true;
  // While `isBundleHere` is false the cache has nothing and the download brings zero bytes, so a
  // world that the server does describe still fails to load.
  bridge = connectClock({
    'bundle-cache-read': () => (isBundleHere ? { bundleBytes: bundleArchive() } : null),
    'bundle-download': () => ({ bundleBytes: new Uint8Array() }),
  });
  vi.spyOn(console, 'warn').mockReturnValue();
  askServer = async () => answer(200, DETAIL);
  vi.spyOn(API, 'getEmojiPackDetail').mockImplementation(() => askServer());
});
afterEach(cleanUp);

const open = () => renderHook(useClockWorld, RECORD, false, () => {});
const restart = () => {
  window.location.hash = '#/image-viewer?restored={}';
};
/**
 * Polls in real time, inside `act` so that updates are applied. It has no limit of its own: a
 * state that never comes ends in the test's timeout.
 */
const until = async (isSo: () => boolean) => {
  while (!isSo()) await act(() => wait(20));
};
const goOnline = () => act(async () => void window.dispatchEvent(new Event('online')));

/** What the clock's last page has left in its window. */
const revive = () => sessionStorage.setItem('desk-clock-preferences', '{}');

// In each row the second start gets no usable bundle path from the server and must fall back on
// what the first has kept. The reply that never comes is given up after the 1500 ms of
// `PATIENCE_MS`, so that row really waits that long.
it.each([
  ['the program starts and the server’s answer fails', restart, async () => answer(503)],
  [
    'the program starts and the server’s answer leaves out its clock',
    restart,
    async () => answer(200, { ...DETAIL, bundle: undefined }),
  ],
  ['the program starts and the server’s answer never comes', restart, () => new Promise<Detail>(() => {})],
  ['its page has died and the server’s answer fails', revive, async () => answer(503)],
])('a clock comes back as it was when %s', async (_when, begin, reply) => {
  // The first run loads normally and stores its world once product and clock are both there.
  // Without it there would be nothing to come back to.
  const before = open();
  await until(() => before.result.current.status === 'ready');
  const { world } = before.result.current;
  before.unmount();

  // This must come before `open`, since the hook asks only once, on its first render, whether the
  // clock is coming back.
  begin();
  askServer = reply;
  const { result } = open();
  await until(() => result.current.status === 'ready');
  expect(result.current.world).toEqual(world);
});

it('a world of which the page that places it has just heard needs no request of its own', async () => {
  const product = readClockProduct(DETAIL);
  // A null product would be kept nowhere, and the request that follows would fail the first
  // expectation below.
  if (product) keepWorld(product);
  const { result } = open();
  await until(() => result.current.status === 'ready');
  expect(API.getEmojiPackDetail).not.toHaveBeenCalled();
  expect(result.current.world).toEqual(product?.world);
});

// Only a clock that comes back closes its window on a 404; for one that the user has just opened
// the same answer brings an error notice.
it('a clock whose world is gone goes, too', async () => {
  restart();
  askServer = async () => answer(404);
  open();
  await until(() => bridge.heard().some(([channel]) => channel === 'emoji-pack-close-window'));
});

// Four attempts: the first two fail at the server, the third gets its answer but no bundle, the
// fourth finds both. Only the first has the asker 'user'; the others are retries, which fail
// without a notice.
it('a new clock that could not load tries again by itself, and complains once', async () => {
  const complain = vi.spyOn(toast, 'error');
  isBundleHere = false;
  askServer = async () => answer(503);
  const { result } = open();
  // Both the number and the status count: 'failed' alone would also be true of the attempt before,
  // and the test would run ahead of the hook.
  const failsAt = (load: number) => until(() => result.current.load === load && result.current.status === 'failed');
  await failsAt(1);
  await goOnline();
  await failsAt(2);
  askServer = async () => answer(200, DETAIL);
  await goOnline();
  await failsAt(3);
  isBundleHere = true;
  await goOnline();
  await until(() => result.current.status === 'ready');
  expect(complain).toHaveBeenCalledOnce();
});

it('without a clock, the window takes clicks on its buttons alone', () => {
  // The test's DOM does no layout, so sizes are made up: the parent of a button measures 88 by 40,
  // everything else 300 by 300. A report of the whole fallback would thus show up as a 300 by 300
  // rect. It has to be a plain function, as an arrow function wouldn't get the measured element as
  // `this`.
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function (this: Element) {
    return this.querySelector(':scope > button') ? new DOMRect(100, 130, 88, 40) : new DOMRect(0, 0, 300, 300);
  });
  const fallback = { coverUrl: null, title: 'Owl', label: 'Reload', retrying: false, onRefresh: () => {} };
  const { unmount } = render(<ClockLoadFallback {...fallback} />);
  unmount();
  const rects = bridge.heard().filter(([channel]) => channel === 'emoji-pack-update-interactive-rects');
  // The null comes from unmounting: the rects are withdrawn, so they don't outlive the fallback.
  expect(rects).toEqual([
    ['emoji-pack-update-interactive-rects', [{ x: 100, y: 130, width: 88, height: 40 }]],
    ['emoji-pack-update-interactive-rects', null],
  ]);
});
