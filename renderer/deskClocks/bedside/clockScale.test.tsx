// @vitest-environment happy-dom
import { act } from 'react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../../app/motion/testing/render';
import { startDesktop, type TestWindow } from '../../app/testing/desktop';
import { mergeScales, readScaleStore, snapScale } from './clockScaleStore';
import type { BedsideClockScale } from './useBedsideClockScale';

const KEY = 'brisquel.bedside.clock-scale.v1';
/**
 * Puts the account into the middle one of three parts split by dots, with the outer two empty: 7
 * becomes the base64 of {"id":7}.
 */
const tokenOf = (id: unknown) => `.${btoa(JSON.stringify({ id }))}.`;

let page: TestWindow;
let useBedsideClockScale: typeof import('./useBedsideClockScale').useBedsideClockScale;
let sent: [method?: string, url?: string, body?: unknown][];
/** What the server knows, once it answers. */
let answer: () => Promise<unknown>;

beforeEach(async () => {
  localStorage.clear();
  page = await startDesktop('http://127.0.0.1:9', '').openWindow();
  // Loaded only once the window is open; the import at the top takes just its type.
  ({ useBedsideClockScale } = await import('./useBedsideClockScale'));
  sent = [];
  answer = async () => ({ items: [] });
  // Stands in for the network: notes each request with its parsed body, and holds back only a get
  // until answer() settles.
  page.client.defaults.adapter = async (config) => {
    sent.push([config.method, config.url, config.data && JSON.parse(config.data)]);
    const data = config.method === 'get' ? await answer() : null;
    return { config, data: { code: 200, message: '', data }, status: 200, statusText: '', headers: {} };
  };
  vi.useFakeTimers();
});
afterEach(() => {
  cleanUp();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const signIn = (id: unknown) => page.store.dispatch(page.auth.loginSuccess({ token: tokenOf(id), refreshToken: 'r' }));
const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

interface ClockProps {
  readonly id: number;
  readonly active: boolean;
  readonly show: (scale: BedsideClockScale) => void;
}

function Clock({ id, active, show }: ClockProps) {
  show(useBedsideClockScale(id, active));
  return null;
}

/**
 * The hook's value lands in result.current on each render, so read it through result after an act.
 */
function showClock(id: number, active = false) {
  const result = {} as { current: BedsideClockScale };
  const show = (scale: BedsideClockScale) => {
    result.current = scale;
  };
  render(
    <Provider store={page.store}>
      <Clock id={id} active={active} show={show} />
    </Provider>,
  );
  return { result };
}

it('reads only sound scales', () => {
  localStorage.setItem(
    KEY,
    '{"7":{"scales":{"12":1,"13":0.556,"14":"x"},"dirty":[12,12,-3,"13",13.5]},"8":null,"9":5}',
  );
  // 12 has the default scale 1, and "x" counts as 1, so neither is kept; 0.556 rounds to 0.56. Of
  // the dirty ids only whole positive numbers stay, once each. Accounts 8 and 9 hold no objects.
  expect(readScaleStore()).toEqual({ 7: { scales: { 13: 0.56 }, dirty: [12] } });
  localStorage.setItem(KEY, '[');
  expect(readScaleStore()).toEqual({});
  // 1.025 is near enough to 1 to snap, 1.031 is just too far and rounds to 1.03, and 0.3 is raised
  // to the minimum.
  expect([1.025, 1.031, 0.3].map(snapScale)).toEqual([1, 1.03, 0.5]);
});

it('takes the server’s scales but for clocks of which it does not know the latest', () => {
  const local = { scales: { 5: 1.5, 9: 0.9 }, dirty: [5, 6] };
  const server = new Map([
    [5, 0.8],
    [6, 1.2],
    [7, 1],
    [8, 0.7],
  ]);
  // 6 is dirty without a local scale, so it counts as 1 and drops out in spite of the server's
  // 1.2. 9 isn't dirty and the server doesn't list it, so it goes.
  expect(mergeScales(local, server)).toEqual({ scales: { 5: 1.5, 8: 0.7 }, dirty: [5, 6] });
});

it('sends one of many changes, and stores each', async () => {
  signIn(7);
  const { result } = showClock(12);
  for (const scale of [1.2, 1.3, 1.4]) {
    act(() => result.current.set(scale));
    expect(result.current.scale).toBe(scale);
    act(() => result.current.commit());
    // Shorter than the delay of 1000 ms, so each commit starts it again; after the last, 700 ms
    // remain.
    await wait(300);
  }
  expect(sent).toEqual([]);
  expect(readScaleStore()).toEqual({ 7: { scales: { 12: 1.4 }, dirty: [12] } });
  await wait(700);
  expect(sent).toEqual([['patch', '/api/v1/clock-settings/12', { bedside: { scale: 1.4 } }]]);
  expect(readScaleStore()).toEqual({ 7: { scales: { 12: 1.4 }, dirty: [] } });
});

it('keeps a scale that was chosen while the server’s answer was on its way', async () => {
  signIn(7);
  let reply = (_data: unknown) => {};
  answer = () => new Promise((resolve) => (reply = resolve));
  const { result } = showClock(12, true);
  const other = showClock(13);
  await wait(0);
  act(() => result.current.set(1.5));
  act(() => result.current.commit());
  await wait(1000);
  expect(sent.map(([method]) => method)).toEqual(['get', 'patch']);
  reply({
    items: [
      { clockId: 13, settings: { bedside: { scale: 0.8 } } },
      { clockId: 14, settings: {} },
    ],
  });
  // The answer doesn't list 12, but its scale has changed since the question was asked, so 1.5
  // stays.
  await wait(0);
  expect([result.current.scale, other.result.current.scale]).toEqual([1.5, 0.8]);
});

it('keeps people apart, and sends nobody’s scale as somebody else’s', async () => {
  signIn(7);
  const { result } = showClock(12);
  act(() => result.current.set(2));
  act(() => result.current.commit());
  // The account changes while the send is still waiting; the timer then finds another owner signed
  // in and sends nothing.
  act(() => void signIn(8));
  expect(result.current.scale).toBe(1);
  await wait(1000);
  expect(sent).toEqual([]);
});
