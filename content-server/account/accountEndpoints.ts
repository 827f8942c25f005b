/*
 * Builds the list of endpoints for signing in, renewing and ending sessions, and reading, changing
 * or deleting an account. Handlers turn the untyped body into checked values, ask the stores in
 * the desk and return an Answer, either data or a refusal. Both ways of signing in, e-mail code
 * and browser code, first redeem their code and then meet in signIn, which finds or creates the
 * account before it begins a session. Nothing is remembered here between requests; what lasts lies
 * in the desk's stores.
 */
import { readBearer, refuseToken } from '../protocol/apiHost';
import type { Answer, ApiRequest, Endpoint } from '../protocol/endpoint';
import type { Account, Sessions } from '../protocol/sessions';
import type { Accounts, Identity } from './accounts';
import { accountWordings } from './accountWordings';
import type { BrowserCodes } from './browserCodes';
import { playEnding } from './codeEndings';
import type { EmailCodes } from './emailCodes';
import { startPageEndpoints } from './startPage';

/**
 * All endpoints must share one desk: a code sent through one call is redeemed through another, and
 * a session begun here is ended here too.
 */
export interface AccountDesk {
  readonly accounts: Accounts;
  readonly sessions: Sessions;
  readonly emailCodes: EmailCodes;
  readonly browserCodes: BrowserCodes;
  /** Whether an address has to wait before it may ask for another code. */
  readonly isCodePaced: boolean;
  /** The scheme of the links that lead from the browser back into the application. */
  readonly linkScheme: string;
  /**
   * Called last when an account is deleted, after its session and its entry are gone.
   */
  readonly forgetAccount: (accountId: number) => void;
}

/**
 * Counted in UTF-16 units on the name as it came, surrounding spaces included. The texts in
 * accountWordings.ts name the same number.
 */
const maxNameLength = 100;

export function accountEndpoints(desk: AccountDesk): readonly Endpoint[] {
  const { accounts, sessions, emailCodes, browserCodes } = desk;

  // The session begins only once the provider fits. An address held by a Google account that comes
  // with an e-mail code gets `needLoginViaProvider:google` and no session.
  function signIn(identity: Identity): Answer {
    const entry = accounts.enter(identity);
    return entry.status === 'entered'
      ? { data: sessions.begin(entry.account.id) }
      : refuseField('email', `needLoginViaProvider:${entry.provider}`);
  }

  /** Both code calls begin with the same two questions. */
  function checkEmail(request: ApiRequest): { readonly email: string } | { readonly answer: Answer } {
    const email = readEmail(request.body);
    if (!email) return { answer: refuseField('email', 'invalid') };
    // With pacing on, an address whose code went out 20 seconds ago is told to retry after 40.
    // With pacing off, the wait counts as 0 here.
    const retryAfter = desk.isCodePaced ? emailCodes.secondsToWait(email) : 0;
    return retryAfter > 0 ? { answer: { refuse: 429, retryAfter } } : { email };
  }

  return [
    {
      method: 'POST',
      path: '/auth/refresh',
      access: 'session',
      answer({ headers }) {
        // The bearer here is the refresh token. A missing header becomes an empty text and is
        // refused like any token that can't be renewed.
        const renewal = sessions.renew(readBearer(headers.authorization) ?? '');
        if (renewal.status === 'renewed') return { data: renewal.tokens };
        // `end` is set when the session is known to have ended, which lets the refusal give a
        // reason such as `sessionReplaced`.
        return refuseToken(renewal.end ? { status: 'ended', end: renewal.end } : { status: 'unknown' });
      },
    },
    {
      method: 'POST',
      path: '/auth/email/code/challenge',
      access: 'service',
      answer(request) {
        const checked = checkEmail(request);
        return 'answer' in checked ? checked.answer : { data: emailCodes.openFlow(checked.email) };
      },
    },
    {
      method: 'POST',
      path: '/auth/email/code',
      access: 'service',
      async answer(request) {
        const checked = checkEmail(request);
        if ('answer' in checked) return checked.answer;
        const turnstileToken = readText(request.body, 'turnstileToken');
        // Runs before send, so a chosen refusal neither uses up the flow nor sends a code. After a
        // late ending, send checks the flow's age by the time it has become.
        const ending = await playEnding(turnstileToken);
        if (ending) return ending;
        const result = emailCodes.send({
          email: checked.email,
          flowId: readText(request.body, 'flowId'),
          flowSecret: readText(request.body, 'flowSecret'),
          turnstileToken,
        });
        if (result === 'flow') return refuseField('flow', 'invalidOrExpired');
        if (result === 'turnstile') return refuseField('turnstile', 'invalid');
        return {
          data: null,
          headers: { 'x-email-code-retry-after': String(emailCodes.secondsToWait(checked.email)) },
        };
      },
    },
    {
      method: 'POST',
      path: '/auth/email/code/login',
      access: 'session',
      answer({ body }) {
        const email = readEmail(body);
        const result = email ? emailCodes.redeem(email, readText(body, 'code')) : 'wrong';
        // An unreadable address gets the same answer as a wrong code, on the field `code` and not
        // on `email`.
        if (!email || result === 'wrong') return refuseField('code', 'invalidOrExpired');
        if (result === 'tooManyAttempts') return refuseField('code', 'tooManyAttempts');
        // The names are null because a code proves just the address. They matter for a new account
        // alone; a known one keeps its names, since enter returns it unchanged.
        return signIn({ email, firstName: null, lastName: null, provider: 'email' });
      },
    },
    {
      method: 'POST',
      path: '/auth/desktop/exchange',
      access: 'session',
      answer({ body }) {
        // Either failure also costs the code, so the browser sign-in has to start again.
        const identity = browserCodes.redeem(readText(body, 'code'), readText(body, 'state'));
        if (identity === 'codeInvalid') return refuseField('code', 'desktopLoginCodeInvalid');
        if (identity === 'stateMismatch') return refuseField('code', 'desktopLoginStateMismatch');
        return signIn(identity);
      },
    },
    {
      method: 'POST',
      path: '/auth/logout',
      access: 'session',
      answer({ account }) {
        if (!account) return refuseToken({ status: 'unknown' });
        // Ends the session by account id; the token isn't needed beyond naming the account.
        sessions.end(account.id, 'signedOut');
        return { data: null };
      },
    },
    {
      method: 'GET',
      path: '/auth/me',
      access: 'account',
      answer: forAccount((account) => ({ data: toProfile(account) })),
    },
    {
      method: 'PATCH',
      path: '/auth/me',
      access: 'account',
      answer: forAccount((account, { body, language }) => {
        // One bad member refuses the whole request, so a change is never applied in part.
        const names = readNames(body);
        return names
          ? { data: toProfile(accounts.change(account, names)) }
          : { refuse: 422, message: accountWordings.notSaved[language] };
      }),
    },
    {
      method: 'DELETE',
      path: '/auth/me',
      access: 'account',
      answer: forAccount((account) => {
        // The later steps need just the id, which the request's account still holds after the
        // store has dropped it.
        sessions.end(account.id, 'signedOut');
        accounts.remove(account.id);
        desk.forgetAccount(account.id);
        return { data: null };
      }),
    },
    ...startPageEndpoints(browserCodes, desk.linkScheme),
  ];
}

/**
 * Wraps a handler that needs an account, so that it receives one that isn't null; without one, the
 * request is refused as an unknown session.
 */
function forAccount(answer: (account: Account, request: ApiRequest) => Answer): Endpoint['answer'] {
  return (request) => (request.account ? answer(request.account, request) : refuseToken({ status: 'unknown' }));
}

/**
 * Leaves the stored account's shape out of the protocol. Role and status are the same for every
 * account.
 */
function toProfile({ id, email, firstName, lastName, provider }: Account) {
  return {
    id,
    email,
    firstName,
    lastName,
    provider,
    role: { id: 2, name: 'User' },
    status: { id: 1, name: 'Active' },
  };
}

/** Codes for the application, which words them itself. */
function refuseField(field: string, code: string): Answer {
  return { refuse: 422, errors: { [field]: code } };
}

function readMember(body: unknown, name: string): unknown {
  return typeof body === 'object' && body !== null ? (body as Record<string, unknown>)[name] : undefined;
}

/**
 * Missing members and values of other types become an empty text, so handlers can pass the result
 * on without checking types.
 */
function readText(body: unknown, name: string): string {
  const value = readMember(body, name);
  return typeof value === 'string' ? value : '';
}

function readEmail(body: unknown): string | null {
  const email = readText(body, 'email').trim().toLowerCase();
  return email.length <= 254 && /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email) ? email : null;
}

/** The changed names; null when the body holds anything that its owner can't change, or no change at all. */
function readNames(body: unknown): Partial<Pick<Account, 'firstName' | 'lastName'>> | null {
  if (typeof body !== 'object' || body === null) return null;
  const entries = Object.entries(body);
  // null passes as a cleared name. A name of spaces fails the trim check, but an accepted name is
  // kept untrimmed.
  const areNames = entries.every(
    ([field, value]) =>
      (field === 'firstName' || field === 'lastName') &&
      (value === null || (typeof value === 'string' && value.trim() !== '' && value.length <= maxNameLength)),
  );
  // `every` is true for an empty object, so the length check is what refuses `{}`.
  return areNames && entries.length > 0 ? Object.fromEntries(entries) : null;
}
