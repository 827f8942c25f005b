// @vitest-environment happy-dom
import { act, type ReactNode } from 'react';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { cleanUp, FakeIntersectionObserver, pass, type Rendered, render } from '../app/motion/testing/render';
import { CodeClockItem } from './CodeClockItem';
import { CodeClockPreview } from './CodeClockPreview';
import { CodeReadyContext } from './CodeReadyContext';
import type { ClockPlayerOptions } from './codeClockPlayer';
import { type DeskIntro, DeskIntroContext } from './DeskIntroContext';
import type { ClockManifest } from './format';
import { persistSecondHandMovement } from './secondHandMovement';
import { clockItem } from './testing/bundleArchive';

/**
 * Keeps the options that the component passed in, so a test can call onReady, onFailure or
 * onManifest as a real player would, and records what the component asks of it in return.
 */
interface FakePlayer extends ClockPlayerOptions {
  readonly updates: unknown[];
  readonly begun: boolean[];
  isDisposed: boolean;
}

const players: FakePlayer[] = [];
// Vitest lifts this call above the imports. That works with the players array because it is
// touched only when a clock is mounted, long after the array exists.
vi.mock('./codeClockPlayer', () => ({
  mountCodeClockPlayer(_container: HTMLElement, options: ClockPlayerOptions) {
    const player: FakePlayer = { ...options, updates: [], begun: [], isDisposed: false };
    players.push(player);
    const dispose = () => {
      player.isDisposed = true;
    };
    // The handle is the dispose function itself with two methods attached, so the fake has to be
    // callable as well as carry updateParams and begin.
    return Object.assign(dispose, {
      updateParams: (params: unknown) => player.updates.push(params),
      begin: (intro: boolean) => player.begun.push(intro),
    });
  },
}));

const manifest: ClockManifest = {
  id: 'face',
  defaultParams: {},
  controls: {},
  fill: false,
  intro: true,
  introVersion: 1,
  frameRate: null,
};
const config = { fileUrl: 'blob:face', params: { tone: 'warm', timeOnly: true } };
/**
 * The player mounted last, which may be disposed already. A test that expects no new player checks
 * the length of the list too.
 */
const last = () => players.at(-1) as FakePlayer;
let systemZone: string;

/**
 * A tenth of the face in view is enough to start a clock. Rendering alone does not start one.
 */
function comeIntoView({ container }: Rendered): void {
  FakeIntersectionObserver.show(container.querySelector('.bq-clock-preview-face') as Element, 0.1);
}

/** Renders a preview in view. */
function show(node: ReactNode): Rendered {
  const rendered = render(node);
  comeIntoView(rendered);
  return rendered;
}

beforeEach(() => {
  // Emptied in place, since the mocked module holds on to this same array.
  players.length = 0;
  systemZone = 'Europe/Paris';
  vi.stubGlobal('IntersectionObserver', FakeIntersectionObserver);
  vi.spyOn(console, 'debug').mockReturnValue();
  // Reads systemZone at each call, so a test can move the computer to another zone while a clock
  // runs.
  vi.spyOn(Intl.DateTimeFormat.prototype, 'resolvedOptions').mockImplementation(
    () => ({ timeZone: systemZone }) as Intl.ResolvedDateTimeFormatOptions,
  );
});
afterEach(() => {
  cleanUp();
  // A stored second hand movement would otherwise reach the tests that follow, which expect
  // quartz.
  localStorage.clear();
});

it('starts a clock that can be seen, and only then', () => {
  const onReadyChange = vi.fn();
  const rendered = render(<CodeClockPreview config={config} clockType="code" onReadyChange={onReadyChange} />);
  const waits = () => rendered.container.querySelector('[aria-label="加载时钟…"]') !== null;
  expect([players.length, waits()]).toEqual([0, true]);
  comeIntoView(rendered);
  // Seeing the clock a second time must not mount another player.
  comeIntoView(rendered);
  expect(players.length).toBe(1);
  act(() => last().onReady?.());
  // Readiness is reported as false first, so that a parent starts from a known state, and as true
  // once the player is ready.
  expect([waits(), onReadyChange.mock.calls]).toEqual([false, [[false], [true]]]);
  rendered.unmount();
  expect(last().isDisposed).toBe(true);
});

it('shows a failure in place of the clock, and the clock when it comes late', () => {
  const { container } = show(<CodeClockPreview config={config} clockType="code" />);
  act(() => last().onFailure?.('代码时钟加载超时'));
  expect(container.querySelector('[role="alert"]')?.textContent).toBe('代码时钟加载超时');
  expect(container.querySelector('.bq-orbit')).toBeNull();
  // A failure is not final: the player stays mounted after a timeout, and a late onReady takes the
  // message away.
  act(() => last().onReady?.());
  expect(container.querySelector('[role="alert"]')).toBeNull();
});

it('asks for a file where there is none', () => {
  const { container } = render(<CodeClockPreview clockType="code" />);
  expect(container.querySelector('[role="status"]')?.textContent).toBe('请选择代码时钟文件');
  expect([players.length, container.querySelector('.bq-orbit')]).toEqual([0, null]);
});

/**
 * Its timeZone and locale collide on purpose with values that come from elsewhere, to show which
 * of them wins for each type.
 */
const own = { glow: true, timeZone: 'UTC', locale: 'own' };

// A clock takes the zone of the prop over its own but keeps its own locale. A calendar takes the
// locale of the app and drops glow and the zone. A decoration keeps glow but gets neither zone nor
// locale, and timeOnly reaches clocks alone.
it.each([
  [
    'code',
    { tone: 'warm', timeOnly: true, secondHandMovement: 'quartz', glow: true, timeZone: 'Asia/Tokyo', locale: 'own' },
  ],
  ['calendar', { tone: 'warm', locale: 'en', weekStart: 'sunday' }],
  ['decor', { tone: 'warm', glow: true }],
])('starts a %s item with what concerns it', (clockType, params) => {
  show(<CodeClockPreview config={config} clockType={clockType} timeZone="Asia/Tokyo" ownParams={own} />);
  expect(last().params).toEqual(params);
});

describe('a running clock', () => {
  // The config is a new object at each render, so a player that restarted on identity rather than
  // on content would fail these tests.
  const clock = (timeZone?: string | null, ownParams = {}) => (
    <CodeClockPreview config={{ ...config }} clockType="code" timeZone={timeZone} ownParams={ownParams} />
  );

  it('follows its zone', () => {
    const { rerender } = show(clock('Asia/Tokyo'));
    rerender(clock(null));
    rerender(clock('UTC'));
    rerender(clock());
    // The first zone is among the starting parameters and so is no update. Null and an absent zone
    // both end at the system's Europe/Paris, and each update holds only what changed.
    expect(last().updates).toEqual([{ timeZone: 'Europe/Paris' }, { timeZone: 'UTC' }, { timeZone: 'Europe/Paris' }]);
  });

  it('travels with the computer', () => {
    vi.useFakeTimers();
    show(clock(null));
    systemZone = 'America/New_York';
    // The system's zone is looked up again within a minute, and at once when the page's visibility
    // changes, without a render from the parent.
    pass(60_000);
    expect(last().updates).toEqual([{ timeZone: 'America/New_York' }]);
    systemZone = 'Asia/Tokyo';
    act(() => void document.dispatchEvent(new Event('visibilitychange')));
    expect(last().updates.at(-1)).toEqual({ timeZone: 'Asia/Tokyo' });
  });

  it('hears of new settings, once', () => {
    const { rerender } = show(clock('UTC', { glow: true }));
    act(() => persistSecondHandMovement('digital'));
    // An equal setting in a new object sends nothing. Only glow turning false does, and the one
    // player keeps running throughout.
    rerender(clock('UTC', { glow: true }));
    rerender(clock('UTC', { glow: false }));
    expect([players.length, last().updates]).toEqual([1, [{ secondHandMovement: 'digital' }, { glow: false }]]);
  });

  it('starts anew with other parameters of its world', () => {
    const { rerender, container } = show(clock());
    rerender(<CodeClockPreview config={{ ...config, params: { tone: 'cold' } }} clockType="code" />);
    // The old player goes at once, but its successor waits until the face is reported as seen
    // again.
    expect([players.length, last().isDisposed]).toEqual([1, true]);
    comeIntoView({ container } as Rendered);
    expect(last().params).toMatchObject({ tone: 'cold' });
  });
});

// Null is a choice of its own and must not fall back to the item's zone, as a missing value does.
it.each([
  [undefined, 'Asia/Tokyo'],
  ['UTC', 'UTC'],
  [null, 'Europe/Paris'],
])('gives an item the zone %s of its clock, else its own', (timeZone, expected) => {
  const item = { ...clockItem, coverUrl: null, layers: [], timeZone: 'Asia/Tokyo' };
  show(<CodeClockItem item={item} timeZone={timeZone} />);
  expect(last().params?.timeZone).toBe(expected);
});

describe('in a clock window', () => {
  // Readiness, covers and calls to the intro share one list, so that the tests can check their
  // order across all three.
  const heard: unknown[] = [];
  const setCodeReady = (isReady: boolean) => void heard.push(isReady);
  const setIntroCover = (cover: string) => void heard.push(cover);
  let decide: (intro: boolean) => void;

  function placeOnDesk(pending: boolean) {
    heard.length = 0;
    const intro: DeskIntro = {
      pending,
      reason: pending ? 'desk-place' : 'desk-restore',
      manifest(isSupported, begin) {
        heard.push(`supported: ${isSupported}`);
        // The decision is held back here, so that a test can let it come after the manifest, as a
        // placement would.
        decide = begin;
      },
      settle() {},
      cancel: (reason) => void heard.push(reason),
    };
    const rendered = render(
      <CodeReadyContext value={setCodeReady}>
        <DeskIntroContext value={{ clock: intro, introCover: 'none', setIntroCover }}>
          <CodeClockPreview config={config} clockType="code" />
        </DeskIntroContext>
      </CodeReadyContext>,
    );
    // The window covers the clock itself, so the preview must not add a loading sign of its own.
    expect(rendered.container.querySelector('.bq-orbit')).toBeNull();
    return rendered;
  }

  it('plays the opening animation that the placement grants', () => {
    const { unmount } = placeOnDesk(true);
    expect(last().deferIntro).toBe(true);
    act(() => last().onManifest?.(manifest));
    decide(true);
    act(() => last().onReady?.());
    unmount();
    expect(last().begun).toEqual([true]);
    // The cover waits from the manifest on and is revealed before readiness is told. Unmounting
    // cancels the intro and takes the cover away, so nothing of it stays behind.
    expect(heard).toEqual([false, 'waiting', 'supported: true', 'revealed', true, 'desk-remount', 'none']);
  });

  // A refused animation has had its cover up and drops it, while a plugin without one never raises
  // it. Both end with the clock reported as ready.
  it.each([
    ['refused', true, ['waiting', 'supported: true', 'none']],
    ['missing', false, ['supported: false', 'none']],
  ])('starts without an animation that is %s', (_, intro, expected) => {
    placeOnDesk(true);
    act(() => last().onManifest?.({ ...manifest, intro }));
    decide(false);
    act(() => last().onReady?.());
    expect(heard).toEqual([false, ...expected, true]);
  });

  it('stops waiting for a clock that failed', () => {
    placeOnDesk(false);
    expect(last().deferIntro).toBe(false);
    act(() => last().onFailure?.('broken'));
    // A failure also reports true, because the window would otherwise keep the message out of
    // sight. With nothing pending the cover is never touched.
    expect(heard).toEqual([false, true]);
  });
});
