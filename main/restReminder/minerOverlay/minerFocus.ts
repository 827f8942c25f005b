import { type DesktopWindow, platform } from '../../platform/platform';
import { hideWindow } from '../../windows/hideWindow';
import { liftAboveAll } from '../liftAboveAll';
import type { MinerWindow } from './openMinerWindow';

/** Our window that had the keyboard before the miner took it; null: another program had it. There is one keyboard. */
let owner: DesktopWindow | null = null;

/** `miners`: those of the same break. */
export function takeMinerFocus({ window }: MinerWindow, miners: readonly MinerWindow[]): void {
  const before = platform().windows.focused();
  if (!miners.some((miner) => miner.window === before)) owner = before;
  window.show();
  window.focus();
}

/** macOS hands the keyboard of a window that goes to whichever other one of the program lies on top. */
function withoutHeirs(leaving: readonly DesktopWindow[], go: () => void): void {
  const { identity, windows } = platform();
  const isHeir = (window: DesktopWindow) => window.isVisible && window.isFocusable && !leaving.includes(window);
  const heirs = identity.system === 'darwin' ? windows.all().filter(isHeir) : [];
  for (const window of heirs) window.setFocusable(false);
  go();
  for (const window of heirs) window.setFocusable(true);
}

/** The windows let mouse and keyboard go. Whichever had the keyboard is hidden then. */
export function releaseMinerFocus(miners: readonly MinerWindow[]): void {
  const present = miners.filter(({ window }) => !window.isDestroyed);
  const windows = present.map(({ window }) => window);
  const letGo = () => {
    for (const miner of present) {
      if (miner.window.isFocused) {
        hideWindow(miner.window);
        liftAboveAll(miner.window);
      }
      miner.setGrip('nothing');
      if (miner.window.isFocused) miner.window.blur();
    }
  };
  if (!windows.some(({ isFocused }) => isFocused)) {
    letGo();
    return;
  }
  withoutHeirs(windows, letGo);
  if (owner?.isVisible) owner.focus();
}
