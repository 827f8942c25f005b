import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { ClockPanelPlan } from '../../../shared/channels';
import {
  type ClockDesktop,
  createClockDesktop,
  LEFT,
  type PlacedClock,
  placeClock,
  RIGHT,
} from '../testing/placedClock';
import { planClockPanel } from './panelPlan';

describe('the plan', () => {
  const WORK_AREA = { x: 0, y: 0, width: 1600, height: 960 };
  const plan = (x: number, y: number, edge: number, workArea = WORK_AREA) =>
    planClockPanel({ x, y, width: edge, height: edge + 56 }, workArea);

  it('puts the panel to the right of the clock, which stays where it is', () => {
    expect(plan(100, 200, 300)).toEqual({
      bounds: { x: 100, y: 115, width: 652, height: 470 },
      clock: { x: 0, y: 85, width: 300, height: 356 },
      panel: { x: 312, y: 0, width: 340, height: 470 },
    });
  });

  it('puts it to the left where the right is narrow', () => {
    expect(plan(1200, 200, 300)).toEqual({
      bounds: { x: 848, y: 115, width: 652, height: 470 },
      clock: { x: 352, y: 85, width: 300, height: 356 },
      panel: { x: 0, y: 0, width: 340, height: 470 },
    });
  });

  it.each([
    ['shrinks with a small clock', plan(100, 200, 200), { width: 289, height: 400 }],
    ['takes what room there is', plan(350, 200, 300, { ...WORK_AREA, width: 750 }), { x: 0, width: 338 }],
    ['is no higher than the work area', plan(100, 0, 300, { ...WORK_AREA, height: 400 }), { y: 0, height: 400 }],
  ])('%s', (_what, planned, panel) => {
    expect(planned).toMatchObject({ panel });
  });

  it('ends at the edge of the work area', () => {
    expect(plan(100, 600, 300)?.bounds).toEqual({ x: 100, y: 490, width: 652, height: 470 });
  });

  it('is none where a panel could not be used', () => {
    expect([plan(20, 0, 1040, { ...WORK_AREA, width: 1080 }), plan(0, 0, 300, { ...WORK_AREA, width: 511 })]).toEqual([
      null,
      null,
    ]);
    expect(plan(0, 0, 300, { ...WORK_AREA, width: 512 })?.panel.width).toBe(200);
  });
});

describe('a window that grows for its panel', () => {
  const FACE = { x: 100, y: 200, width: 300, height: 300 };
  let desktop: ClockDesktop;
  let clock: PlacedClock;
  beforeEach(async () => {
    desktop = createClockDesktop();
    clock = await placeClock(desktop, FACE);
  });
  afterEach(() => desktop.remove());

  const askPlan = async () => (await clock.page.invoke('emoji-pack-plan-panel')) as ClockPanelPlan;
  const expand = (plan: unknown, token = '1') => clock.page.invoke('emoji-pack-expand-for-panel', token, plan);
  const restore = (token = '1') => clock.page.invoke('emoji-pack-restore-bounds', token);

  it('comes back from a display that is unplugged, without its panel', async () => {
    desktop.remove();
    desktop = createClockDesktop({ identity: { system: 'darwin' }, displays: [LEFT, RIGHT] });
    clock = await placeClock(desktop, { ...FACE, x: RIGHT.bounds.x + 100 });
    expect(await expand(await askPlan())).toBe(true);
    desktop.screens.setDisplays([LEFT]);
    expect(clock.window.getBounds().x).toBeLessThan(LEFT.bounds.width);
  });

  it('takes every click until it is as before', async () => {
    const plan = await askPlan();
    desktop.screens.moveCursor({ x: 110, y: 120 });
    expect(await expand(plan)).toBe(true);
    expect([clock.window.getBounds(), clock.window.clickThrough]).toEqual([plan.bounds, 'off']);
    expect(await expand(plan, '2')).toBe(false);
    await restore('2');
    expect(clock.window.getBounds()).toEqual(plan.bounds);
    await restore();
    expect([clock.face(), clock.window.clickThrough]).toEqual([FACE, 'on']);
  });

  it.each([
    ['darwin', 'floating'],
    ['win32', 'screen-saver'],
  ])('on %s stays at the level "%s", where the words of an input method can be seen', async (system, level) => {
    desktop.remove();
    desktop = createClockDesktop({ identity: { system } });
    clock = await placeClock(desktop, FACE);
    await expand(await askPlan());
    expect(clock.window).toMatchObject({ isAlwaysOnTop: true, level });
    await restore();
    expect(clock.window).toMatchObject({ isAlwaysOnTop: true, level: 'screen-saver' });
  });

  it('needs a plan that still holds', async () => {
    const plan = await askPlan();
    clock.window.setBounds({ ...clock.window.getBounds(), x: 101 });
    expect([await expand(plan), await expand(null)]).toEqual([false, false]);
    clock.page.sendMessage('emoji-pack-toggle-fullscreen');
    expect([await askPlan(), await expand(plan)]).toEqual([null, false]);
  });

  it.each<[string, () => unknown]>([
    ['its page loads anew', () => clock.window.page.reload()],
    ['its page is gone', () => clock.page.crash()],
    [
      'it has been in full screen',
      async () => {
        clock.page.sendMessage('emoji-pack-toggle-fullscreen');
        await desktop.pass(1000);
        clock.page.pressKey('Escape');
        await desktop.pass(1000);
      },
    ],
  ])('is as before when %s', async (_what, act) => {
    await expand(await askPlan());
    await act();
    expect(clock.face()).toEqual(FACE);
  });

  it('goes back to where its clock was moved to, on a display that is there', async () => {
    await expand(await askPlan());
    desktop.screens.moveCursor({ x: 150, y: 300 });
    clock.page.sendMessage('emoji-pack-window-drag-start');
    desktop.screens.moveCursor({ x: 190, y: 310 });
    clock.page.sendMessage('emoji-pack-window-drag-move');
    clock.page.sendMessage('emoji-pack-window-drag-end');
    await restore();
    expect(clock.face()).toEqual({ ...FACE, x: 140, y: 210 });

    clock.window.setBounds({ ...clock.window.getBounds(), x: 1700 });
    await expand(await askPlan());
    desktop.screens.setDisplays([LEFT]);
    await restore();
    expect(clock.face()).toMatchObject({ width: 300, height: 300 });
    expect(clock.face().x).toBeLessThanOrEqual(1300);
  });

  it('stays as it is when the system refuses', async () => {
    const plan = await askPlan();
    vi.spyOn(clock.window, 'setBounds').mockImplementationOnce(() => {
      throw new Error('refused');
    });
    await expect(expand(plan)).rejects.toThrow('refused');
    expect([clock.face(), await expand(plan)]).toEqual([FACE, true]);
  });
});
