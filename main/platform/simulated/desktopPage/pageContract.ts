import type { Point, Rectangle } from '../../platform';
import type { EditCommand } from '../model/pageRenderer';
import type { FromPage, Packed } from '../wire/protocol';

/** What every page on the desktop must know about its surroundings. */
export interface PageConditions {
  readonly isVisible: boolean;
  readonly isDark: boolean;
  readonly hasReducedMotion: boolean;
  readonly clockOffset: number;
}

export interface Keystroke {
  readonly key: string;
  readonly code: string;
  readonly altKey: boolean;
  readonly ctrlKey: boolean;
  readonly metaKey: boolean;
  readonly shiftKey: boolean;
}

export interface PointerReport {
  /** On the screen of the machine. */
  readonly screen: Point;
  /** In the page. */
  readonly client: Point;
  readonly altKey: boolean;
  /** A button is down. */
  readonly isHeld: boolean;
}

/** What the desktop gives to the script that runs first in a page. */
export interface PageHost {
  readonly page: number;
  readonly load: number;
  readonly system: string;
  readonly hasBridge: boolean;
  /** Outlives the page's documents, and ends with its window. */
  readonly storage: Map<string, string>;
  readonly conditions: PageConditions;
  tell(message: FromPage): void;
  ask(channel: string, args: Packed): Packed;
  /** False: an open menu or the main process keeps the key from the page. */
  mayHaveKey(key: string, isRepeat: boolean): boolean;
  /** True: the key was a menu's shortcut. */
  tryShortcut(key: Keystroke): boolean;
  /** A click in the page, anywhere but in a drag region. */
  pressed(report: PointerReport): void;
  pointerMoved(report: PointerReport): void;
  pointerReleased(): void;
  startDrag(screen: Point): void;
  fillDesktop(): void;
  /** The keyboard came to the page, or went from it: perhaps to a frame inside another page. */
  keyboardMoved(): void;
  /** A frame inside the page has gone, perhaps with the keyboard. */
  keyboardLost(): void;
  /** Background of the frame: it must name the same scheme as the page, or the frame turns opaque. */
  setColorScheme(scheme: string): void;
  /** From the machine's screen to the desktop. */
  toDesktop(screen: Point): Point;
  windowBounds(): Rectangle;
}

/** What the page's first script gives to the desktop. */
export interface PageControls {
  receive(channel: string, args: Packed): void;
  settle(call: number, value: Packed | undefined, failure: string | undefined): void;
  moveTo(fragment: string): void;
  mayUnload(): boolean;
  edit(command: EditCommand): void;
  throwError(message: string): void;
  takeKeyboard(): void;
  /** The cursor passes over a window that lets clicks through. null: it has left. */
  pointerPassed(report: PointerReport | null): void;
  apply(conditions: PageConditions): void;
}

declare global {
  interface Window {
    /** On the desktop's own window. Answers only the frames that the desktop made for pages. */
    attachPage?: (page: Window, controls: PageControls) => PageHost | null;
  }
}

/** What a page from outside and the desktop say to each other: they share no objects. */
export interface OutsideMessage {
  readonly brisquelPage: FromPage | { readonly kind: 'pressed' };
}

export type ToOutside =
  | { readonly kind: 'message'; readonly channel: string; readonly args: Packed }
  | { readonly kind: 'answer'; readonly call: number; readonly value?: Packed; readonly failure?: string };
