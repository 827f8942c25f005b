import { afterEach, beforeEach, expect, it } from 'vitest';
import type { SimulatedWindow } from '../platform/simulated/model/window';
import { createTestDesktop, type TestDesktop } from '../testing/testDesktop';
import { createMainWindowAccess } from './mainWindowAccess';
import { followReturnToProgram, showAlone } from './showAlone';
import { windowState } from './windowState';

let desktop: TestDesktop;
let main: SimulatedWindow;
let clock: SimulatedWindow;
let other: SimulatedWindow;
let cover: SimulatedWindow;
beforeEach(() => {
  desktop = createTestDesktop({ identity: { system: 'darwin' } });
  const create = (options = {}) => desktop.windows.create({ width: 100, height: 100, ...options });
  [main, clock, other] = [create(), create(), create()];
  cover = create({ show: false, focusable: false, kind: 'overlay' });
  windowState.mainWindow = main;
  followReturnToProgram(() => [other, clock]);
  desktop.application.hide();
});
afterEach(() => {
  windowState.mainWindow = null;
  desktop.remove();
});

const inSight = () => desktop.windows.all().filter(({ isVisible }) => isVisible);

it('a window of a hidden program shows without the others, and without the keyboard', () => {
  cover.showInactive();
  expect(inSight()).toEqual([]);
  showAlone(cover);
  expect([inSight(), desktop.windows.focused()]).toEqual([[cover], null]);
  cover.destroy();
  expect(inSight()).toEqual([]);
  desktop.windows.activate();
  expect([inSight(), desktop.windows.focused()]).toEqual([[main, clock, other], main]);
});

it('a click on it brings back no others, the program’s icon does', () => {
  showAlone(clock);
  clock.press();
  expect(inSight()).toEqual([clock]);
  showAlone(other);
  other.hide();
  desktop.application.activate();
  expect(inSight()).toEqual([main, clock]);
});

it('whoever opens the main window gets all that was hidden, and the clocks lie on each other as before', async () => {
  showAlone(cover);
  desktop.windows.activate();
  expect(inSight()).toEqual([main, clock, other, cover]);
  desktop.application.hide();
  showAlone(cover);
  cover.hide();
  await createMainWindowAccess(async () => {})(true);
  expect(inSight()).toEqual([main, clock, other]);
  expect(desktop.windows.stack()).toEqual([cover, other, clock, main]);
});
