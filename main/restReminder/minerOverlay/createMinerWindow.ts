import { windowAddress } from '../../core/appPages';
import { type DesktopWindow, type Display, platform } from '../../platform/platform';
import { createSheet } from '../../windows/createSheet';
import { liftAboveAll } from '../liftAboveAll';
import { noteMinerWindow } from '../minerPresence';

export interface NewMinerWindow {
  readonly window: DesktopWindow;
  /** Of its page, which isn't loaded yet. */
  readonly address: string;
}

/** A hidden window over the whole display, that lets the mouse through. One that only peeks never has the keyboard. */
export function createMinerWindow({ id, bounds }: Display, isPrimary: boolean, onlyPeeks = false): NewMinerWindow {
  const { identity } = platform();
  const window = createSheet(bounds, {
    kind: 'overlay',
    // Linux settles this for good when the window is made.
    focusable: identity.system === 'linux' && !onlyPeeks,
    // Windows takes the keyboard from no other.
    minimizable: identity.system === 'win32',
    takesFirstPress: true,
    mayExceedScreen: true,
  });
  noteMinerWindow(window);
  window.setClickThrough(true);
  liftAboveAll(window);
  return {
    window,
    address: windowAddress('reminder', { mode: 'miner', display: `${id}`, primary: isPrimary ? '1' : '0' }),
  };
}
