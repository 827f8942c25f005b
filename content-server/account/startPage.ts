/*
 * Serves the page that takes the place of a provider's sign-in, in two languages. The request's
 * state is checked first, then written into links that lead back into the application: one that
 * signs in and three that end otherwise. Links that carry a code get it from browserCodes while
 * the page is rendered, so every rendering issues new codes. The application later trades such a
 * code, with its state, at the exchange endpoint.
 */
import type { Answer, ApiRequest, Endpoint } from '../protocol/endpoint';
import { escapeHtml, type PageLanguage, renderPage, toPageLanguage } from '../website/page';
import { appleIdentity, googleIdentity, type Identity } from './accounts';
import { type BrowserCodes, browserCodeLifeMs } from './browserCodes';

type Provider = 'google' | 'apple';

/**
 * Each provider signs in one fixed person. The keys also form the endpoint path and the error name
 * in the cancel link.
 */
const providers = {
  google: { name: 'Google', identity: googleIdentity },
  apple: { name: 'Apple', identity: appleIdentity },
} as const satisfies Record<Provider, { name: string; identity: Identity }>;

/**
 * The headlines contain markup, so these texts go into the page unescaped. The keys `cancelled`,
 * `otherMethod` and `wrongState` must match those of the links in renderStartPage.
 */
const texts = {
  en: {
    title: 'Sign in with {provider}',
    label: 'This computer stands in for {provider}',
    headline: 'Who is it <em>today?</em>',
    lead: 'No real {provider} account is asked. Pick how the sign-in ends, and Brisquel takes over.',
    signIn: 'Sign in',
    others: 'Or let it end another way',
    cancelled: 'Cancel at {provider}',
    otherMethod: 'This address signs in with an email code',
    wrongState: 'Come back from somebody else’s sign-in',
    half: 'Half an <em>address</em>',
    noState: 'The other half got lost on the way. Start the sign-in again in Brisquel.',
  },
  zh: {
    title: '用 {provider} 登录',
    label: '这台电脑代替 {provider}',
    headline: '今天<em>是谁？</em>',
    lead: '不会用到真正的 {provider} 账户。选一种结果，然后回到 Brisquel。',
    signIn: '登录',
    others: '或者换一种结果',
    cancelled: '在 {provider} 取消',
    otherMethod: '这个邮箱用验证码登录',
    wrongState: '带着别人的登录回来',
    half: '地址<em>少了一截</em>',
    noState: '后半截丢在了路上。请在 Brisquel 里重新登录。',
  },
} as const satisfies Record<PageLanguage, Record<string, string>>;

const style = `
body { min-height: 100vh; display: grid; place-items: center; padding: 32px }
main { width: min(520px, 100%) }
h1 { margin: 16px 0 20px; font-size: clamp(48px, 11vw, 76px) }
.person { display: flex; align-items: center; gap: 16px; margin: 32px 0; padding: 16px 20px 16px 16px; border-radius: 28px;
  background: var(--acc); color: #141414; text-decoration: none; transition: transform .2s var(--glide) }
.person:hover { transform: translateY(-2px) }
.person:active { transform: none }
.face { flex: none; width: 56px; height: 56px }
.person span { flex: 1; min-width: 0; overflow-wrap: anywhere; line-height: 1.35 }
.person b { display: block; font-size: 17px }
.person i { font: 12px 'JetBrains Mono', ui-monospace, monospace; text-transform: uppercase; letter-spacing: .08em }
ul { margin-top: 8px; padding: 0; list-style: none }
li a { display: flex; justify-content: space-between; gap: 16px; padding: 13px 0; border-top: 1px solid var(--line); text-decoration: none }
li a::after { content: '→'; color: var(--acc-text); transition: transform .2s var(--glide) }
li a:hover::after { transform: translateX(4px) }
@media (max-width: 420px) { .person { gap: 12px } .face { width: 44px; height: 44px } }
@media (prefers-reduced-motion: reduce) { * { transition: none !important } }
`;

/** A face that is a clock at ten past ten, which is how clocks smile. */
const face = `<svg class="face" viewBox="0 0 56 56" aria-hidden="true"><circle cx="28" cy="28" r="28" fill="#141414"/>
<path d="M28 30 17.5 21.5M28 30l14-9" stroke="#ffcf3a" stroke-width="4" stroke-linecap="round"/><circle cx="28" cy="30" r="3.5" fill="#ff5b1f"/></svg>`;

/** The pages that stand where a provider's sign-in would: every way it can end is a link into the application. */
export function startPageEndpoints(browserCodes: BrowserCodes, linkScheme: string): readonly Endpoint[] {
  return (['google', 'apple'] as const).map((provider) => ({
    method: 'GET',
    path: `/auth/${provider}/desktop/start`,
    access: 'browser',
    answer: (request) => renderStartPage(provider, request, browserCodes, linkScheme),
  }));
}

function renderStartPage(
  provider: Provider,
  request: ApiRequest,
  browserCodes: BrowserCodes,
  linkScheme: string,
): Answer {
  const language = toPageLanguage(request.language);
  const { name, identity } = providers[provider];
  // Replaces the first `{provider}` alone, which is enough while no text names it twice.
  const say = (key: keyof (typeof texts)['en']) => texts[language][key].replace('{provider}', name);
  const title = say('title');
  const state = request.query.get('state') ?? '';
  // Takes 8 to 128 letters, digits, underscores or hyphens. Anything else, a missing state
  // included, gets a 400 page that doesn't repeat the value, and no code is issued.
  if (!/^[\w-]{8,128}$/.test(state)) {
    const body = `<main><p class="label">${title}</p><h1>${say('half')}</h1><p>${say('noState')}</p></main>`;
    return renderPage({ language, title, body, style, status: 400 });
  }

  // Two layers of encoding: URLSearchParams encodes the values for the link, then escapeHtml makes
  // the whole link fit for an `href` attribute.
  const writeDeepLink = (parameters: Readonly<Record<string, string>>) =>
    escapeHtml(`${linkScheme}://auth/callback?${new URLSearchParams(parameters)}`);
  // The code is bound to the page's real state, whatever state the link carries. That lets the
  // wrongState link hold a valid code whose exchange ends in a mismatch.
  const signedIn = (returned: string) =>
    writeDeepLink({ provider, code: browserCodes.issue(identity, state), state: returned });
  // The keys serve as element ids and as text keys. For wrongState the state is turned round,
  // `abcdefg1` into `1gfedcba`, which keeps its length and characters, so just a comparison can
  // tell it apart.
  const others = {
    cancelled: writeDeepLink({ error: `${provider}LoginCanceled`, state }),
    otherMethod: writeDeepLink({ error: 'needLoginViaProvider', provider: 'email', state }),
    wrongState: signedIn([...state].reverse().join('')),
  };
  const links = Object.entries(others).map(
    ([key, address]) => `<li><a id="${key}" href="${address}">${say(key as keyof typeof others)}</a></li>`,
  );
  // Gives `Mila Berg` for Google; Apple's identity has no names, so the provider's name stands in.
  const person = [identity.firstName, identity.lastName].filter(Boolean).join(' ') || name;
  // The address is escaped before `<wbr>` is put in, or the tag itself would show as text. The
  // page is renewed after 120 − 20 = 100 seconds, ahead of the end of its codes.
  const body = `<main>
<p class="label">${say('label')}</p>
<h1>${say('headline')}</h1>
<p>${say('lead')}</p>
<a class="person" id="signedIn" href="${signedIn(state)}">${face}<span><b>${escapeHtml(person)}</b>${escapeHtml(identity.email).replace('@', '@<wbr>')}</span><i>${say('signIn')}</i></a>
<p class="label">${say('others')}</p>
<ul>${links.join('')}</ul>
</main>`;
  // The codes in the links grow old while somebody reads; a fresh page has fresh ones.
  return renderPage({ language, title, body, style, renewAfter: browserCodeLifeMs / 1000 - 20 });
}
