import type { Frame } from 'playwright-core';
import type { Journey } from './brisquel';

/** Resolves when the page has made way for another one. Called before it does: each load takes a frame of its own. */
export const untilLeft = ({ desktop }: Pick<Journey, 'desktop'>, page: Frame): Promise<Frame> =>
  desktop.waitForEvent('framedetached', (frame) => frame === page);
