/*
 * Renders the home page in English or Chinese as a static document that comes to life in the
 * reader's browser. `renderHomePage` sets the words of one language into the markup and hands
 * body, style and script to `renderPage`, which wraps them into an answer. In the browser the
 * script writes custom properties onto the scene element, and the style reads them for the sky,
 * the sun and the hills, so the names must agree in both. The server itself puts no time into the
 * page.
 */
import type { Answer } from '../protocol/endpoint';
import { type PageLanguage, renderPage } from './page';

/**
 * `title` is escaped by `renderPage`, but the rest goes into the markup as it stands. That lets
 * `headline` carry tags, and it means that an ampersand or angle bracket in the others has to be
 * written as HTML. `scene` ends up in a double-quoted attribute. `other` names the other language
 * in its own words, so the English page offers 中文.
 */
const texts = {
  en: {
    title: 'Brisquel',
    label: 'For macOS and Windows',
    headline: 'Tiny worlds<br>tell the <em>time</em>',
    lead: 'Give the crown a twist and see which world comes out today. Keep it on your shelf, put it on your desktop, and let it run beside your work.',
    scene: 'A small landscape whose sun stands where the hour is',
    terms: 'Terms of Service',
    privacy: 'Privacy Policy',
    other: '中文',
  },
  zh: {
    title: 'Brisquel',
    label: '适用于 macOS 和 Windows',
    headline: '小世界，<br>会<em>报时</em>',
    lead: '拧一下表冠，看看今天出来的是哪个世界。收进架子，放到桌面，让它在你工作时走着。',
    scene: '一小片风景，太阳停在此刻的钟点上',
    terms: '服务条款',
    privacy: '隐私政策',
    other: 'English',
  },
} as const;

/** The scene's height comes from its row: its parts are sized by it, and a least height of its own would count as none. */
const style = `
body { min-height: 100vh; display: grid; grid-template: minmax(360px, 1fr) / minmax(0, 5fr) minmax(0, 7fr); gap: 40px; padding: 40px }
.words { display: flex; flex-direction: column; justify-content: space-between; gap: 40px }
.mark { font: 400 24px/1 Anton, Impact, sans-serif; text-transform: uppercase; letter-spacing: .01em }
.mark::after { content: ''; display: inline-block; width: 9px; height: 9px; margin-left: 4px; border-radius: 50%; background: var(--acc) }
h1 { margin: 16px 0 24px }
.lead { max-width: 42ch; font-size: 16px }
nav { display: flex; gap: 24px }
nav a { text-underline-offset: 4px; text-decoration-color: var(--line) }
nav a:hover { text-decoration-color: currentColor }
.scene { position: relative; border-radius: 28px; overflow: hidden; background: linear-gradient(var(--sky-top, #6fb4d6), var(--sky-low, #f6d9a8)); container-type: size; transition: background 1s }
.sun { position: absolute; left: var(--x, 50%); top: var(--y, 20%); width: 15cqmin; aspect-ratio: 1; margin: -7.5cqmin; border-radius: 50%; background: var(--sun, #ff5b1f) }
.time { position: absolute; inset: 0 0 auto; padding-top: 29cqh; text-align: center; font: 400 min(34cqh, 36cqw)/1 Anton, Impact, sans-serif; color: var(--digits, #fff8ea); font-variant-numeric: tabular-nums }
.scene svg { position: absolute; inset: auto 0 0; width: 100%; height: 58% }
.hill { filter: brightness(var(--light, 1)); transition: filter 1s }
.window { fill: var(--window, #2b3a35) }
@media (max-width: 860px) { body { grid-template: auto minmax(56vw, 1fr) / 1fr; padding: 24px } }
`;

/**
 * Later paths cover earlier ones, so the house stands before the second hill and behind the front
 * one. The drawing is stretched to its box without keeping its proportions. `hill` and `window`
 * are the hooks for dimming and lamplight; the walls of the house have neither class and keep
 * their colour at night.
 */
const hills = `<svg viewBox="0 0 800 400" preserveAspectRatio="none" aria-hidden="true">
<path class="hill" fill="#5f8f7b" d="M0 170C120 70 230 90 340 160S590 250 800 90V400H0Z"/>
<path class="hill" fill="#3d6a5d" d="M0 260C150 190 260 170 420 240S680 290 800 210V400H0Z"/>
<path fill="#14201d" d="M596 268l34-30 34 30v46h-68z"/><path class="window" d="M622 276h17v17h-17z"/>
<path class="hill" fill="#24463f" d="M0 330C180 270 330 300 470 320S690 290 800 300V400H0Z"/>
</svg>`;

/** Sky, sun and lit window follow the reader's clock: six in the morning rises left, six in the evening sets right. */
const script = `
const scene = document.querySelector('.scene');
const skies = [[0, '#10142e', '#2a3566'], [5, '#2a3566', '#b8718a'], [7, '#7fb2cc', '#ffd09a'], [12, '#4f9fca', '#cfe6dc'],
  [17, '#6c9fc0', '#ffc98a'], [19, '#46407c', '#ff8a5a'], [21, '#141937', '#37376b']];
function show() {
  const now = new Date();
  const hour = now.getHours() + now.getMinutes() / 60;
  const isDay = hour >= 6 && hour < 18;
  const way = ((hour + 18) % 12) / 12;
  const [, top, low] = skies.findLast(([from]) => hour >= from);
  const values = { '--sky-top': top, '--sky-low': low, '--x': 8 + way * 84 + '%', '--y': 58 - Math.sin(way * Math.PI) * 46 + '%',
    '--sun': isDay ? '#ff5b1f' : '#ffcf3a', '--light': isDay ? 1 : 0.55, '--window': isDay ? '#2b3a35' : '#ffcf3a' };
  for (const [name, value] of Object.entries(values)) scene.style.setProperty(name, value);
  scene.querySelector('.time').textContent = now.toTimeString().slice(0, 5);
  setTimeout(show, 60000 - now.getTime() % 60000);
}
show();
`;

export function renderHomePage(language: PageLanguage): Answer {
  const text = texts[language];
  // Both sections are direct children of the body, which the style lays out as a grid. The scene
  // counts as one labelled picture, and its time stays empty until the script has run.
  const body = `
<section class="words">
  <p class="mark">${text.title}</p>
  <div>
    <p class="label">${text.label}</p>
    <h1>${text.headline}</h1>
    <p class="lead">${text.lead}</p>
  </div>
  <nav class="label">
    <a href="/${language}/terms">${text.terms}</a>
    <a href="/${language}/privacy">${text.privacy}</a>
    <a href="/${language === 'zh' ? 'en' : 'zh'}">${text.other}</a>
  </nav>
</section>
<section class="scene" role="img" aria-label="${text.scene}"><div class="sun"></div><div class="time"></div>${hills}</section>`;
  // The script finds its elements because `renderPage` writes it after the body. At 9:00 its `way`
  // is (27 % 12) / 12 = 0.25, which puts the sun 8 + 21 = 29% from the left and about 58 − 32.5 =
  // 25.5% from the top. At 18:00 `way` falls back to 0, and the disc starts on the left again in
  // its night colour. `skies` must stay sorted by hour, since the last entry whose hour has been
  // reached wins.
  return renderPage({ language, title: text.title, body, style, script });
}
