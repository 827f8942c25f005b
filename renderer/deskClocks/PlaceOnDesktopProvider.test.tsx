// @vitest-environment happy-dom
import type { AxiosAdapter } from 'axios';
import i18next from 'i18next';
import { act } from 'react';
import { Provider } from 'react-redux';
import { type Action, toast } from 'sonner';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import type { CreateImageWindowRequest } from '../../shared/channels';
import { toWorldCard } from '../app/api/worldCard';
import { OverlayActionsContext } from '../app/contexts/OverlayActionsContext';
import type { SignInRequest } from '../app/contexts/SignInRequest';
import { type PlaceRequest, usePlaceOnDesktop } from '../app/desk/DeskContext';
import { httpClientBuilder } from '../app/http/httpClient';
import { cleanUp, render } from '../app/motion/testing/render';
import { loginSuccess, logout } from '../app/session/authSlice';
import { store } from '../app/store/store';
import { PlaceOnDesktopProvider } from './PlaceOnDesktopProvider';

/**
 * Shown when a window was asked for but failed to open, as opposed to details that could not be
 * loaded.
 */
const NO_WINDOW = '无法打开商品详情窗口，请稍后再试。';

let place: (request: PlaceRequest) => void;
let signInRequest: SignInRequest | undefined;
/** Details that the content server still owes, by the world's id. */
const owed = new Map<number, (data: unknown, code?: number) => Promise<void>>();
/**
 * Requests to open a window, in the order they were sent.
 */
const sent: CreateImageWindowRequest[] = [];
/** What stands on the desktop. */
let deskIds: readonly number[] = [];
/**
 * What was sent to bring clocks already on the desktop to the front.
 */
const raised: unknown[] = [];
let tellOutcome: (worldId: number, outcome: 'opened' | 'failed') => void;

/**
 * Stands in for the network: each request waits until the test answers it by the world's id. The
 * HTTP status is always 200; the code that matters travels in the body.
 */
const answerLater: AxiosAdapter = (config) =>
  new Promise((resolve) => {
    // Takes the id from the address, so one that ends in 12/detail is filed under 12. A second
    // request for the same world replaces the first entry.
    owed.set(Number(config.url?.match(/\d+(?=\/detail)/)), (data, code = 200) =>
      act(async () => {
        resolve({ config, headers: {}, statusText: '', status: 200, data: { code, message: 'no', data } });
        // Advancing by nothing still runs the promise callbacks and the timers already due, so the
        // provider has dealt with the answer when this returns.
        await vi.advanceTimersByTimeAsync(0);
      }),
    );
  });

/**
 * Sits below the provider only to pass its function out to the tests.
 */
function Page() {
  place = usePlaceOnDesktop();
  return null;
}

const overlay = {
  openSignIn: (request?: SignInRequest) => {
    signInRequest = request;
  },
  openSearch() {},
  close() {},
};

// Without resources each key comes back as its own text. The keys are whole sentences, so the
// separators are off, lest a dot or colon split them.
beforeAll(() => i18next.init({ lng: 'en', resources: {}, keySeparator: false, nsSeparator: false }));
beforeEach(() => {
  vi.useFakeTimers();
  for (const level of ['info', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
  vi.spyOn(toast, 'error').mockReturnValue(1);
  httpClientBuilder.getInstance().defaults.adapter = answerLater;
  vi.stubGlobal('desktopBridge', {
    platform: 'win32',
    env: { API_BASE_URL: 'http://127.0.0.1:9' },
    ipc: {
      // Read at each call, so a test can change what stands on the desktop while it runs.
      invoke: async (channel: string) => (channel === 'image-windows-list' ? deskIds : null),
      sendMessage(channel: string, request: CreateImageWindowRequest) {
        if (channel === 'create-image-window') sent.push(request);
        if (channel === 'image-windows-focus') raised.push(request);
      },
      on: (_channel: string, listener: typeof tellOutcome) => {
        // Keeps the listener registered last, whatever its channel, and the tests use it to report
        // how a window turned out.
        tellOutcome = listener;
        return () => {};
      },
    },
  });
  // Most of the tests need a session, so it starts before the provider is rendered; the guest test
  // signs out again.
  store.dispatch(loginSuccess({ token: 'a' }));
  render(
    <Provider store={store}>
      <OverlayActionsContext value={overlay}>
        <PlaceOnDesktopProvider source="reveal">
          <Page />
        </PlaceOnDesktopProvider>
      </OverlayActionsContext>
    </Provider>,
  );
});
afterEach(() => {
  // The store is shared by all the tests, so the session has to end here, while the provider is
  // still mounted.
  act(() => void store.dispatch(logout()));
  cleanUp();
  owed.clear();
  sent.length = 0;
  raised.length = 0;
  deskIds = [];
});

const world = (id: number) => toWorldCard({ id, title: `world ${id}` });
const click = (id: number, more: Partial<PlaceRequest> = {}) =>
  act(async () => place({ id, world: world(id), ...more }));
/**
 * Does nothing if no request for that world is open, which some tests rely on.
 */
const answer = (id: number, data: unknown = world(id), code?: number) => owed.get(id)?.(data, code);
const placed = () => sent.map(({ id }) => id);
const toasts = () => vi.mocked(toast.error).mock.calls.map(([text]) => text);

it('takes one world at a time, and of those clicked meanwhile the last', async () => {
  // World 1 is being fetched during the four later clicks. Its repeats change nothing, 3 takes the
  // place of the waiting 2, and so 2 is never even asked for.
  for (const id of [1, 1, 2, 3, 1]) await click(id);
  await answer(1);
  await answer(3);
  expect([placed(), owed.has(2)]).toEqual([[1, 3], false]);
});

it('takes a click right after its window was asked for as one with it, unless it wants another size', async () => {
  await click(1);
  await answer(1);
  // Answered entries stay in the map, so it is emptied to make a new request visible.
  owed.clear();
  // One millisecond short of the 600 during which the same click counts as a repeat.
  vi.advanceTimersByTime(599);
  await click(1);
  expect(owed.size).toBe(0);
  // Another size is another wish and goes through at once, inside the same 600 ms.
  await click(1, { size: 'L' });
  await answer(1);
  expect(sent.at(-1)).toMatchObject({ id: 1, title: 'world 1', size: 'L', deskPlacement: true });
  vi.advanceTimersByTime(600);
  await click(1, { size: 'L' });
  await answer(1);
  expect(placed()).toEqual([1, 1, 1]);
});

it.each([
  ['code', { fullscreen: true }],
  ['decor', { deskPlacement: true }],
])('opens a %s that is to fill the screen with %j', async (clockType, expected) => {
  await click(1, { fullscreen: true });
  // The type comes from the fetched details, and it decides which of the two flags is sent.
  await answer(1, { ...world(1), clockType });
  const { fullscreen, deskPlacement } = sent[0] ?? {};
  // Both flags start as undefined and the row overrides one, so the other has to be missing from
  // the request.
  expect({ fullscreen, deskPlacement }).toEqual({ fullscreen: undefined, deskPlacement: undefined, ...expected });
});

// In order: a world that is unknown, an answer about a different world, a failure with the
// server's own message, and a success without data, which gets the general text.
it.each([
  ['没找到这个小世界', null, 404],
  ['没找到这个小世界', world(2), 200],
  ['no', null, 500],
  ['加载商品详情失败', null, 200],
])('says once "%s", and tries again when asked', async (text, data, code) => {
  await click(1);
  await answer(1, data, code);
  expect([toasts(), store.getState().page.error]).toEqual([[text], text]);
  // The toast's button, pressed as a user would; it must start a new request and, once that
  // succeeds, clear the error kept in the store.
  const retry = vi.mocked(toast.error).mock.calls[0]?.[1]?.action as Action;
  await act(async () => retry.onClick({} as never));
  await answer(1);
  expect([placed(), store.getState().page.error]).toEqual([[1], null]);
});

it('asks a busy server again before it says anything', async () => {
  await click(1);
  await answer(1, null, 429);
  // The first wait after a refusal is 800 ms; no toast may appear for it.
  await act(() => vi.advanceTimersByTimeAsync(800));
  await answer(1);
  expect([placed(), toasts()]).toEqual([[1], []]);
});

it('goes on once the world has its window, and says when it got none', async () => {
  const onOpened = vi.fn();
  const open = async (outcome: 'opened' | 'failed') => {
    await click(1, { onOpened });
    await answer(1);
    act(() => tellOutcome(1, outcome));
  };
  await open('failed');
  expect([onOpened.mock.calls.length, toasts()]).toEqual([0, [NO_WINDOW]]);
  await open('opened');
  // A second message about the same window must not call onOpened again.
  act(() => tellOutcome(1, 'opened'));
  expect([onOpened.mock.calls.length, toasts()]).toEqual([1, [NO_WINDOW]]);
});

it('forgets what was to follow a request that got no answer', async () => {
  const onOpened = vi.fn();
  await click(1, { onOpened });
  await answer(1);
  // Long enough for the next click on the same world to count as a new request.
  vi.advanceTimersByTime(600);
  await click(1, { fullscreen: true });
  await answer(1);
  // Belongs to the second request, which came without a callback; the one left from the first must
  // not be called for it.
  act(() => tellOutcome(1, 'opened'));
  expect(onOpened).not.toHaveBeenCalled();
});

it('drops what the session before had clicked', async () => {
  const onOpened = vi.fn();
  await click(1, { onOpened });
  await answer(1);
  await click(2);
  await click(3);
  // Another token without a sign-out is a change of session too. By now 1 waits for its window, 2
  // for its details and 3 for its turn, and all three must be dropped.
  act(() => void store.dispatch(loginSuccess({ token: 'b' })));
  await answer(2);
  act(() => tellOutcome(1, 'opened'));
  expect([placed(), owed.has(3), onOpened.mock.calls.length]).toEqual([[1], false, 0]);
});

// The field back lists the clocks on the desktop once the session is there. A world among them is
// only raised, unless fullscreen was asked for, which still opens a window.
it.each([
  { back: [], more: {}, reason: 'desktop', isPlaced: true },
  { back: [1, 2], more: {}, reason: 'desktop', isPlaced: false },
  { back: [1, 2], more: { fullscreen: true }, reason: 'fullscreen', isPlaced: true },
])(
  'lets a guest sign in first; a world that comes back with the session, $back, gets no second clock: $more',
  async ({ back, more, reason, isPlaced }) => {
    const onOpened = vi.fn();
    act(() => void store.dispatch(logout()));
    await click(1, { ...more, onOpened });
    // A guest's click asks for a sign-in, with the reason and the world, and fetches no details
    // yet.
    expect([signInRequest, owed.size]).toMatchObject([{ reason, world: { id: 1 } }, 0]);
    // Set before the sign-in, because the list is asked for only when the request goes on.
    deskIds = back;
    await act(async () => {
      store.dispatch(loginSuccess({ token: 'a' }));
      signInRequest?.onSignedIn?.();
    });
    await answer(1);
    expect([placed(), raised]).toEqual(isPlaced ? [[1], []] : [[], [1]]);
    // A raised clock counts as opened straight away. A placed one waits for its window's outcome,
    // which this test never sends, hence no call.
    expect(onOpened).toHaveBeenCalledTimes(isPlaced ? 0 : 1);
  },
);
