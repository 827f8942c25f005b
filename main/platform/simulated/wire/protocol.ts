import type { Point } from '../../platform';
import type { EditCommand } from '../model/pageRenderer';
import type { Edge } from '../model/userResize';
import type { DesktopView } from './desktopView';

/** Arguments as `encodeClone` packs them: they are opened only in the frame or process they are meant for. */
export type Packed = Uint8Array;

export interface PageSource {
  readonly page: number;
  /** Counts the loads of the page. */
  readonly load: number;
  readonly source: string;
  /** Features that the page may not use, as the `allow` attribute writes them. */
  readonly permissions: string;
}

/** From the desktop's process to the browser tab. */
export type ToTab =
  | { readonly kind: 'view'; readonly parts: { readonly [Name in keyof DesktopView]?: DesktopView[Name] | null } }
  | ({ readonly kind: 'load' } & PageSource)
  | { readonly kind: 'fragment'; readonly page: number; readonly fragment: string }
  | { readonly kind: 'message'; readonly page: number; readonly channel: string; readonly args: Packed }
  | {
      readonly kind: 'answer';
      readonly page: number;
      readonly call: number;
      readonly value?: Packed;
      readonly failure?: string;
    }
  | { readonly kind: 'unload'; readonly page: number }
  | { readonly kind: 'focus'; readonly page: number }
  | { readonly kind: 'edit'; readonly page: number; readonly command: EditCommand }
  | { readonly kind: 'pass'; readonly page: number; readonly at: Point }
  | { readonly kind: 'throw'; readonly page: number; readonly message: string }
  | { readonly kind: 'replaced' }
  | { readonly kind: 'ended' };

/** What is meant for one page. */
export type ToPage = Extract<ToTab, { kind: 'message' | 'answer' | 'fragment' | 'unload' | 'edit' | 'pass' | 'throw' }>;

export type LoadStep = 'ready' | 'finished' | 'drawn';

/** What a page tells: the desktop page adds which page it was, so that no page can speak for another. */
export type FromPage =
  | { readonly kind: 'step'; readonly step: LoadStep; readonly load: number }
  | { readonly kind: 'call'; readonly call: number; readonly channel: string; readonly args: Packed }
  | { readonly kind: 'post'; readonly channel: string; readonly args: Packed }
  | { readonly kind: 'moved'; readonly fragment: string }
  | { readonly kind: 'navigate'; readonly address: string }
  | { readonly kind: 'new window'; readonly address: string }
  | { readonly kind: 'unload answer'; readonly mayUnload: boolean }
  | { readonly kind: 'close' }
  /** From outside the application, where nobody can keep the key from the page. */
  | { readonly kind: 'key pressed'; readonly key: string; readonly isRepeat: boolean }
  | { readonly kind: 'context menu'; readonly at: Point };

export type WindowButton = 'close' | 'minimize' | 'zoom' | 'fill';

/** What the user does to the desktop. */
export type FromUser =
  /** `hello`: the tab has just opened and shows nothing yet. */
  | {
      readonly kind: 'hello' | 'resized';
      readonly size: { readonly width: number; readonly height: number };
      readonly scaleFactor: number;
    }
  | { readonly kind: 'cursor'; readonly at: Point; readonly isHeld: boolean }
  | { readonly kind: 'press'; readonly on: string | null }
  | {
      readonly kind: 'drag';
      readonly on: string;
      readonly phase: 'start' | 'move' | 'end';
      readonly by: Point;
      readonly edge?: Edge;
    }
  | { readonly kind: 'button'; readonly on: string; readonly button: WindowButton }
  | { readonly kind: 'restore'; readonly window: number }
  | { readonly kind: 'activate' }
  | { readonly kind: 'menu'; readonly menu: number | 'application'; readonly path: readonly number[] | null }
  | { readonly kind: 'box'; readonly box: number; readonly button: number | null }
  | { readonly kind: 'tray'; readonly tray: number; readonly isSecondary: boolean }
  | { readonly kind: 'film'; readonly display: number; readonly isPlaying: boolean }
  | { readonly kind: 'browse'; readonly browser: number; readonly address: string };

export type FromTab = FromUser | (FromPage & { readonly page: number });

/** Questions for which the page stands still. */
export type Question =
  | { readonly kind: 'ask'; readonly page: number; readonly channel: string; readonly args: Packed }
  | { readonly kind: 'key'; readonly page: number; readonly key: string; readonly isRepeat: boolean };

/** `after`: messages that went before, which must have been heard first. */
export interface AskedQuestion {
  readonly question: Question;
  readonly after: number;
}
