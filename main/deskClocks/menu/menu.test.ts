import { afterEach, describe, expect, it } from 'vitest';
import type { ClockMenuItem } from '../../../shared/channels';
import { type ClockDesktop, createClockDesktop, type PlacedClock, placeClock } from '../testing/placedClock';
import { toMenuTemplate } from './menuTemplate';

describe('of what a page sends, a native menu shows', () => {
  const item = (entry: unknown) => toMenuTemplate([entry], () => {})[0];

  it.each<[string, unknown, unknown]>([
    ['a separator', { type: 'separator', label: 'x' }, { kind: 'separator' }],
    [
      'a checkbox',
      { label: 'Pin', type: 'checkbox', checked: true },
      { kind: 'checkbox', label: 'Pin', checked: true },
    ],
    ['a radio item', { label: 'S', type: 'radio', checked: 1 }, { kind: 'radio', label: 'S', checked: false }],
    ['an unknown type', { label: 'Pin', type: 'button' }, { kind: 'item', label: 'Pin' }],
    ['a grey item', { label: 'Pin', enabled: false }, { kind: 'item', label: 'Pin', enabled: false }],
    [
      'keys that it does not listen to',
      { label: 'Full', accelerator: 'CmdOrCtrl+F' },
      { kind: 'item', label: 'Full', accelerator: 'CmdOrCtrl+F', listensToAccelerator: false },
    ],
    ['no endless keys', { label: 'Full', accelerator: 'F'.repeat(25) }, { kind: 'item', label: 'Full' }],
    [
      'one level of submenus',
      { label: 'Size', submenu: [{ label: 'S', submenu: [{ label: 'xs' }] }] },
      { kind: 'submenu', label: 'Size', items: [{ kind: 'item', label: 'S', enabled: true }] },
    ],
    ['an item instead of an empty submenu', { label: 'Size', submenu: [null] }, { kind: 'item', label: 'Size' }],
  ])('%s', (_what, entry, shown) => {
    expect(item(entry)).toEqual({ ...(_what === 'a separator' ? {} : { enabled: true }), ...(shown as object) });
  });

  it.each([null, 'Pin', {}, { label: '' }, { label: 7 }, { label: 'x'.repeat(121) }])('nothing for %j', (entry) => {
    expect(item(entry)).toBeUndefined();
  });

  it('48 entries a level', () => {
    const many = Array.from({ length: 60 }, (_, index) => (index === 0 ? null : { label: `${index}` }));
    expect([toMenuTemplate(many, () => {}).length, toMenuTemplate({ length: 1 }, () => {})]).toEqual([47, []]);
  });
});

describe('a clock’s menu', () => {
  let desktop: ClockDesktop;
  let clock: PlacedClock;
  afterEach(() => desktop.remove());
  const start = async () => {
    desktop = createClockDesktop();
    clock = await placeClock(desktop, { x: 100, y: 100, width: 300, height: 300 });
  };
  const ITEMS: ClockMenuItem[] = [
    { label: 'Lock', id: 'lock' },
    { label: 'Plain' },
    { label: 'Long', id: 'x'.repeat(81) },
    { label: 'Size', id: 'size', submenu: [{ label: 'M', id: 'size:M' }] },
  ];
  const open = () => clock.page.invoke('emoji-pack-context-menu', ITEMS);

  it.each([
    ['Lock', 'lock'],
    ['Plain', null],
    ['Long', null],
    ['M', 'size:M'],
    [null, null],
  ])('answers what was picked: %s', async (label, id) => {
    await start();
    const answer = open();
    expect(desktop.menus.open?.window).toBe(clock.window);
    if (label) desktop.menus.open?.pick(label);
    else desktop.menus.open?.dismiss();
    await desktop.pass(10);
    expect(await answer).toBe(id);
  });

  it('stays closed in full screen, without items and for other windows', async () => {
    await start();
    expect(await clock.page.invoke('emoji-pack-context-menu', [{}])).toBeNull();
    clock.page.sendMessage('emoji-pack-toggle-fullscreen');
    expect(await open()).toBeNull();
  });
});
