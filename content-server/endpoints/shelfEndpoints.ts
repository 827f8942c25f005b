/*
 * Keeps a list of clock ids for each account and answers requests to read, extend or shorten it.
 * Both changes run through one helper, which checks the request, computes the new list from the
 * old and stores it. The lists hold ids alone; the world of a clock is looked up when a page is
 * read.
 */
import type { Answer, ApiRequest, Endpoint } from '../protocol/endpoint';
import type { ServerState } from '../protocol/serverState';
import type { Account } from '../protocol/sessions';
import type { Catalogue } from './catalogue';
import { pageOf, wholeNumber } from './numbers';
import { clockIdOf } from './worldBundles';

interface Kept {
  readonly account: Account;
  readonly clockId: number;
}

/** The clocks that an account keeps, the latest first. */
export function shelfEndpoints(state: ServerState, catalogue: Catalogue): readonly Endpoint[] {
  const shelves = state.perAccount<readonly number[]>();
  // Only a clockId of null means no clock. An undefined one stays in, and clockIdOf supplies the
  // number.
  const worldOfClock = new Map(
    catalogue.worlds.flatMap((seed) => (seed.clockId === null ? [] : [[clockIdOf(seed), seed.id] as const])),
  );

  const shelfOf = ({ account }: ApiRequest) => (account && shelves.get(account.id)) ?? [];

  // `next` must return a list and leave the old one unaltered, as the shelves are readonly.
  function change(next: (shelf: readonly number[], clockId: number) => readonly number[]) {
    return (request: ApiRequest): Answer => {
      const kept = readKept(request);
      if (!kept) return { refuse: 422, errors: { clockId: 'invalid' } };
      shelves.set(kept.account.id, next(shelfOf(request), kept.clockId));
      return { data: null };
    };
  }

  return [
    {
      method: 'GET',
      path: '/clock-favorites/ids',
      access: 'account',
      answer: (request) => ({ data: shelfOf(request) }),
    },
    {
      method: 'GET',
      path: '/clock-favorites',
      access: 'account',
      answer: (request) => {
        const { items, hasNextPage } = pageOf(shelfOf(request), request.query, 50);
        // Any whole number from 1 can be kept, so a clock that no world in the catalogue has gets
        // a productId of null.
        return { data: { data: items.map((id) => ({ id, productId: worldOfClock.get(id) ?? null })), hasNextPage } };
      },
    },
    {
      method: 'PUT',
      path: '/clock-favorites/{clockId}',
      access: 'account',
      answer: change((shelf, clockId) => (shelf.includes(clockId) ? shelf : [clockId, ...shelf])),
    },
    {
      method: 'DELETE',
      path: '/clock-favorites/{clockId}',
      access: 'account',
      answer: change((shelf, clockId) => shelf.filter((id) => id !== clockId)),
    },
  ];
}

/**
 * Null for a missing account as well as a bad id: "12" gives 12, while "0" and "none" give null.
 */
function readKept({ account, params }: ApiRequest): Kept | null {
  const clockId = wholeNumber(params.clockId, 1, Number.MAX_SAFE_INTEGER);
  return account && clockId !== null ? { account, clockId } : null;
}
