import type { MinerOverlayState } from '../../../shared/channels';
import { MINER_STAGGER_SECONDS } from '../../../shared/restReminder/minerTiming';
import { log } from '../../core/log';
import { sendTo } from '../../core/messages';
import type { DesktopWindow, Display, PageContents, Rectangle } from '../../platform/platform';
import { loadPage } from '../../windows/pageState';
import { showAlone } from '../../windows/showAlone';
import { watchPulse } from '../watchPulse';
import { createMinerWindow } from './createMinerWindow';
import { type BubbleOffer, offerBubble } from './offerBubble';

/** What a window takes from whatever lies below it. On the bubble of a miner who looks in, it takes the mouse alone. */
type Grip = 'nothing' | 'bubble' | 'mouse and keys';

/** In which the miner who has looked in ducks back out of sight. */
const DUCK_MS = 180;

/** A break's window on one display. */
export interface MinerWindow {
  readonly window: DesktopWindow;
  readonly displayId: number;
  readonly isPrimary: boolean;
  /** Seconds by which its cover starts late. */
  readonly delay: number;
  refreshRate: number;
  /** The user holds the miner there, or he is on his way back. */
  isBusy: boolean;
  /** Its scene from outside has broken. */
  hasFailed: boolean;
  /** There is something to see, and a script that plays it: without one it would be a dead sheet over the desktop. */
  readonly isReady: boolean;
  readonly isShown: boolean;
  readonly grip: Grip;
  /** Its page has asked what there is to do. */
  greet(): void;
  show(): void;
  setGrip(grip: Grip): void;
  /** Set while the grip is "bubble". */
  readonly bubble: BubbleOffer | null;
  /** Its page has told where there is something to see, perhaps before the window is ready. */
  showWithin(areas: readonly Rectangle[]): void;
  tell(state: MinerOverlayState): void;
  /** The miner who has looked in goes the way he came, and the window with him. */
  duck(): void;
  destroy(): void;
}

export interface MinerWindowListeners {
  readonly onReady: (one: MinerWindow) => void;
  /** Closed, or its page answers no more: then it may still stand there. */
  readonly onLost: (one: MinerWindow) => void;
  /** The page has died or can't be had. */
  readonly onFailure: (one: MinerWindow) => void;
  readonly onEscape: (page: PageContents) => void;
}

/** Opens the window of one display, hidden; `index` is the display's place in the row. */
export function openMinerWindow(
  display: Display,
  index: number,
  onlyPeeks: boolean,
  { onReady, onLost, onFailure, onEscape }: MinerWindowListeners,
): MinerWindow {
  const isPrimary = index === 0;
  const { window, address } = createMinerWindow(display, isPrimary, onlyPeeks);
  const { page } = window;
  let isDrawn = false;
  let isListening = false;
  let isShown = false;
  let grip: Grip = 'nothing';
  let told: MinerOverlayState | null = null;
  let stopWatching = () => {};
  let bubble: BubbleOffer | null = null;
  let areas: readonly Rectangle[] = [];

  function advance(step: () => void): void {
    const wasReady = one.isReady;
    step();
    if (wasReady || !one.isReady) return;
    stopWatching = watchPulse(page, () => {
      log.warn('[rest-reminder] miner page hangs', { display: display.id });
      onLost(one);
    });
    onReady(one);
  }

  const one: MinerWindow = {
    window,
    displayId: display.id,
    isPrimary,
    delay: MINER_STAGGER_SECONDS * index,
    refreshRate: display.refreshRate,
    isBusy: false,
    hasFailed: false,
    get isReady() {
      return isDrawn && isListening;
    },
    get isShown() {
      return isShown;
    },
    get grip() {
      return grip;
    },
    get bubble() {
      return bubble;
    },
    greet: () =>
      advance(() => {
        isListening = true;
      }),
    show() {
      isShown = true;
      if (!window.isVisible) showAlone(window);
    },
    setGrip(next) {
      if (next === grip) return;
      const hadKeys = grip === 'mouse and keys';
      const hasKeys = next === 'mouse and keys';
      grip = next;
      // Only when it changes: on Windows it costs a window the keyboard to be told again.
      if (hadKeys !== hasKeys) window.setFocusable(hasKeys);
      window.setClickThrough(!hasKeys);
      bubble?.end();
      bubble = next === 'bubble' ? offerBubble(window) : null;
      if (areas.length > 0) bubble?.showWithin(areas);
    },
    showWithin(next) {
      areas = next;
      bubble?.showWithin(areas);
    },
    tell(state) {
      told = state;
      sendTo(page, 'fly-miner-changed', state);
    },
    duck() {
      if (!isShown || !told) one.destroy();
      else if (told.stage !== 'hidden') {
        one.tell({ ...told, stage: 'hidden' });
        setTimeout(one.destroy, DUCK_MS);
      }
    },
    destroy() {
      stopWatching();
      bubble?.end();
      if (!window.isDestroyed) window.destroy();
    },
  };

  window.on('ready-to-show', () =>
    advance(() => {
      isDrawn = true;
    }),
  );
  window.on('closed', () => onLost(one));
  page.on('gone', () => onFailure(one));
  // The key is the program's: a page that hangs can't keep anybody there.
  page.on('key-down', (event, { key, isRepeat }) => {
    if (key !== 'Escape') return;
    event.preventDefault();
    if (!isRepeat) onEscape(page);
  });
  loadPage(page, address).catch(() => onFailure(one));
  return one;
}
