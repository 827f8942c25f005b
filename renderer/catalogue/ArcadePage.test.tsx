// @vitest-environment happy-dom
import { act } from 'react';
import { Provider } from 'react-redux';
import { MemoryRouter, useLocation } from 'react-router';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { WorldListPage } from '../app/api/endpoints';
import * as endpoints from '../app/api/endpoints';
import { toWorldCard } from '../app/api/worldCard';
import { RouteActiveContext } from '../app/contexts/RouteActiveContext';
import { DeskContext } from '../app/desk/DeskContext';
import { cleanUp, render } from '../app/motion/testing/render';
import { loginSuccess, logout } from '../app/session/authSlice';
import { addToShelf } from '../app/store/shelfSlice';
import { store } from '../app/store/store';
import { ArcadePage } from './ArcadePage';
import { loadPixelWorlds } from './arcade/loadPixelWorlds';

vi.mock('../app/api/endpoints', async (importOriginal) => ({
  ...(await importOriginal<typeof endpoints>()),
  getWorlds: vi.fn(),
  getToday: async () => ({ shelves: [{ id: 5, name: 'Pocket Islands' }], chapters: [], carousel: [] }),
  putShelfClock: async () => null,
}));
const { getWorlds } = vi.mocked(endpoints);

/** The list belongs to a window and a language: each test speaks one of its own. */
let language = 0;
vi.mock('../app/http/contentContext', async (importOriginal) => ({
  ...(await importOriginal<typeof import('../app/http/contentContext')>()),
  contentKey: () => String(language),
}));

interface Draft {
  readonly id: number;
  readonly primarySeriesId?: number;
  readonly isTransparent?: boolean;
  readonly isPixel?: boolean;
}
const card = (draft: Draft) => toWorldCard({ title: `World-${draft.id}`, isPixel: true, clockId: draft.id, ...draft });
const page = (worlds: readonly Draft[], hasNextPage = false): WorldListPage => ({
  data: worlds.map(card),
  total: null,
  hasNextPage,
});

const catalogue = [
  { id: 1, primarySeriesId: 5 },
  { id: 2, primarySeriesId: 6 },
  { id: 3, isTransparent: false, primarySeriesId: 5 },
  { id: 4, isPixel: false },
  { id: 5 },
  { id: 6, primarySeriesId: 5 },
];

const place = vi.fn();
let path: string;
function Address() {
  path = useLocation().pathname;
  return null;
}

const settle = () => act(() => new Promise((resolve) => setTimeout(resolve)));

async function open() {
  const view = (isActive: boolean) => (
    <Provider store={store}>
      <DeskContext value={{ place, offerSource: () => () => {}, openTrial: () => {} }}>
        <MemoryRouter initialEntries={['/arcade']}>
          <Address />
          <RouteActiveContext value={isActive}>
            <ArcadePage />
          </RouteActiveContext>
        </MemoryRouter>
      </DeskContext>
    </Provider>
  );
  const { rerender } = render(view(true));
  await settle();
  return { leave: () => rerender(view(false)), comeBack: () => rerender(view(true)) };
}

const press = (...keys: string[]) => {
  for (const key of keys)
    act(
      () =>
        void (document.activeElement ?? document.body).dispatchEvent(
          new KeyboardEvent('keydown', { key, bubbles: true }),
        ),
    );
};
const selected = () => document.querySelector<HTMLElement>('[data-selected="true"]');
const stage = () => selected()?.getAttribute('aria-label');
const texts = (selector: string) => [...document.querySelectorAll(selector)].map(({ textContent }) => textContent);

beforeEach(() => {
  language += 1;
  vi.stubGlobal('desktopBridge', { ipc: { invoke: async () => null, sendMessage() {}, on: () => () => {} } });
  vi.spyOn(console, 'warn').mockReturnValue();
  getWorlds.mockReset().mockResolvedValue(page(catalogue));
  place.mockReset();
});
afterEach(() => {
  act(() => void store.dispatch(logout()));
  cleanUp();
});

it('makes a world of each series, and one of the cards', async () => {
  await open();
  expect(texts('[aria-current]')).toEqual(['W1Pocket Islands2 关', 'W2World 21 关', 'W3World 31 关', 'W4卡片关1 关']);
});

it.each<[string, readonly string[], string]>([
  ['the next level', ['ArrowRight'], '1-2 World-6'],
  ['the first after the last', ['ArrowRight', 'ArrowRight'], '1-1 World-1'],
  ['the last before the first', ['ArrowLeft'], '1-2 World-6'],
  ['another world’s first level', ['ArrowRight', 'ArrowDown'], '2-1 World-2'],
  ['the last world', ['ArrowUp'], '4-1 World-3'],
  ['a level without neighbours', ['ArrowDown', 'ArrowLeft'], '2-1 World-2'],
])('arrows lead to %s, and the keyboard with them', async (_case, keys, expected) => {
  await open();
  press(...keys);
  expect([stage(), document.activeElement]).toEqual([expected, selected()]);
});

it('selects a level first and opens it then, and stands there again afterwards', async () => {
  const { leave, comeBack } = await open();
  const click = () => act(() => document.querySelector<HTMLElement>('[aria-label="1-2 World-6"]')?.click());
  click();
  expect([stage(), path]).toEqual(['1-2 World-6', '/arcade']);
  click();
  expect(path).toBe('/world/6');
  leave();
  comeBack();
  expect([stage(), document.activeElement]).toEqual(['1-2 World-6', selected()]);
});

it('starts a level on the desktop', async () => {
  await open();
  press('ArrowDown');
  act(() =>
    [...document.querySelectorAll('button')].find(({ textContent }) => textContent?.startsWith('START'))?.click(),
  );
  expect(place.mock.calls).toMatchObject([[{ id: 2, size: undefined }]]);
});

it('counts the levels on the shelf for who has one', async () => {
  await open();
  expect(texts('.bq-arcade-kept')).toEqual([]);
  act(() => void store.dispatch(loginSuccess({ token: `.${btoa('{"id":5}')}.` })));
  await act(() => store.dispatch(addToShelf(6)));
  expect(texts('.bq-arcade-kept')).toEqual(['已收进架子 1 / 5 关']);
});

it('says when there is nothing to play, and tries again after a failure', async () => {
  getWorlds.mockRejectedValueOnce(new Error('503')).mockResolvedValue(page([]));
  await open();
  const title = () => document.querySelector('h2')?.textContent;
  expect(title()).toBe('出了点问题');
  act(() => document.querySelector<HTMLElement>('.bq-status button')?.click());
  await settle();
  expect(title()).toBe('游戏厅还没开张');
});

it('reads the whole catalogue once for a language, and from its start after a failure', async () => {
  const pages = () => getWorlds.mock.calls.map(([query]) => query?.page);
  getWorlds.mockResolvedValueOnce(page(catalogue, true)).mockRejectedValueOnce(new Error('503'));
  const failed = loadPixelWorlds();
  expect(loadPixelWorlds()).toBe(failed);
  await expect(failed).rejects.toThrow();

  getWorlds.mockResolvedValueOnce(page(catalogue, true)).mockResolvedValueOnce(page([{ id: 6 }, { id: 9 }]));
  const ids = async () => (await loadPixelWorlds()).map(({ id }) => id);
  expect([await ids(), await ids()]).toEqual([
    [1, 2, 3, 5, 6, 9],
    [1, 2, 3, 5, 6, 9],
  ]);
  expect(pages()).toEqual([1, 2, 1, 2]);
  language += 1;
  await ids();
  expect(pages()).toEqual([1, 2, 1, 2, 1]);
});

it('stops reading a catalogue that only repeats itself, and when nobody waits any more', async () => {
  getWorlds.mockImplementation(async () => page(catalogue, getWorlds.mock.calls.length < 50));
  expect(await loadPixelWorlds()).toHaveLength(5);
  expect(getWorlds).toHaveBeenCalledTimes(11);

  const speakAnother = () => {
    language += 1;
  };
  for (const leave of [speakAnother, cleanUp]) {
    language += 1;
    let answer = (_page: WorldListPage) => {};
    getWorlds.mockReset().mockReturnValue(new Promise((resolve) => (answer = resolve)));
    await open();
    leave();
    answer(page(catalogue, true));
    await settle();
    expect(getWorlds).toHaveBeenCalledTimes(1);
  }
});
