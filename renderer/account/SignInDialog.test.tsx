// @vitest-environment happy-dom
import type { AxiosAdapter } from 'axios';
import i18next from 'i18next';
import { act } from 'react';
import { Provider } from 'react-redux';
import { afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import type { EmailVerificationResult } from '../../shared/channels';
import type { SignInRequest } from '../app/contexts/SignInRequest';
import { httpClientBuilder } from '../app/http/httpClient';
import { cleanUp, pass, render, setReducedMotion } from '../app/motion/testing/render';
import { logout } from '../app/session/authSlice';
import { fetchShelfIds } from '../app/store/shelfSlice';
import { store } from '../app/store/store';
import { ToastManager } from '../app/toast/ToastManager';
import { saveOAuthState } from './browser/oauthState';
import { SignInDialog } from './SignInDialog';

const TOKEN = 'eyJ.eyJpZCI6N30.x';

interface Answer {
  readonly status?: number;
  readonly data: unknown;
}

/** What the content server and the main process answer. */
let answers: Record<string, Answer>;
/**
 * Replaced by tests that need the email check to end in another way.
 */
let verification: (email: string) => Promise<EmailVerificationResult>;
const heard = new Map<string, Set<(payload?: unknown) => void>>();
const sent = vi.fn();
const said = { error: vi.fn(), warning: vi.fn(), success: vi.fn() };

/**
 * Finds the answer by the exact address; one that isn't listed gets status 200 without data. An
 * adapter has to reject bad statuses itself, so from 300 on it throws an error with the fields
 * that Axios errors carry, and callers can read its response.
 */
const answer: AxiosAdapter = async (config) => {
  const found = answers[config.url ?? ''];
  const response = { config, headers: {}, statusText: '', status: found?.status ?? 200, data: found?.data };
  if (response.status < 300) return response;
  throw Object.assign(new Error('refused'), { isAxiosError: true, config, response });
};

const emit = (channel: string, ...payloads: unknown[]) =>
  act(async () => {
    // All payloads go out within one act, so a repeated answer arrives before React has rendered
    // the effects of the first.
    for (const payload of payloads) for (const listener of heard.get(channel) ?? []) listener(payload);
    // Moving on by 0 ms lets promises and timers already due run, without time passing for the
    // dialog.
    await vi.advanceTimersByTimeAsync(0);
  });

// Without resources i18next returns the key itself, so the tests look for the Chinese keys
// although the language is English. With both separators off, a key that has a dot or colon in it
// stays whole.
beforeAll(() => i18next.init({ lng: 'en', resources: {}, keySeparator: false, nsSeparator: false }));
beforeEach(() => {
  vi.useFakeTimers();
  setReducedMotion(true);
  for (const level of ['info', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
  for (const kind of ['error', 'warning', 'success'] as const) {
    vi.spyOn(ToastManager, kind).mockImplementation(said[kind]);
  }
  answers = {};
  verification = async () => ({ status: 'sent', retryAfter: 60 });
  httpClientBuilder.getInstance().defaults.adapter = answer;
  vi.stubGlobal('desktopBridge', {
    platform: 'darwin',
    env: { API_BASE_URL: 'http://127.0.0.1:9', BUILD_MODE: 'production' },
    ipc: {
      invoke: async (channel: string, argument: string) =>
        channel === 'email-verification-start' ? verification(argument) : null,
      sendMessage: (channel: string, ...args: unknown[]) => {
        // Log messages are left out, so that sent holds only what matters to the tests.
        if (channel !== 'app-log') sent(channel, ...args);
      },
      on(channel: string, listener: () => void) {
        const listeners = heard.get(channel) ?? new Set();
        heard.set(channel, listeners.add(listener));
        // The map of listeners outlives a test, so it depends on each subscriber calling this when
        // it goes.
        return () => void listeners.delete(listener);
      },
    },
  });
});
afterEach(async () => {
  cleanUp();
  // All tests share one store, and a token left in it would make the next one begin signed in.
  await act(async () => void store.dispatch(logout()));
  localStorage.clear();
  vi.clearAllMocks();
});

async function open(request: SignInRequest = {}) {
  // Both callbacks write into one list, which shows their order as well as their number.
  const order: string[] = [];
  const dialog = (
    <Provider store={store}>
      <SignInDialog
        request={{ ...request, onSignedIn: () => order.push('signed in') }}
        onClose={() => order.push('closed')}
      />
    </Provider>
  );
  const { container } = render(dialog);
  // An aria-label goes before the text, and a text that merely begins with the label will do too,
  // for buttons whose words go on after it. The first match wins.
  const find = (label: string) =>
    [...container.querySelectorAll<HTMLElement>('button, input')].find(
      (each) => (each.getAttribute('aria-label') ?? each.textContent) === label || each.textContent?.startsWith(label),
    );
  const click = (label: string) =>
    act(async () => {
      find(label)?.click();
      await vi.advanceTimersByTimeAsync(0);
    });
  const type = (label: string, value: string) =>
    act(async () => {
      const field = find(label) as HTMLInputElement;
      // React watches the value property of the input itself. Set in the usual way, the new value
      // would already be known to it and the input event would be ignored; the prototype's setter
      // goes past that.
      Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field, value);
      field.dispatchEvent(new Event('input', { bubbles: true }));
      await vi.advanceTimersByTimeAsync(0);
    });
  // Lets the timers that start with the dialog run, so a test can go on from a settled first step.
  await act(() => vi.advanceTimersByTimeAsync(20));
  return { order, container, find, click, type };
}

const pressEscape = () => act(async () => void document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' })));

/** The state that went to the browser last. */
const openedState = () => {
  // The last call counts, as a test may go to the browser twice. If there was none, new URL throws
  // and the test fails here.
  const [, address] = sent.mock.calls.findLast(([channel]) => channel === 'oauth-open') ?? [];
  return new URL(String(address)).searchParams.get('state');
};

/**
 * Dispatches the thunk's own actions, so the shelf is read or refused without a request. Pending
 * and outcome share the id 'read', as they would in a real run.
 */
const readShelf = (status: 'fulfilled' | 'rejected') =>
  act(async () => {
    const { pending, fulfilled, rejected } = fetchShelfIds;
    store.dispatch(pending('read', undefined));
    store.dispatch(
      status === 'fulfilled' ? fulfilled([1], 'read', undefined) : rejected(new Error(), 'read', undefined),
    );
  });

it('trades what the browser brings for a session, and lets happen what was wanted once the shelf is there', async () => {
  answers['/api/v1/auth/desktop/exchange'] = { data: { code: 200, message: '', data: { token: TOKEN } } };
  const { order, container } = await open({ method: 'google' });
  expect(container.textContent).toContain('授权完成会自动回到 Brisquel');
  await emit('oauth-success', { code: 'c', state: openedState(), rawUrl: '' });
  expect(store.getState().auth.token).toBe(TOKEN);
  // The token is already stored, but the dialog stays open and the wanted action waits until the
  // shelf is read.
  expect(order).toEqual([]);
  await readShelf('fulfilled');
  expect(order).toEqual(['closed', 'signed in']);
});

it('waits for the shelf no longer than five seconds', async () => {
  // This answer has its token directly in data, without the envelope of code and message that the
  // other tests use; both forms are accepted.
  answers['/api/v1/auth/desktop/exchange'] = { data: { token: TOKEN } };
  const { order } = await open({ method: 'apple' });
  await emit('oauth-success', { code: 'c', state: openedState(), rawUrl: '' });
  pass(4999);
  expect(order).toEqual([]);
  pass(1);
  expect(order).toEqual(['closed', 'signed in']);
});

it('drops the answer of a sign-in that the user gave up, and takes the next one', async () => {
  answers['/api/v1/auth/desktop/exchange'] = { data: { code: 200, message: '', data: { token: TOKEN } } };
  const { click, order } = await open({ method: 'google' });
  const givenUp = openedState();
  // Escape gives up the attempt without closing the dialog. An answer with its state then brings
  // no session and no error either.
  await pressEscape();
  await emit('oauth-success', { code: 'c', state: givenUp, rawUrl: '' });
  expect([said.error.mock.calls, store.getState().auth.token, order]).toEqual([[], null, []]);
  await click('用 Google 继续');
  // Each attempt has its own state, which is what tells a late answer from the right one.
  expect(openedState()).not.toBe(givenUp);
  await emit('oauth-success', { code: 'c', state: openedState(), rawUrl: '' });
  expect(store.getState().auth.token).toBe(TOKEN);
});

it('hears nothing but the answer that it waits for, and that one once', async () => {
  answers['/api/v1/auth/desktop/exchange'] = { data: { code: 200, message: '', data: { token: TOKEN } } };
  const { container } = await open({ method: 'google' });
  // An error and a code, both with a foreign state: neither ends the waiting.
  await emit('oauth-success', { error: 'googleLoginCanceled', state: 'another' }, { code: 'c', state: 'another' });
  expect(container.textContent).toContain('授权完成会自动回到 Brisquel');
  const right = { code: 'c', state: openedState() };
  // The same answer comes twice at once and then again, and still gives one session and no error
  // toast.
  await emit('oauth-success', right, right);
  await emit('oauth-success', right);
  expect([said.error.mock.calls, store.getState().auth.token]).toEqual([[], TOKEN]);
});

// Each case builds its link from the state of the attempt given up before. The provider's name in
// the second is free text from outside, so the message shown must not contain it.
it.each<[string, (earlier: string | null) => object, readonly string[]]>([
  ['a failure that names no sign-in', () => ({ error: 'googleLoginCanceled' }), ['已取消 Google 登录']],
  [
    'a stranger’s words',
    () => ({ error: 'needLoginViaProvider', provider: 'a stranger. Call +00 000' }),
    ['该邮箱已绑定其他登录方式，请使用原登录方式'],
  ],
  ['an earlier sign-in, given up', (state) => ({ error: 'googleLoginCanceled', state }), ['已取消 Google 登录']],
  ['an earlier sign-in', (state) => ({ code: 'c', state }), ['Google 登录失败', '登录状态不匹配，请重试']],
])('waits no longer when the browser brings %s, and still takes the right answer', async (_what, link, message) => {
  answers['/api/v1/auth/desktop/exchange'] = { data: { code: 200, message: '', data: { token: TOKEN } } };
  const { click, container } = await open({ method: 'google' });
  const earlier = openedState();
  await pressEscape();
  await click('用 Google 继续');
  // Sent twice, yet only one message may appear.
  await emit('oauth-success', link(earlier), link(earlier));
  expect(said.error.mock.calls).toEqual([message]);
  expect(container.textContent).not.toContain('授权完成会自动回到 Brisquel');
  // The waiting view is gone by now, but the second attempt's state still holds, so its answer
  // signs the user in.
  await emit('oauth-success', { code: 'c', state: openedState() });
  expect(store.getState().auth.token).toBe(TOKEN);
});

it('says so when the browser comes back too late for a dialog that is gone', async () => {
  // Saved by hand, as if an earlier dialog had gone to the browser. Ten minutes later an answer
  // with this very state is treated as a mismatch, and reported once though it comes twice.
  saveOAuthState('late');
  await open();
  pass(600_000);
  const late = { code: 'c', state: 'late' };
  await emit('oauth-success', late, late);
  expect(said.error.mock.calls).toEqual([['Google 登录失败', '登录状态不匹配，请重试']]);
});

/**
 * Shaped like a refusal of the content server, with 422 unless a test names another status.
 */
const refusal = (errors: unknown, status = 422) => ({ status, data: { errors } });

// The first four cases bring no code, so the message follows from the link alone. The others bring
// one and fail by the server's answer, the last of them with a 200 that has no data.
it.each([
  [{}, {}, ['Google 登录失败', '未获取到登录凭证']],
  [{ error: 'needLoginViaProvider', provider: 'nobody' }, {}, ['该邮箱已绑定其他登录方式，请使用原登录方式']],
  [{ error: 'appleSomething' }, {}, ['Apple 登录失败']],
  [{ error: 'googleLoginCanceled' }, {}, ['已取消 Google 登录']],
  [{ code: 'c' }, refusal({ code: 'desktopLoginCodeInvalid' }), ['登录凭证已过期或已使用，请重新登录']],
  [{ code: 'c' }, refusal(undefined, 429), ['操作太频繁，请稍后再登录']],
  [{ code: 'c' }, refusal(undefined, 503), ['登录失败，请检查网络后重试']],
  [{ code: 'c' }, { data: { code: 200, data: null } }, ['Google 登录失败']],
])('says once what went wrong with %o and the answer %o', async (payload, exchange, message) => {
  answers['/api/v1/auth/desktop/exchange'] = { data: null, ...exchange };
  const { find } = await open({ method: 'google' });
  await emit('oauth-success', { state: openedState(), rawUrl: '', ...payload });
  expect(said.error.mock.calls).toEqual([message]);
  expect(sent).toHaveBeenCalledWith('analytics-capture', 'pc_login_failed', { method: 'google' });
  // The button has to work again, so that the user can have another try.
  expect((find('用 Google 继续') as HTMLButtonElement).disabled).toBe(false);
});

const LOGIN = '/api/v1/auth/email/code/login';

async function askForCode(email = ' Ann@Example.com ') {
  const dialog = await open({ method: 'email' });
  await dialog.type('邮箱', email);
  await dialog.click('发送验证码');
  return dialog;
}

it('signs in by a code as soon as it is complete', async () => {
  answers[LOGIN] = { data: { code: 200, message: '', data: { token: TOKEN } } };
  const { type, container, order } = await askForCode();
  expect(container.textContent).toContain('an**@example.com');
  // The sixth digit sends the code; no button is pressed.
  await type('邮箱验证码', '482913');
  expect([store.getState().auth.token, order]).toEqual([TOKEN, []]);
  // Nobody is to think that it still waits for the code.
  expect(container.querySelector('[data-look="done"] input:disabled')).not.toBeNull();
  // Even a shelf that couldn't be read ends the waiting, so a signed-in user isn't held in the
  // dialog.
  await readShelf('rejected');
  expect(order).toEqual(['closed', 'signed in']);
});

it('clears a wrong code, but not the one that was pasted meanwhile', async () => {
  answers[LOGIN] = refusal({ code: 'invalidOrExpired' });
  const { type, find, container } = await askForCode();
  const shown = () => (find('邮箱验证码') as HTMLInputElement).value;
  await type('邮箱验证码', '111111');
  expect(container.querySelector('[role="alert"]')?.textContent).toBe('验证码不对，再看一眼邮件');
  // A wrong code stays readable for 700 ms and is then cleared: still there at 699, gone one
  // later.
  pass(699);
  expect(shown()).toBe('111111');
  pass(1);
  expect(shown()).toBe('');

  // Its refusal starts another 700 ms. The next code is typed before they are over, and the
  // clearing meant for 222222 must leave 333333 alone.
  await type('邮箱验证码', '222222');
  // A server failure says nothing about the code, so this one stays in the field and the alert
  // offers another try.
  answers[LOGIN] = refusal(undefined, 503);
  await type('邮箱验证码', '333333');
  pass(700);
  expect([shown(), container.querySelector('[role="alert"]')?.textContent]).toEqual([
    '333333',
    '登录失败，请检查网络后重试再试一次',
  ]);
});

it.each(['改邮箱', '没收到？重新发送'])('says nothing more of a wrong code after “%s”', async (label) => {
  answers[LOGIN] = refusal({ code: 'invalidOrExpired' });
  // No wait before the next mail, so the resend button can be pressed at once.
  verification = async () => ({ status: 'sent', retryAfter: 0 });
  const { type, click, container } = await askForCode();
  await type('邮箱验证码', '111111');
  pass(700);
  expect(container.querySelector('[role="alert"]')).not.toBeNull();
  await click(label);
  expect(container.querySelector('[role="alert"]')).toBeNull();
});

it('sends the same code once more when the network is back', async () => {
  answers[LOGIN] = refusal(undefined, 503);
  const { type } = await askForCode();
  await type('邮箱验证码', '482913');
  // Only the server's answer changes. Nothing is typed again, so the session can come only from
  // the code being sent anew by the online event.
  answers[LOGIN] = { data: { code: 200, message: '', data: { token: TOKEN } } };
  await act(async () => {
    window.dispatchEvent(new Event('online'));
    await vi.advanceTimersByTimeAsync(0);
  });
  expect(store.getState().auth.token).toBe(TOKEN);
});

// A limit or an unconfirmed sending still leads to the code step, while an expired or cancelled
// check leaves the user at the address. The tone names the one kind of toast expected.
it.each([
  [{ status: 'rate-limited', retryAfter: 12 }, true, 'warning'],
  [{ status: 'failed', reason: 'send-unconfirmed' }, true, 'error'],
  [{ status: 'failed', reason: 'expired' }, false, 'error'],
  [{ status: 'cancelled' }, false, 'warning'],
] as const)('after a verification that ends %o the code step is open: %s', async (result, isOpen, tone) => {
  verification = async () => result;
  const { container } = await askForCode();
  expect(container.textContent?.includes('an**@example.com')).toBe(isOpen);
  expect(said[tone]).toHaveBeenCalledOnce();
});

it('goes back one step for each Escape, and drops what was wanted', async () => {
  const { order, find } = await open({ method: 'email' });
  // From the email step the first Escape leads back to the choice of methods, and only the second
  // closes the dialog. As nobody signed in, 'signed in' never joins the list.
  await pressEscape();
  const email = find('用邮箱继续');
  expect([order, Boolean(email)]).toEqual([[], true]);
  // Focus returns shortly after the step has changed, to the button that had led to it.
  await act(() => vi.advanceTimersByTimeAsync(20));
  expect(document.activeElement).toBe(email);
  await pressEscape();
  expect(order).toEqual(['closed']);
});
