/*
 * Builds a page on which a person picks how a security check should end, and announces that choice
 * as a window message. The server's part is to fill one language's texts into a card with a button
 * for each ending. From then on the page's own script does the work: it takes a flowId from the
 * address's hash, and the first click disables the buttons and posts one outcome together with
 * that flowId to the page's own window.
 */
import type { Answer } from '../protocol/endpoint';
import { type PageLanguage, renderPage } from '../website/page';
import { endingPrefix } from './codeEndings';

/**
 * The body takes these strings as HTML without escaping, which is what lets the headline carry its
 * <em>; a literal < or & would need an entity. Apart from the texts of the card itself, the keys
 * are button ids, so a new ending needs a label in each language before text[id] compiles.
 */
const texts = {
  en: {
    title: 'Security check',
    headline: 'Are you <em>human?</em>',
    lead: 'Take your time. Clocks do.',
    complete: 'I am',
    others: 'Or let it end another way',
    cancel: 'Not now',
    error: 'Fail the check',
    expired: 'Let it expire',
    tooOften: 'Ask too often',
    lost: 'Lose the email',
    late: 'Send it late',
  },
  zh: {
    title: '安全验证',
    headline: '你是<em>真人</em>吗？',
    lead: '慢慢来，时钟也不急。',
    complete: '我是',
    others: '或者换一种结果',
    cancel: '先不了',
    error: '让验证失败',
    expired: '让验证过期',
    tooOften: '请求太频繁',
    lost: '邮件发不出去',
    late: '邮件晚点到',
  },
} as const satisfies Record<PageLanguage, Record<string, string>>;

/** Two end on the page, the others when the application asks for the code. */
const otherEndings = ['cancel', 'error', 'expired', 'tooOften', 'lost', 'late'] as const;

/** What isn't drawn stays transparent: the application shows through, which a scheme's own ground would hide. */
const style = `
:root { color-scheme: normal }
html, body { background: transparent }
body { min-height: 100vh; display: grid; place-items: center; padding: 24px }
main { width: min(440px, 100%); padding: 32px; border-radius: 28px; background: var(--raised); box-shadow: inset 0 0 0 1px var(--line), 0 24px 64px #0003 }
h1 { margin: 12px 0 16px; font-size: min(60px, 11.5vw) }
.others { display: grid; grid-template-columns: 1fr 1fr; gap: 8px; margin-top: 12px }
button { padding: 10px 16px; border: 0; border-radius: 99px; background: none; box-shadow: inset 0 0 0 1.5px var(--line); color: inherit; font: inherit; cursor: pointer; transition: box-shadow .2s var(--glide), opacity .2s }
button:hover { box-shadow: inset 0 0 0 1.5px currentColor }
#complete { width: 100%; margin: 24px 0; padding: 16px; background: var(--acc); color: #141414; box-shadow: none; font-size: 17px; font-weight: 700 }
#complete:hover { box-shadow: inset 0 0 0 2px #141414 }
button:disabled { opacity: .45; cursor: default }
@media (prefers-reduced-motion: reduce) { button { transition: none } }
`;

/** Each run ends once: the first button pressed is the outcome. */
const script = `
const flowId = new URLSearchParams(location.hash.slice(1)).get('flowId');
const buttons = [...document.querySelectorAll('button')];
const outcomes = {
  complete: { type: 'complete', token: 'human-' + crypto.getRandomValues(new Uint32Array(4)).join('-') },
  cancel: { type: 'cancel' },
  error: { type: 'error', code: 'checkFailed' },
};
for (const button of buttons) {
  button.addEventListener('click', () => {
    for (const other of buttons) other.disabled = true;
    const outcome = outcomes[button.id] ?? { type: 'complete', token: '${endingPrefix}' + button.id };
    window.postMessage({ ...outcome, flowId }, location.origin);
  });
}
`;

/**
 * Only the language changes the result. The flowId stays in the browser, so one answer serves
 * different flows.
 */
export function renderVerificationPage(language: PageLanguage): Answer {
  const text = texts[language];
  // The ids are a contract with the script. complete, cancel and error are keys of its outcomes
  // table; any other id completes with a token made of endingPrefix and the id, so pressing "lost"
  // sends the prefix followed by lost.
  const body = `<main>
<p class="label">${text.title}</p>
<h1>${text.headline}</h1>
<p>${text.lead}</p>
<button id="complete">${text.complete}</button>
<p class="label">${text.others}</p>
<div class="others">${otherEndings.map((id) => `<button id="${id}">${text[id]}</button>`).join('')}</div>
</main>`;
  return renderPage({ language, title: text.title, body, style, script });
}
