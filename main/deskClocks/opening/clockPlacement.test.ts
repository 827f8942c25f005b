import { afterEach, expect, it } from 'vitest';
import { type ClockDesk, createClockDesk } from '../testing/clockDesk';
import { placeImageWindow } from './clockPlacement';

const SCREEN = { x: 0, y: 0, width: 1920, height: 1080 };
const main = (x: number, width = 1300) => ({ x, y: 40, width, height: 800 });

it.each([
  ['to its right', main(100), 0, [1416, 120]],
  ['to its left where the right is too small', main(500), 0, [184, 120]],
  ['at the edge where it leaves no room', main(50, 1820), 0, [1604, 120]],
  ['a step further with every clock', main(100), 2, [1472, 176]],
  ['never out of sight', main(100), 40, [1604, 764]],
  ['in the middle without it', null, 1, [838, 418]],
])('a clock opens beside the main window: %s', (_place, window, openCount, [x, y]) => {
  expect(placeImageWindow(window, SCREEN, 300, openCount)).toEqual({ x, y, width: 300, height: 356 });
});

let desk: ClockDesk | undefined;
afterEach(() => desk?.remove());

const LEFT = { bounds: { x: -1600, y: 0, width: 1600, height: 1000 } };
const MAIN = { bounds: { x: 0, y: 0, width: 1920, height: 1080 } };

it.each(['darwin', 'win32', 'linux'])(
  'on the display of the main window, or under the cursor, on %s',
  async (system) => {
    desk = await createClockDesk({ identity: { system }, displays: [MAIN, LEFT] });
    expect((await desk.place(1))?.getBounds()).toMatchObject({ x: 1416, y: 120 });

    desk.main.setBounds({ x: -1500, y: 40, width: 1100, height: 800 });
    expect((await desk.place(2, { size: 'S' }))?.getBounds()).toEqual({ x: -356, y: 148, width: 200, height: 256 });

    desk.screens.moveCursor({ x: -800, y: 500 });
    desk.main.minimize();
    const { workArea } = desk.screens.nearest({ x: -800, y: 500 });
    const clock = await desk.place(3, { size: 'L' });
    expect(clock?.getBounds()).toEqual({
      x: -1020 + 56,
      y: Math.round(workArea.y + (workArea.height - 440) / 2 + 56),
      width: 440,
      height: 496,
    });
  },
);
