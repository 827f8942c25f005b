import type { Point, StandardCommand } from '../../platform';
import type { SimulatedPage } from './page';
import type { Turns } from './turns';

/** How a load goes on, told by whoever shows the page. Calls for a load that is over do nothing. */
export interface LoadProgress {
  documentReady(): void;
  finished(): void;
  /** The page has drawn itself once. */
  drawn(): void;
  failed(failure: { readonly code: number; readonly description: string }): void;
}

export type EditCommand = Extract<StandardCommand, 'undo' | 'redo' | 'cut' | 'copy' | 'paste' | 'select-all'>;

/** Whoever shows the pages: a browser tab, or nobody in unit tests. */
export interface PageRenderer {
  load(page: SimulatedPage, address: string, progress: LoadProgress): void;
  /** The address changes in its fragment only. */
  moveWithin(page: SimulatedPage, address: string): void;
  deliver(page: SimulatedPage, channel: string, args: readonly unknown[]): void;
  /** False: the page wants to stay. */
  mayUnload(page: SimulatedPage): Promise<boolean>;
  /** The page gets the keys of its window. */
  focus(page: SimulatedPage): void;
  edit(page: SimulatedPage, command: EditCommand): void;
  passCursor(page: SimulatedPage, at: Point): void;
  /** Raises an error in the page that nobody catches. */
  throwError(page: SimulatedPage, message: string): void;
  /** The page's process is gone: the window stays, with nothing in it. */
  stop(page: SimulatedPage): void;
  remove(page: SimulatedPage): void;
}

/** Every page loads at once and has no contents. */
export const blankPages = (turns: Turns): PageRenderer => ({
  load(_page, _address, progress) {
    turns.soon(() => {
      progress.documentReady();
      progress.finished();
      turns.soon(() => progress.drawn());
    });
  },
  moveWithin() {},
  deliver() {},
  mayUnload: async () => true,
  focus() {},
  edit() {},
  passCursor() {},
  throwError() {},
  stop() {},
  remove() {},
});
