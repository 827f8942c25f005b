/*
 * Keeps the accounts in memory and decides who may enter with which identity. An address leads to
 * one account and one provider: enter looks the address up first and creates an account only when
 * it is unknown. Changes replace the stored object instead of altering it, and a reset brings back
 * the residents and the first new id.
 */
import type { Account } from '../protocol/sessions';

/** Who stands at the door: an address that a code or a provider vouches for. */
export type Identity = Omit<Account, 'id'> & { readonly email: string };

export type Entry =
  | { readonly status: 'entered'; readonly account: Account }
  /** The address belongs to an account with another way in. */
  | { readonly status: 'otherProvider'; readonly provider: Account['provider'] };

export interface Accounts {
  readonly find: (id: number) => Account | null;
  readonly findByEmail: (email: string) => Account | null;
  /** A first sign-in creates the account. */
  readonly enter: (identity: Identity) => Entry;
  readonly change: (account: Account, changes: Partial<Omit<Account, 'id'>>) => Account;
  readonly remove: (id: number) => void;
  readonly reset: () => void;
}

/**
 * Used twice, for resident 8 and for the start page, so a Google sign-in enters an existing
 * account.
 */
export const googleIdentity: Identity = {
  email: 'mila@example.com',
  firstName: 'Mila',
  lastName: 'Berg',
  provider: 'google',
};

/** Apple may keep names and the real address to itself. */
export const appleIdentity: Identity = {
  email: 'k7w2x@relay.example.com',
  firstName: null,
  lastName: null,
  provider: 'apple',
};

const residents: readonly Account[] = [
  { id: 7, email: 'ann@example.com', firstName: 'Ann', lastName: 'Example', provider: 'email' },
  { id: 8, ...googleIdentity },
];

/**
 * Lies above the residents' ids, so new accounts can't overwrite them.
 */
const firstNewId = 1001;

export function createAccounts(): Accounts {
  const byId = new Map<number, Account>();
  let nextId = firstNewId;

  function reset(): void {
    byId.clear();
    for (const account of residents) byId.set(account.id, account);
    nextId = firstNewId;
  }

  // Compares exactly; callers pass addresses already trimmed and in lower case.
  function findByEmail(email: string): Account | null {
    for (const account of byId.values()) if (account.email === email) return account;
    return null;
  }

  reset();
  return {
    find: (id) => byId.get(id) ?? null,
    findByEmail,
    // The provider is compared before anything is created, so a refused identity leaves no trace.
    enter(identity) {
      const known = findByEmail(identity.email);
      if (known && known.provider !== identity.provider) return { status: 'otherProvider', provider: known.provider };
      if (known) return { status: 'entered', account: known };
      const account = { id: nextId, ...identity };
      nextId += 1;
      byId.set(account.id, account);
      return { status: 'entered', account };
    },
    // Merges into the account it is handed, not the stored one, so an outdated copy would bring
    // old values back.
    change(account, changes) {
      const changed = { ...account, ...changes };
      byId.set(account.id, changed);
      return changed;
    },
    remove: (id) => byId.delete(id),
    reset,
  };
}
