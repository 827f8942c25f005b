import { type Display, type PageContents, platform } from '../../platform/platform';
import { showAlone } from '../../windows/showAlone';
import { holdEscape } from './holdEscape';
import { releaseMinerFocus, takeMinerFocus } from './minerFocus';
import { type MinerWindow, type MinerWindowListeners, openMinerWindow } from './openMinerWindow';

/** The windows of one break, and what they take from the user together: the mouse, the keyboard, Escape. */
export interface MinerWindows {
  /** The primary display's first. */
  readonly all: readonly MinerWindow[];
  readonly ready: readonly MinerWindow[];
  find(page: PageContents): MinerWindow | undefined;
  /** The ready ones take mouse and keyboard. Whoever has turned to another program since isn't called back. */
  cover(): void;
  /** The user goes back to work there, while the miner waves. */
  letGo(leaving: readonly MinerWindow[]): void;
  remove(leaving: readonly MinerWindow[]): void;
  /** They stay, and are this break's no more. */
  release(leaving: readonly MinerWindow[]): void;
  /** A new display has none before the next break. */
  followDisplays(): void;
}

export interface MinerWindowsListeners {
  /** One is ready, or has gone. */
  readonly onChange: () => void;
  /** A page has died or can't be had. */
  readonly onFailure: () => void;
  readonly onEscape: (page: PageContents) => void;
}

export function openMinerWindows(
  displays: readonly Display[],
  onlyPeeks: boolean,
  { onChange, onFailure, onEscape }: MinerWindowsListeners,
): MinerWindows {
  let all: readonly MinerWindow[] = [];
  let hasKeyboard = false;

  const covering = () => all.filter(({ grip }) => grip === 'mouse and keys');
  const escapeKey = holdEscape(() => {
    const [one] = covering();
    if (one) onEscape(one.window.page);
  });

  function release(leaving: readonly MinerWindow[]): void {
    all = all.filter((one) => !leaving.includes(one));
    releaseMinerFocus(leaving);
    // Escape needs a window that has it.
    hasKeyboard = false;
    escapeKey.follow(covering().length > 0);
  }

  function remove(leaving: readonly MinerWindow[]): void {
    release(leaving);
    for (const one of leaving) {
      if (onlyPeeks) one.duck();
      else one.destroy();
    }
  }

  const whileHere = (act: (one: MinerWindow) => void) => (one: MinerWindow) => {
    if (all.includes(one)) act(one);
  };
  const listeners: MinerWindowListeners = {
    onReady: whileHere(onChange),
    onLost: whileHere((one) => {
      remove([one]);
      onChange();
    }),
    onFailure: whileHere(onFailure),
    onEscape,
  };
  all = displays.map((display, index) => openMinerWindow(display, index, onlyPeeks, listeners));

  return {
    get all() {
      return all;
    },
    get ready() {
      return all.filter(({ isReady }) => isReady);
    },
    find: (page) => all.find(({ window }) => window.page === page),
    cover() {
      for (const one of all) if (one.isReady) one.setGrip('mouse and keys');
      // Asked each second: whatever has opened or come forward since lies beneath again.
      for (const { window } of covering()) window.moveToTop();
      const [first] = covering();
      if (!first) return;
      if (!hasKeyboard) takeMinerFocus(first, all);
      hasKeyboard = true;
      escapeKey.follow(true);
    },
    letGo(leaving) {
      releaseMinerFocus(leaving.filter(({ grip }) => grip !== 'nothing'));
      for (const { grip, isShown, window } of all) {
        if (grip !== 'nothing' || !isShown) continue;
        if (!window.isVisible) showAlone(window);
        // Whoever has got the keyboard back may have come to lie over a miner who still waves.
        window.moveToTop();
      }
      escapeKey.follow(covering().length > 0);
    },
    remove,
    release,
    followDisplays() {
      const present = platform().screens.all();
      for (const one of all) {
        const display = present.find(({ id }) => id === one.displayId);
        if (display) {
          one.window.setBounds(display.bounds);
          one.refreshRate = display.refreshRate;
        } else remove([one]);
      }
      onChange();
    },
  };
}
