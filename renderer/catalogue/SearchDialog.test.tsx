// @vitest-environment happy-dom
import { act } from 'react';
import { Provider } from 'react-redux';
import { MemoryRouter, useLocation } from 'react-router';
import { toast } from 'sonner';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { DesktopBridge } from '../../shared/bridge';
import * as endpoints from '../app/api/endpoints';
import { toWorldCard } from '../app/api/worldCard';
import { OverlayActionsContext } from '../app/contexts/OverlayActionsContext';
import type { SignInRequest } from '../app/contexts/SignInRequest';
import { cleanUp, pass, render, setReducedMotion } from '../app/motion/testing/render';
import { loginSuccess, logout } from '../app/session/authSlice';
import { store } from '../app/store/store';
import { SearchDialog } from './SearchDialog';

/**
 * The clock id differs from the world id, so a path made from the wrong one would be noticed:
 * world 22 has clock 522.
 */
const worldOf = (id: number, title: string) => toWorldCard({ id, title, clockId: id + 500, worldNo: id });

vi.mock('../app/api/endpoints', async (importOriginal) => ({
  ...(await importOriginal<typeof endpoints>()),
  getWorlds: vi.fn(),
  getSearchSuggestions: async () => ['rain'],
}));
// The dialog's notices are checked by the calls to this mock; nothing is drawn.
vi.mock('sonner', () => ({ toast: vi.fn() }));
// The feed is made once, outside the hook, so each render gets the same object, as from a settled
// feed. It has five picks because the dialog shows only four.
vi.mock('./useTodayFeed', () => {
  const today = {
    picks: [1, 2, 3, 4, 5].map((id) => ({ id, title: `Pick ${id}` })),
    shelves: [
      { id: 1, name: 'Night cats', worlds: [] },
      { id: 2, name: 'Paper', worlds: [] },
    ],
    chapters: [],
    carousel: [],
  };
  return { useTodayFeed: () => ({ today }) };
});
// "Night cats" has id 1 here and in the feed, so the merged list must show it once. All three
// names contain "cat", which tests the limit of two matches.
vi.mock('./lists/useSeries', () => {
  const series = ['Night cats', 'Big Cats', 'CATALOGUE'].map((name, index) => ({ id: [1, 8, 9][index] ?? 0, name }));
  return { useSeries: () => series };
});
const getWorlds = vi.mocked(endpoints.getWorlds);

let place: ReturnType<typeof useLocation>;
let asked: SignInRequest | undefined;
const onClose = vi.fn();
const invoke = vi.fn();

function Place() {
  place = useLocation();
  return null;
}

const overlay = {
  openSignIn: (request?: SignInRequest) => {
    asked = request;
  },
  openSearch() {},
  close() {},
};

/**
 * A changed token stands for the dialog being called again while it is still mounted.
 */
const dialog = (reopenToken: unknown) => (
  <Provider store={store}>
    <OverlayActionsContext value={overlay}>
      <MemoryRouter>
        <Place />
        <SearchDialog onClose={onClose} reopenToken={reopenToken} />
      </MemoryRouter>
    </OverlayActionsContext>
  </Provider>
);

beforeEach(() => {
  vi.useFakeTimers();
  // With reduced motion the dialog closes at once, so most tests needn't wait for it; the last one
  // turns motion on again.
  setReducedMotion(true);
  vi.stubGlobal('desktopBridge', { platform: 'linux', ipc: { invoke, sendMessage() {} } } as unknown as DesktopBridge);
  Element.prototype.scrollIntoView = vi.fn();
  localStorage.clear();
  asked = undefined;
  // Only exactly "cat" finds anything, and its further page is what puts the plus into "3+".
  getWorlds.mockReset().mockImplementation(async ({ search = '' } = {}) => ({
    data: search === 'cat' ? [worldOf(21, 'Cat One'), worldOf(22, 'Two'), worldOf(23, 'Three')] : [],
    total: 3,
    hasNextPage: search === 'cat',
  }));
  vi.spyOn(console, 'warn').mockReturnValue();
  invoke.mockReset().mockResolvedValue(null);
  onClose.mockReset();
  vi.mocked(toast).mockReset();
});
afterEach(() => {
  cleanUp();
  // The store is shared by all tests, so a session left in it would make a guest of the next test
  // signed in.
  store.dispatch(logout());
});

const field = () => document.querySelector('input') as HTMLInputElement;
const selected = () => document.querySelector('[data-selected="true"]')?.textContent ?? '';
const rows = (kind: string) => [...document.querySelectorAll(`.bq-search-row--${kind} .bq-search-name > span`)];
/**
 * Advancing by 0 ms lets promises settle without moving the typing pause of 320 ms forward.
 */
const answer = () => act(() => vi.advanceTimersByTimeAsync(0));
async function open() {
  const rendered = render(dialog(1));
  await answer();
  return rendered;
}
/**
 * Takes the first button or option that contains the text. If there is none, nothing happens, and
 * it is the next expectation that fails.
 */
const click = (text: string) => {
  const targets = [...document.querySelectorAll<HTMLElement>('button, [role="option"]')];
  act(() => targets.find(({ textContent }) => textContent?.includes(text))?.click());
};
function type(text: string) {
  // React keeps track of the value through a setter on the element itself. Assigning directly
  // would update that record too, and the input event would be ignored as no change; the
  // prototype's setter goes round it.
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field(), text);
  act(() => void field().dispatchEvent(new Event('input', { bubbles: true })));
}
const fire = (event: string) => act(() => void field().dispatchEvent(new CompositionEvent(event, { bubbles: true })));
function press(key: string, options: KeyboardEventInit = {}) {
  act(() => void field().dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, ...options })));
}
/**
 * Enter searches at once, so no typing pause has to pass here.
 */
async function searchFor(text: string) {
  type(text);
  press('Enter');
  await answer();
}

it('searches once for each pause in typing, and not for text that an input method holds', async () => {
  await open();
  type('c');
  pass(319);
  // The second letter starts the pause afresh: 638 ms go by in all, but never 320 without a
  // change.
  type('ca');
  pass(319);
  expect(getWorlds).not.toHaveBeenCalled();
  fire('compositionstart');
  type('cat');
  pass(1000);
  // Neither a long pause nor Enter may send text that is still being composed.
  press('Enter');
  expect(getWorlds).not.toHaveBeenCalled();
  fire('compositionend');
  pass(319);
  expect(getWorlds).not.toHaveBeenCalled();
  // The pause counts from the end of the composition, and this is its 320th millisecond.
  pass(1);
  // The trailing space is trimmed, which leaves the same search, so no second request follows.
  type('cat ');
  pass(1000);
  await answer();
  expect(getWorlds.mock.calls).toEqual([[{ search: 'cat', limit: 12, page: 1 }]]);
});

it('lists picks and all categories, then what was found and two categories called so', async () => {
  await open();
  const shown = () => [rows('world'), rows('category')].map((list) => list.map((row) => row.textContent));
  const atFirst = [
    ['Pick 1', 'Pick 2', 'Pick 3', 'Pick 4'],
    ['Night cats', 'Paper', 'Big Cats', 'CATALOGUE'],
  ];
  expect(shown()).toEqual(atFirst);
  await searchFor('cat');
  expect(shown()).toEqual([
    ['Cat One', 'Two', 'Three'],
    ['Night cats', 'Big Cats'],
  ]);
  // Blank text counts as no search and brings the first lists back.
  await searchFor('   ');
  expect(shown()).toEqual(atFirst);
});

it('counts results once there is an answer, and none after a failure', async () => {
  const count = () => document.querySelector('.bq-search-count')?.textContent;
  await open();
  let fail = (_error: Error) => {};
  // Only the first request is held open; the retry further down gets the usual answer.
  getWorlds.mockImplementationOnce(() => new Promise((_, reject) => (fail = reject)));
  type('cat');
  pass(320);
  // A pending search shows no number, since "0" would claim an answer that isn't there.
  expect(count()).toBeUndefined();
  fail(new Error('No way there'));
  await answer();
  expect(count()).toBeUndefined();
  click('搜索没完成');
  await answer();
  expect(count()).toBe('3+ 个结果');
});

it('goes through the rows by keyboard, round its ends, and opens the selected one', async () => {
  await open();
  await searchFor('cat');
  expect([selected(), place.pathname]).toEqual([expect.stringContaining('Cat One'), '/']);
  // Up from the first row goes round to the last action, and down from there returns to the first
  // world.
  press('ArrowUp');
  expect(selected()).toBe('开始休息提醒');
  press('ArrowDown');
  press('ArrowDown');
  expect(selected()).toContain('Two');
  press('Enter');
  expect([place.pathname, place.state]).toMatchObject(['/world/22', { world: { title: 'Two' }, place: false }]);
  expect(onClose).toHaveBeenCalledOnce();
  // The search that led to the opened world is now among the recent ones.
  expect(localStorage.getItem('bq.search.recent')).toBe('["cat"]');
});

it('names the selected row to a screen reader, but none in place of a world that is on its way', async () => {
  const named = () => {
    // Without a selected row the id is empty, no element is found, and the result is undefined.
    const row = document.getElementById(field().getAttribute('aria-activedescendant') ?? '');
    return row?.getAttribute('aria-label');
  };
  await open();
  expect(named()).toBe('Pick 1');
  let answer = (_page: Awaited<ReturnType<typeof endpoints.getWorlds>>) => {};
  getWorlds.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)));
  await searchFor('cat');
  // The category rows are there already, but none is named, so that the reader doesn't announce a
  // row which the first world is about to replace.
  expect(named()).toBeUndefined();
  await act(async () => answer({ data: [worldOf(21, 'Cat One')], total: 1, hasNextPage: false }));
  expect([named(), document.querySelector('[role="status"]')?.textContent]).toEqual(['Cat One', '1 个结果']);
  press('ArrowDown');
  expect(named()).toBe('Night cats');
});

// Three steps down from the first of three worlds reach a category, which can't be put on the
// desktop, so the first world is taken. After Tab, the world selected before the jump still
// counts.
it.each([
  ['the selected world', ['ArrowDown'], '/world/22'],
  ['the first world, from a category', ['ArrowDown', 'ArrowDown', 'ArrowDown'], '/world/21'],
  ['the world from which Tab has jumped to the actions', ['ArrowDown', 'Tab', 'Tab'], '/world/22'],
])('puts %s on the desktop', async (_which, keys, path) => {
  await open();
  await searchFor('cat');
  for (const key of keys) press(key);
  press('Enter', { ctrlKey: true });
  expect([place.pathname, place.state.place]).toEqual([path, true]);
});

it('stays open when there is no world to put on the desktop', async () => {
  await open();
  await searchFor('nothing');
  expect(document.body.textContent).toContain('没有找到「nothing」，换个词试试');
  press('Enter', { metaKey: true });
  expect(toast).toHaveBeenCalledExactlyOnceWith('先选一个小世界');
  // The path is unchanged and the dialog still open, so the search can be corrected.
  expect([place.pathname, onClose.mock.calls.length]).toEqual(['/', 0]);
});

// Down selects the first action and up the last, but Enter before that must do nothing.
it.each([
  ['ArrowDown', '把选中的放到桌面'],
  ['ArrowUp', '开始休息提醒'],
])('runs no action of its own accord when nothing is found, but %s selects one', async (key, action) => {
  await open();
  await searchFor('nothing');
  press('Enter');
  expect([selected(), place.pathname, vi.mocked(toast).mock.calls]).toEqual(['', '/', []]);
  press(key);
  expect(selected()).toContain(action);
});

it('keeps the worlds of the search before until the next answer, but runs none of them', async () => {
  await open();
  await searchFor('cat');
  getWorlds.mockRejectedValueOnce(new Error('away'));
  // "cats" has no answer yet, so the three rows still belong to "cat". Enter, Ctrl+Enter and a
  // click must all leave them alone.
  type('cats');
  press('Enter');
  expect(rows('world')).toHaveLength(3);
  press('Enter');
  press('Enter', { ctrlKey: true });
  click('Cat One');
  await answer();
  expect([place.pathname, rows('world').length]).toEqual(['/', 3]);
  click('搜索没完成，点这里重试');
  await answer();
  // The retry finds nothing for "cats", which clears the old rows, and the focus is back in the
  // field.
  expect([rows('world').length, document.activeElement]).toEqual([0, field()]);
});

it.each([
  ['from the beginning', []],
  ['after a search without results', ['nothing']],
])('opens nothing in place of the first world while that is on its way, %s', async (_when, before) => {
  await open();
  for (const text of before) await searchFor(text);
  // This promise never settles, so the first world stays on its way for the whole test.
  getWorlds.mockReturnValueOnce(new Promise(() => {}));
  await searchFor('cat');
  press('Enter');
  press('Enter', { ctrlKey: true });
  expect([place.pathname, vi.mocked(toast).mock.calls]).toEqual(['/', []]);
  press('ArrowDown');
  press('Enter');
  // The arrow selects the second matching category, id 8; a row chosen by hand may be opened
  // during the wait.
  expect(place.pathname).toBe('/category/8');
});

it('leaves an action selected when worlds come in above it', async () => {
  await open();
  getWorlds.mockReturnValueOnce(
    new Promise((resolve) => {
      // The delay leaves time to select an action before the world's row appears above it.
      setTimeout(() => resolve({ data: [worldOf(31, 'Late')], total: 1, hasNextPage: false }), 500);
    }),
  );
  await searchFor('la');
  press('Tab');
  await act(() => vi.advanceTimersByTimeAsync(500));
  // The selection stays with the action and not with its position, which the new row has shifted
  // by one. Enter then uses the world that came late.
  expect([rows('world').length, selected()]).toEqual([1, expect.stringContaining('把选中的放到桌面')]);
  press('Enter');
  expect([place.pathname, place.state.place]).toEqual(['/world/31', true]);
});

it('asks a guest to sign in for wallpapers and breaks', async () => {
  await open();
  click('打开壁纸');
  expect([asked?.reason, place.pathname]).toEqual(['titlebar', '/']);
  // The sign-in request carries what the guest wanted, so the wallpapers open after it without
  // another click.
  act(() => asked?.onSignedIn?.());
  expect(place.pathname).toBe('/wallpaper');
});

it('starts a break reminder and shows its page even when that fails', async () => {
  store.dispatch(loginSuccess({ token: 'a' }));
  invoke.mockRejectedValue(new Error('away'));
  await open();
  // Calls made while the dialog opened are dropped, so only the click's own is compared.
  invoke.mockClear();
  click('开始休息提醒');
  // The page waits for the command to settle, even to fail, so the path is still the old one here.
  expect([invoke.mock.calls, place.pathname]).toEqual([[['fly-reminder-command', 'start']], '/']);
  await answer();
  expect(place.pathname).toBe('/reminder');
});

it('comes back with its text when it is called while it closes', async () => {
  setReducedMotion(false);
  const { rerender } = await open();
  pass(280);
  type('cat');
  press('Escape');
  // Closing takes 280 ms, so the new token arrives in the middle of it.
  pass(100);
  rerender(dialog(2));
  pass(1000);
  await answer();
  // Long after the 280 ms nothing has closed, so the earlier timer was called off, and the text is
  // still there.
  expect([onClose.mock.calls.length, field().value]).toEqual([0, 'cat']);
  press('Escape');
  pass(280);
  expect(onClose).toHaveBeenCalledOnce();
});
