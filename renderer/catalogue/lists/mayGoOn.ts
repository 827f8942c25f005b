/**
 * So many pages in a row may bring nothing new: a list shifts while somebody reads it. A server that only repeats itself
 * would be asked for ever.
 */
const MOST_REPEATS = 10;

/** Whether a list that has more to come according to the server is read on. Takes the ids of its pages so far. */
export function mayGoOn(pages: readonly (readonly number[])[]): boolean {
  const known = new Set(pages.slice(0, -MOST_REPEATS).flat());
  const isLastEmpty = !pages.at(-1)?.length;
  return !isLastEmpty && pages.slice(-MOST_REPEATS).some((page) => page.some((id) => !known.has(id)));
}
