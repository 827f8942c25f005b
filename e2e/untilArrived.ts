import type { Frame } from 'playwright-core';

/** A page of the main window takes no click in its first moments, and on a busy machine they last. */
export const untilArrived = (main: Frame): Promise<void> =>
  main.locator('.bq-route-layer:not([inert], [data-arriving])').waitFor();
