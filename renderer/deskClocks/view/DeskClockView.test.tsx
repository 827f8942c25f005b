// @vitest-environment happy-dom
import { act, type ComponentProps } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../../app/motion/testing/render';
import type { EmojiItem } from '../../codeClock/EmojiItem';
import { clockItem } from '../../codeClock/testing/bundleArchive';
import type { CornerRadiusDialog } from '../radius/CornerRadiusDialog';
import { type ClockBridge, connectClock } from '../testing/clockBridge';
import { type ActiveClock, ActiveClockContext, type ActiveClockStore } from '../worlds/activeClock';
import { displayWorldOf } from '../worlds/displayWorld';
import { DeskClockView, type DeskClockViewProps } from './DeskClockView';

let radiusDialog: ComponentProps<typeof CornerRadiusDialog>;
vi.mock('../radius/CornerRadiusDialog', () => ({
  RadialBackdrop: () => null,
  CornerRadiusDialog(props: typeof radiusDialog) {
    radiusDialog = props;
    return null;
  },
}));
vi.mock('../../codeClock/CodeClockItem', () => ({ CodeClockItem: () => null }));

const emoji: EmojiItem = { ...clockItem, coverUrl: null, layers: [], w: 400, h: 200 };
const world = displayWorldOf({ id: 1, title: 'Aurora' });

let bridge: ClockBridge;
let picked: string | null;
let published: ActiveClock[];
beforeEach(() => {
  picked = null;
  published = [];
  bridge = connectClock({ 'emoji-pack-context-menu': () => picked, 'emoji-pack-get-top': () => true });
});
afterEach(() => {
  bridge.emit('emoji-pack-fullscreen-changed', false);
  cleanUp();
  sessionStorage.clear();
});

async function showClock(props: Partial<DeskClockViewProps> = {}) {
  const store: ActiveClockStore = {
    get: () => null,
    subscribe: () => () => {},
    publish: (clock) => void published.push(clock),
  };
  const view = (changes: Partial<DeskClockViewProps> = {}) => (
    <ActiveClockContext value={store}>
      <DeskClockView emoji={emoji} world={world} fullscreenBackgroundActive={false} {...props} {...changes} />
    </ActiveClockContext>
  );
  const { container, rerender } = render(view());
  await act(async () => {});
  const find = (selector: string) => container.querySelector<HTMLElement>(selector);
  const face = find('.emoji-canvas-drag-surface') as HTMLElement;
  face.setPointerCapture = () => {};
  const touch = (type: string) =>
    act(
      async () => void face.dispatchEvent(new PointerEvent(type, { bubbles: true, isPrimary: true, cancelable: true })),
    );
  bridge.heard();
  return {
    find,
    face,
    touch,
    rerender: (changes: Partial<DeskClockViewProps>) => rerender(view(changes)),
    async pick(id: string) {
      picked = id;
      await touch('contextmenu');
      bridge.heard();
    },
  };
}

const canvas = '[data-desk-canvas="true"]';

it('is held by its face and opened with a double click, unless it is locked', async () => {
  const { touch, pick, find } = await showClock();
  await touch('pointerdown');
  await touch('dblclick');
  expect(bridge.heard()).toEqual([['emoji-pack-window-drag-start'], ['emoji-pack-toggle-fullscreen']]);
  expect(find('[data-corner]')).not.toBeNull();
  await pick('lock');
  await touch('pointerdown');
  expect([bridge.heard(), find('[data-corner]')]).toEqual([[], null]);
});

it('opens its menu for the keyboard, but not for a mouse on the toolbar', async () => {
  const { find } = await showClock();
  const ask = (button: number) =>
    act(async () => {
      find('[role="toolbar"] button')?.dispatchEvent(new MouseEvent('contextmenu', { bubbles: true, button }));
    });
  await ask(2);
  expect(bridge.heard()).toEqual([]);
  await ask(-1);
  expect(bridge.heard().map(([channel]) => channel)).toEqual(['emoji-pack-context-menu']);
});

it.each([
  ['the time in its zone', 'code', '6:41 PM'],
  ['the date', 'calendar', 'Friday, January 1, 2027'],
  ['nothing of a decoration', 'decor', undefined],
])('tells a screen reader %s', async (_what, clockType, expected) => {
  vi.setSystemTime('2027-01-01T09:41:00Z');
  localStorage.setItem('clock-time-zone:7', 'Asia/Tokyo');
  const { find } = await showClock({ emoji: { ...emoji, clockType } });
  expect(find('time')?.textContent?.replace('\u202f', ' ')).toBe(expected);
  localStorage.clear();
  vi.useRealTimers();
});

it('stands alone in full screen', async () => {
  const { touch, pick, find, face } = await showClock();
  await pick('opacity:60');
  expect([face.style.opacity, find(canvas)?.style.borderRadius]).toEqual(['0.6', '40px']);
  bridge.emit('emoji-pack-fullscreen-changed', true);
  expect([face.style.opacity, find(canvas)?.style.borderRadius]).toEqual(['1', '0px']);
  expect(find('[role="toolbar"]')).toBeNull();
  bridge.heard();
  for (const type of ['pointerdown', 'dblclick', 'contextmenu']) await touch(type);
  expect(bridge.heard().filter(([channel]) => String(channel).startsWith('emoji-pack'))).toEqual([]);
});

it('rounds its corners as far as they go, and comes back to the menu', async () => {
  const { pick, find } = await showClock();
  vi.spyOn(find(canvas) as HTMLElement, 'offsetWidth', 'get').mockReturnValue(300);
  vi.spyOn(find(canvas) as HTMLElement, 'offsetHeight', 'get').mockReturnValue(150);
  await pick('radius');
  expect(radiusDialog).toMatchObject({ visible: true, value: 40, maxRadius: 75 });
  act(() => radiusDialog.onChange(75));
  expect(find(canvas)?.style.borderRadius).toBe('75px');
  picked = null;
  await act(async () => radiusDialog.onBack());
  expect([radiusDialog.visible, bridge.heard()[0]?.[0]]).toEqual([false, 'emoji-pack-context-menu']);
});

it('leaves a decoration its shape, and the screen', async () => {
  const { touch, find } = await showClock({ emoji: { ...emoji, clockType: 'decor' } });
  await touch('dblclick');
  bridge.emit('emoji-pack-request-fullscreen');
  expect([bridge.heard(), find(canvas)?.style.borderRadius]).toEqual([[], '0px']);
});

it('announces the clock when it has changed, and nothing of one that leaves', async () => {
  const { rerender, find } = await showClock();
  rerender({ clockVisible: false });
  expect(published).toMatchObject([{ clockId: 7, hasSecondHand: true, isCalendar: false, ownControls: [] }]);
  rerender({ emoji: { ...emoji, id: 8, clockType: 'calendar' } });
  rerender({ active: false });
  expect(published.map(({ clockId, isCalendar }) => [clockId, isCalendar])).toEqual([
    [7, false],
    [8, true],
  ]);
  expect(find(canvas)).toBeNull();
});
