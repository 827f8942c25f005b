/*
 * Turns each input that arrives from the browser tab into a call on the simulated desktop: its
 * windows, menus, screens, films or browsers. The function that `createUserInput` returns picks
 * the action by the input's `kind`. Windows are looked up by name again for each input that names
 * one, so nothing here holds on to a window that may have closed. Only a drag keeps state between
 * inputs, namely the bounds its window had at the start.
 */
import type { Rectangle } from '../../platform';
import type { SimulatedDesktop } from '../desktop';
import { SimulatedWindow } from '../model/window';
import type { Standing } from '../model/windows';
import type { FromUser } from '../wire/protocol';
import type { BrowserWindows } from './browserWindows';
import { nameOf } from './drawDesktop';

type Input<Kind extends FromUser['kind']> = Extract<FromUser, { kind: Kind }>;
/**
 * One action for each kind, so a kind added to the protocol won't compile until it has an action
 * here.
 */
type Actions = { readonly [Kind in FromUser['kind']]: (input: Input<Kind>) => void };

/** Carries out on the desktop what its user does in the browser tab. */
export function createUserInput(
  desktop: SimulatedDesktop,
  browsers: BrowserWindows,
  hasFixedDisplays: boolean,
): (input: FromUser) => void {
  const { menus, screens, application, windows } = desktop;
  // Bounds at the start of each drag, by window name. `by` is applied to these and not to the last
  // position: a window that starts at x 100 and gets moves by 10 and then 25 stands at 110 and
  // then at 125.
  const dragStarts = new Map<string, Rectangle>();
  const find = (name: string | null): Standing | undefined => windows.standing().find((one) => nameOf(one) === name);

  const fitDisplay = (input: Input<'hello' | 'resized'>) => {
    if (!hasFixedDisplays) screens.setDisplays([displayFor(input)]);
  };

  const actions: Actions = {
    hello: fitDisplay,
    resized: fitDisplay,
    cursor: ({ at, isHeld }) => screens.moveCursor(at, isHeld),
    press({ on }) {
      // An open menu goes first, wherever the press lands. A press on no known window then takes
      // the focus away with null.
      menus.open?.dismiss();
      const one = find(on);
      if (one instanceof SimulatedWindow) one.press();
      else windows.focus(one ?? null);
    },
    drag({ on, phase, by, edge }) {
      const one = find(on);
      if (!one) return;
      if (phase === 'start') dragStarts.set(on, one instanceof SimulatedWindow ? one.getBounds() : one.bounds);
      const start = dragStarts.get(on);
      if (phase === 'end') {
        dragStarts.delete(on);
        if (one instanceof SimulatedWindow) one.release();
      }
      // A move whose start was never seen has no bounds to count from, so it is dropped.
      if (phase !== 'move' || !start) return;
      if (!(one instanceof SimulatedWindow)) browsers.drag(one, start, by, edge);
      else if (edge) one.dragEdge(start, edge, by);
      else one.dragTo({ x: start.x + by.x, y: start.y + by.y });
    },
    button({ on, button }) {
      const one = find(on);
      if (one instanceof SimulatedWindow) {
        if (button === 'close') one.close();
        else if (button === 'minimize') one.minimize();
        else one.zoom({ staysOnDesktop: button === 'fill' });
      } else if (one && button === 'close') browsers.close(one);
    },
    restore(input) {
      const window = windows.byId(input.window);
      if (window?.isMinimized) window.restore();
      else window?.press();
    },
    activate() {
      windows.activate();
      const own = windows.stack();
      // When none of the windows can take the focus, the last minimized one in the stack comes
      // back, before the application hears of the click.
      if (!own.some((window) => window.canFocus)) own.findLast((window) => window.isMinimized)?.restore();
      application.activate();
    },
    menu({ menu, path }) {
      // A popup is matched by its id, so a late input for a menu that has closed can't pick from
      // the one that took its place.
      if (menu === 'application') {
        if (path) menus.pick(path);
      } else if (menus.open?.id === menu) {
        if (path) menus.open.pick(path);
        else menus.open.dismiss();
      }
    },
    box(input) {
      const box = menus.messageBoxes.find(({ id }) => id === input.box);
      // Compared with null because button 0 is a real answer.
      if (input.button === null) box?.dismiss();
      else box?.press(input.button);
    },
    tray(input) {
      const tray = menus.trays.find(({ id }) => id === input.tray);
      if (input.isSecondary) tray?.secondaryClick();
      else tray?.click();
    },
    film({ display, isPlaying }) {
      if (isPlaying) desktop.films.play(display);
      else desktop.films.end(display);
    },
    browse: ({ browser, address }) => browsers.follow(browser, address),
  };

  return (input) => {
    // TypeScript can't tie the action it looked up to this input's type. The cast holds because
    // the input's own `kind` is the key.
    const action = actions[input.kind] as (given: FromUser) => void;
    action(input);
  };
}

/** A display that fills the browser; when that is too small for the application, one of its shape that fits. */
function displayFor({ size, scaleFactor }: Input<'hello' | 'resized'>) {
  const LEAST = { width: 1360, height: 920 };
  // One factor for both sides keeps the shape, and it is never below 1. A browser of 680 by 920
  // gives max(1, 2, 1) = 2, so the display is 1360 by 1840.
  const enlarged = Math.max(1, LEAST.width / size.width, LEAST.height / size.height);
  const width = Math.round(size.width * enlarged);
  const height = Math.round(size.height * enlarged);
  return { bounds: { x: 0, y: 0, width, height }, scaleFactor };
}
