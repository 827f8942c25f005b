import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { resolveHtmlPath } from '../../core/appPages';
import {
  type ClockDesktop,
  createClockDesktop,
  LEFT,
  type PlacedClock,
  placeClock,
  RIGHT,
} from '../testing/placedClock';

let desktop: ClockDesktop;
let clock: PlacedClock;
beforeEach(async () => {
  desktop = createClockDesktop();
  clock = await placeClock(desktop, { x: 100, y: 100, width: 300, height: 300 });
});
afterEach(() => desktop.remove());

const LOW = { x: 100, y: 650, width: 300, height: 300 };

/** Drops the clock with its face there. */
function dropAt({ x = 100, y }: { readonly x?: number; readonly y: number }): void {
  const face = clock.face();
  desktop.screens.moveCursor({ x: face.x + 50, y: face.y + 10 });
  clock.page.sendMessage('emoji-pack-window-drag-start');
  desktop.screens.moveCursor({ x: x + 50, y: y + 10 });
  clock.page.sendMessage('emoji-pack-window-drag-move');
  clock.page.sendMessage('emoji-pack-window-drag-end');
}

const told = () => clock.page.received('emoji-pack-toolbar-edge');
const preparedToken = () => told().findLast(([edge]) => edge === 'prepare')?.[1];
const commit = (token: unknown) => clock.page.sendSync('emoji-pack-commit-toolbar-edge', token);

it('the band changes sides in the page’s own frame, and back again', () => {
  dropAt(LOW);
  expect([told().length, clock.window.getBounds().y]).toEqual([1, 650]);
  expect(commit(preparedToken())).toBe('top');
  expect([clock.window.getBounds().y, clock.face()]).toEqual([594, LOW]);
  dropAt({ y: 200 });
  expect(commit(preparedToken())).toBe('bottom');
  expect(clock.window.getBounds()).toEqual({ x: 100, y: 200, width: 300, height: 356 });
});

it('on macOS a face with its band above is taken up to the menu bar', async () => {
  desktop.remove();
  const workArea = { x: 0, y: 30, width: 1600, height: 930 };
  desktop = createClockDesktop({ identity: { system: 'darwin' }, displays: [{ ...LEFT, workArea }] });
  clock = await placeClock(desktop, LOW, 'top');
  dropAt({ y: 30 });
  expect(clock.face().y).toBe(30);
});

it('a flip that is out of date changes nothing, and a moved clock is looked at again', () => {
  dropAt(LOW);
  const first = preparedToken();
  dropAt({ y: 640 });
  const second = preparedToken();
  expect([commit(first), commit('1'), commit(undefined)]).toEqual(['bottom', 'bottom', 'bottom']);
  clock.window.setBounds({ ...clock.window.getBounds(), x: 300 });
  expect([commit(second), clock.window.getBounds().y]).toEqual(['bottom', 640]);
  expect(commit(preparedToken())).toBe('top');
  expect(clock.face()).toEqual({ ...LOW, x: 300, y: 640 });
});

it('the answer holds what is true, also when the window can not be moved', () => {
  dropAt(LOW);
  vi.spyOn(clock.window, 'setBounds').mockImplementationOnce(() => {
    throw new Error('refused');
  });
  expect(commit(preparedToken())).toBe('bottom');
  expect(console.warn).toHaveBeenCalledWith(expect.stringContaining('Failed to commit desktop toolbar position'));
});

it('a page that loads late hears of the edge and of what is pending', async () => {
  dropAt(LOW);
  const token = preparedToken();
  clock.page.sendMessage('emoji-pack-toolbar-edge');
  expect(told().slice(1)).toEqual([['bottom'], ['prepare', token]]);
  const stranger = desktop.windows.create({ width: 1, height: 1 });
  await stranger.page.load(resolveHtmlPath('index.html'));
  const page = desktop.pageOf(stranger);
  page.sendMessage('emoji-pack-toolbar-edge');
  expect([page.sendSync('emoji-pack-commit-toolbar-edge', token), page.received('emoji-pack-toolbar-edge')]).toEqual([
    'bottom',
    [],
  ]);
});

it('a clock goes home with its display, also when its page could draw nothing while that was away', () => {
  dropAt({ x: 1700, y: 350 });
  commit(preparedToken());
  const home = clock.window.getBounds();
  desktop.screens.setDisplays([LEFT]);
  desktop.screens.setDisplays([LEFT, RIGHT]);
  expect(clock.window.getBounds().x).toBe(1300);
  expect([commit(preparedToken()), clock.window.getBounds()]).toEqual(['top', home]);
});

it('a hidden clock needs no page, and a shrunken display brings no second flip', () => {
  const shrink = (height: number) => desktop.screens.setDisplays([{ ...LEFT, workArea: { ...LEFT.workArea, height } }]);
  dropAt({ y: 500 });
  shrink(820);
  shrink(810);
  expect(told()).toHaveLength(1);
  clock.window.hide();
  commit(preparedToken());
  expect([told().at(-1), clock.window.getBounds().y]).toEqual([['top'], 444]);
  shrink(960);
  expect([told().at(-1), clock.window.getBounds().y]).toEqual([['bottom'], 500]);
});
