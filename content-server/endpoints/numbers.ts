/** A whole number of at least `least`, cut to `most`; null for any other text. */
export function wholeNumber(text: string | null | undefined, least: number, most: number): number | null {
  const value = Number(text);
  return text && Number.isInteger(value) && value >= least ? Math.min(value, most) : null;
}

export interface PageOf<Item> {
  readonly items: readonly Item[];
  readonly hasNextPage: boolean;
}

/** The part of a list that `page` and `limit` of the query name. */
export function pageOf<Item>(list: readonly Item[], query: URLSearchParams, defaultLimit: number): PageOf<Item> {
  const limit = wholeNumber(query.get('limit'), 1, 100) ?? defaultLimit;
  const start = ((wholeNumber(query.get('page'), 1, Number.MAX_SAFE_INTEGER) ?? 1) - 1) * limit;
  return { items: list.slice(start, start + limit), hasNextPage: start + limit < list.length };
}
