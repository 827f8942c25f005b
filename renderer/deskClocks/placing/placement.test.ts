// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { CreateImageWindowRequest, DeskSourceCommand } from '../../../shared/channels';
import { setReducedMotion } from '../../app/motion/testing/render';
import { leavePlacement, localPlacementBusy } from './localPlacement';
import { offerSource } from './offerSource';
import { requestPlacement } from './requestPlacement';

const CARD = { x: 60, y: 100, width: 400, height: 400 };

let requests: CreateImageWindowRequest[];
let reports: unknown[][];
let command: (session: string, command: DeskSourceCommand) => void;
let stopOffer: () => void;
let sendMessage: (channel: string, ...args: never[]) => void;

const find = (selector: string) => document.querySelector<HTMLElement>(selector);
const rect = ({ x, y, width, height }: typeof CARD) => new DOMRect(x, y, width, height);

beforeEach(() => {
  vi.useFakeTimers();
  setReducedMotion(false);
  requests = [];
  reports = [];
  // Window requests are kept whole. Other messages lose their first argument, so each entry in
  // `reports` begins with its kind, which `kinds()` and the search for 'failed' rely on.
  sendMessage = (channel, ...args) => {
    if (channel === 'create-image-window') requests.push(args[0] as never);
    else reports.push(args.slice(1));
  };
  vi.stubGlobal('desktopBridge', {
    platform: 'darwin',
    ipc: {
      // Looks `sendMessage` up at each call, so a test can replace the variable later and make
      // sending fail.
      sendMessage: (channel: string, ...args: never[]) => sendMessage(channel, ...args),
      // Keeps the latest listener whatever its channel is; `tell()` speaks through it.
      // Unsubscribing does nothing, so commands can still arrive after a flight has ended.
      on(_channel: string, listener: typeof command) {
        command = listener;
        return () => {};
      },
    },
  });
  document.body.innerHTML = `
    <div class="desk-placement-base">
      <div class="bq-shell">
        <div class="bq-route-layer">
          <div data-desk-source="7" data-desk-poster="poster.webp"><img></div>
          <button data-desk-place-button></button>
        </div>
      </div>
    </div>`;
  // hasFrame() accepts an image only when it is complete and its natural width is above 0. These
  // are plain definitions, which restoreAllMocks() doesn't undo.
  Object.defineProperties(HTMLImageElement.prototype, {
    complete: { configurable: true, value: true },
    naturalWidth: { configurable: true, value: 480 },
    naturalHeight: { configurable: true, value: 480 },
  });
  const drawing = { clearRect() {}, drawImage() {} };
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(drawing as never);
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(() => rect(CARD));
  // Looks at the element's own inline opacity alone, neither at its ancestors nor at the options
  // passed in.
  Element.prototype.checkVisibility = function () {
    return (this as HTMLElement).style.opacity !== '0';
  };
  // `finished` resolves through a fake timer, so motions end exactly when `pass()` reaches their
  // duration. finish() and cancel() don't resolve it early.
  Element.prototype.animate = (_frames, options) => {
    const { duration = 0 } = options as { readonly duration?: number };
    const finished = new Promise((resolve) => setTimeout(resolve, duration));
    return { finished, finish() {}, cancel() {} } as unknown as Animation;
  };
  // Has to follow the stubbed bridge: offerSource() reads the platform at once and would register
  // nothing without a supported one.
  stopOffer = offerSource(7);
});
afterEach(() => {
  // Comes first so that a flight still under way is ended while the timers are fake.
  stopOffer();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const place = (more: Partial<CreateImageWindowRequest> = {}) =>
  requestPlacement({ id: 7, title: 'Owl', coverImageUrl: null, ...more });
/**
 * The async variant also lets promises settle between timers, which the awaited motions need.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const tell = (...commands: readonly DeskSourceCommand[]) => {
  // Commands carry the session of the first request, even when a second one has been made.
  for (const each of commands) command(requests[0]?.deskSource?.session ?? '', each);
};
const kinds = () => reports.map(([kind]) => kind);

/** Nothing shows that there ever was a flight. */
const isWhole = () => {
  // The swallowing listener of the shell calls preventDefault(), so a prevented press shows that
  // it is still attached. Without `cancelable` the press could never count as prevented.
  const press = new KeyboardEvent('keydown', { cancelable: true });
  window.dispatchEvent(press);
  return (
    !find('.desk-placement-clock, .desk-placement-active, .bq-shell[inert]') &&
    find('[data-desk-source]')?.style.opacity !== '0' &&
    !press.defaultPrevented &&
    !localPlacementBusy()
  );
};

/** Two frames until the copy is drawn, and it has been lifted. */
const LIFTED_MS = 32;

it('lifts the card’s picture, and lets go of it when the flight has it', async () => {
  place();
  expect(requests[0]?.deskSource).toMatchObject({ worldId: 7, clip: null, poster: 'poster.webp', fit: 'none' });
  await pass(LIFTED_MS);
  expect([kinds(), isWhole()]).toEqual([['local'], false]);
  // The 'handoff' sent along with 'sample' comes too early and has no effect: 'sample' is reported
  // at 480 ms, and 'released' follows 80 ms after the second 'handoff', not after this one.
  tell('sample', 'handoff');
  await pass(479);
  expect(kinds()).toEqual(['local']);
  await pass(1);
  expect(reports.at(-1)).toMatchObject(['sample', { bounds: CARD, currentTime: null }]);
  await pass(80);
  tell('handoff');
  await pass(79);
  expect(kinds()).toEqual(['local', 'sample', 'frame-stats']);
  await pass(1);
  expect(kinds()).toEqual(['local', 'sample', 'frame-stats', 'released']);
  await pass(700);
  tell('return', 'button', 'finish');
  expect([isWhole(), document.querySelectorAll('button').length]).toEqual([true, 2]);
  // With the first flight over, nothing is busy any more, so the second request carries a picture
  // again.
  place();
  expect(requests[1]?.deskSource).toBeDefined();
});

// Each row has a name, the code expected in the 'failed' report and the step that ends the flight.
// An undefined code means that no such report may have been recorded.
it.each<[string, unknown, () => unknown]>([
  ['there is no flight', undefined, () => tell('fallback')],
  ['its page is left', 'source_left', () => stopOffer()],
  [
    'the picture has moved',
    'relay_position_changed',
    async () => {
      // The position is compared after the sample has been reported at 480 ms; a shift from y 100
      // to 102 is enough to break off the handoff.
      tell('sample');
      await pass(480);
      vi.mocked(Element.prototype.getBoundingClientRect).mockImplementation(() => rect({ ...CARD, y: 102 }));
      tell('handoff');
    },
  ],
  ['nobody takes it in time', 'relay_timeout', () => pass(2060)],
  [
    'the flight never ends',
    'source_watchdog',
    async () => {
      tell('sample');
      await pass(480);
      tell('handoff');
      await pass(5400);
    },
  ],
  [
    'the main process is gone',
    undefined,
    () => {
      // The throwing replacement records nothing, hence no code in this row, yet the page has to
      // be put right all the same.
      sendMessage = () => {
        throw new Error('gone');
      };
      leavePlacement(7, 'source_left');
    },
  ],
])('puts the picture back when %s', async (_when, code, end) => {
  place();
  await pass(LIFTED_MS);
  await end();
  // For a row without a code this compares with undefined, so a recorded 'failed' report with a
  // reason would fail the test.
  expect(reports.find(([kind]) => kind === 'failed')?.[1]).toEqual(code && expect.objectContaining({ code }));
  await pass(240);
  expect(isWhole()).toBe(true);
});

const frame = () => find('[data-desk-source]') as HTMLElement;

// The code expected, and what brings it about. For 'source_offscreen' the card's top is at -400
// and its height is 400, so its bottom is exactly 0, which doesn't count as on screen.
// 'frame_unavailable' loses the image but keeps the poster; 'media_missing' loses both. For
// 'source_error' beginPlacement() throws without the shell's class.
it.each<[string, () => unknown]>([
  ['fullscreen', () => place({ fullscreen: true })],
  ['unsupported_platform', () => Object.assign(desktopBridge ?? {}, { platform: 'win32' })],
  ['placement_busy', () => place()],
  ['reduced_motion', () => setReducedMotion(true)],
  ['source_unregistered', () => stopOffer()],
  [
    'source_covered',
    () => {
      // The registration has to go first, since a registered world has no blocker whatever the
      // notes say. Of the two notes 'source_covered' wins, although 'route_inactive' was added
      // earlier.
      stopOffer();
      const stops = [offerSource(7, 'route_inactive'), offerSource(7, 'source_covered')];
      // Lets afterEach remove both notes; they live in the module and would otherwise reach the
      // next test.
      stopOffer = () => {
        for (const stop of stops) stop();
      };
    },
  ],
  ['source_missing', () => frame().remove()],
  ['source_invisible', () => Object.assign(frame().style, { opacity: '0' })],
  [
    'source_offscreen',
    () => vi.mocked(Element.prototype.getBoundingClientRect).mockReturnValue(rect({ ...CARD, y: -400 })),
  ],
  ['frame_unavailable', () => frame().firstElementChild?.remove()],
  ['media_missing', () => Object.assign(frame(), { innerHTML: '' }).removeAttribute('data-desk-poster')],
  ['source_error', () => find('.bq-shell')?.removeAttribute('class')],
])('tells why nothing can fly: %s', (code, arrange) => {
  arrange();
  // The 'fullscreen' row has already sent its request. The 'placement_busy' row has sent one that
  // flies, and needs a second to be turned down.
  if (requests.length === 0 || code === 'placement_busy') place();
  expect(requests.at(-1)).toMatchObject({ deskPlaceSkip: { code } });
  expect(requests.at(-1)?.deskSource).toBeUndefined();
  expect(localPlacementBusy()).toBe(code === 'placement_busy');
  leavePlacement(7, 'source_left');
});

it('lifts nothing when the request can not be sent', async () => {
  // The picture is lifted before the message is sent, so requestPlacement() has to put it back
  // before it throws the error on.
  sendMessage = () => {
    throw new Error('gone');
  };
  expect(place).toThrow('gone');
  await pass(LIFTED_MS);
  expect(isWhole()).toBe(true);
});
