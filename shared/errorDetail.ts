/** One line for the log, whatever was thrown. */
export const errorDetail = (error: unknown): string =>
  (error instanceof Error ? error.message : String(error)).replace(/[\r\n]+/g, ' ').slice(0, 500);
