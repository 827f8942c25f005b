/*
 * Wraps the body of a page into a complete HTML document with the shared look, and into an answer
 * with headers that keep it out of caches and limit what it may load. `renderPage` escapes the
 * title itself but trusts its caller with body, style and script. `toPageLanguage` and
 * `escapeHtml` serve the callers, who settle the language and treat foreign text before they come
 * here.
 */
import type { Answer } from '../protocol/endpoint';

/** The server's own pages speak two languages; everybody but Chinese readers gets English. */
export type PageLanguage = 'en' | 'zh';

export interface Page {
  readonly language: PageLanguage;
  /**
   * Plain text, escaped in `renderPage`; text escaped beforehand would be escaped twice.
   */
  readonly title: string;
  /** HTML; whatever came from outside has gone through `escapeHtml`. */
  readonly body: string;
  /**
   * Follows the base style in the same element, so its rules win at equal weight. Like the script
   * it is inserted unchanged and must not contain the closing tag of its element.
   */
  readonly style?: string;
  /**
   * Giving one also loosens the content policy to allow inline scripts; without it the page may
   * run none.
   */
  readonly script?: string;
  /** Seconds after which the browser loads the page anew. */
  readonly renewAfter?: number;
  readonly status?: number;
}

const baseStyle = `
@font-face { font-family: Anton; src: url(/fonts/anton.woff2); font-display: swap }
@font-face { font-family: Inter; src: url(/fonts/inter.woff2); font-display: swap }
@font-face { font-family: Inter; src: url(/fonts/inter-bold.woff2); font-weight: 600 700; font-display: swap }
@font-face { font-family: 'JetBrains Mono'; src: url(/fonts/mono.woff2); font-display: swap }
@font-face { font-family: 'Instrument Serif'; src: url(/fonts/serif.woff2); font-style: italic; font-display: swap }
:root {
  color-scheme: light dark;
  --paper: #f1ede6; --raised: #faf7f1; --ink: #141414; --muted: #141414a6; --line: #1414141f;
  --acc: #ff5b1f; --acc-text: #bf3a08; --glide: cubic-bezier(.2, .8, .2, 1);
}
@media (prefers-color-scheme: dark) {
  :root {
    --paper: #0c0c0e; --raised: #17171b; --ink: #f3efe8; --muted: #f3efe8a6; --line: #f3efe824; --acc-text: #ff7a47;
  }
}
* { box-sizing: border-box; margin: 0 }
body {
  background: var(--paper); color: var(--ink); -webkit-font-smoothing: antialiased;
  font: 15px/1.55 Inter, 'PingFang SC', 'Microsoft YaHei', 'Noto Sans SC', 'Noto Sans CJK SC', system-ui, sans-serif;
}
h1 { font: 400 clamp(44px, 7vw, 88px)/.92 Anton, Impact, sans-serif; text-transform: uppercase; letter-spacing: -.005em }
:lang(zh) h1 { font-family: 'PingFang SC', 'Microsoft YaHei', 'Noto Sans SC', 'Noto Sans CJK SC', sans-serif; font-weight: 900; line-height: 1.08 }
h1 em {
  font: italic 400 1.06em/.8 'Instrument Serif', Georgia, serif; text-transform: none; letter-spacing: -.02em; color: var(--acc-text);
}
:lang(zh) h1 em { font: inherit; color: var(--acc-text) }
.label { font: 11px/1.4 'JetBrains Mono', ui-monospace, monospace; text-transform: uppercase; letter-spacing: .12em; color: var(--muted) }
a { color: inherit }
:focus-visible { outline: 2px solid var(--ink); outline-offset: 2px }
`;

export function renderPage({ language, title, body, style = '', script, renewAfter, status }: Page): Answer {
  // A `renewAfter` of 0 counts as not given and writes no refresh tag. The script comes after the
  // body, so it can look up the elements at once.
  const html = `<!doctype html>
<html lang="${language === 'zh' ? 'zh-Hans' : 'en'}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
${renewAfter ? `<meta http-equiv="refresh" content="${renewAfter}">` : ''}
<title>${escapeHtml(title)}</title>
<style>${baseStyle}${style}</style>
${body}
${script ? `<script>${script}</script>` : ''}
</html>
`;
  // Whatever the policy doesn't name is refused, images, frames and requests by script included.
  // Fonts must come from the page's own origin, which is why the base style loads them from
  // `/fonts/`. A page that needs more has to have it added here.
  return {
    raw: html,
    type: 'text/html; charset=utf-8',
    status,
    headers: {
      'Cache-Control': 'no-store',
      'Content-Security-Policy': `default-src 'none'; style-src 'unsafe-inline'; font-src 'self'; script-src ${script ? "'unsafe-inline'" : "'none'"}`,
    },
  };
}

/**
 * Looks at the beginning alone: "zh-TW,en" gives `zh`, while "en-US,zh" and an empty string give
 * `en`. Capitals are not folded, so "ZH" counts as English.
 */
export function toPageLanguage(language: string): PageLanguage {
  return language.startsWith('zh') ? 'zh' : 'en';
}

export function escapeHtml(text: string): string {
  // Everything is replaced in one pass, so the ampersand of a fresh reference isn't escaped again.
  // The less-than sign, for example, becomes the reference with number 60. Both kinds of quotes
  // are covered, which makes the result fit for quoted attributes too.
  return text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);
}
