/*
 * Turns the description of a side card into a module that a host can mount. `mount` builds the
 * section with its styles once; after that, `draw` replaces the content whenever the day, the
 * values or the card's own key have changed. No timer runs here, so a new day shows at the next
 * `update`. `writeDate` helps cards to write dates in the chosen language.
 */
import serifItalic from '@fontsource/instrument-serif/files/instrument-serif-latin-400-italic.woff2';
import inter200 from '@fontsource/inter/files/inter-latin-200-normal.woff2';
import mono400 from '@fontsource/jetbrains-mono/files/jetbrains-mono-latin-400-normal.woff2';

export interface CardValues {
  readonly isChinese: boolean;
  /** The clock beside the card already shows digits. */
  readonly hasDigits: boolean;
  /**
   * A `#` and six hex digits, as `readValues` makes sure.
   */
  readonly accent: string;
}

interface Card {
  readonly id: string;
  readonly name: string;
  readonly css: string;
  /**
   * The result becomes the markup of the card as it stands, so plain text in it has to be escaped
   * beforehand.
   */
  readonly html: (now: Date, values: CardValues) => string;
  /** What, besides the day and the values, makes the card draw itself anew. */
  readonly key: (now: Date, values: CardValues) => string;
}

type Params = Readonly<Record<string, unknown>>;

const WIDTH = 426;
const HEIGHT = 393;
/**
 * Used for values missing at mounting, and the accent also for one that cannot be read.
 */
const defaultParams = { locale: 'zh-Hans', dg: false, accent: '#f2c14e' };

const fonts = [
  ['thin', inter200, '200', 'normal'],
  ['mono', mono400, '400', 'normal'],
  ['serif', serifItalic, '400', 'italic'],
].map(
  ([name, address, weight, style]) =>
    `@font-face{font-family:card-${name};src:url(${address}) format('woff2');font-weight:${weight};font-style:${style}}`,
);

const baseCss = `
.card{position:relative;width:${WIDTH}px;height:${HEIGHT}px;overflow:hidden;color:#fff;
  --soft:rgb(255 255 255/.7);--muted:rgb(255 255 255/.5);--faint:rgb(255 255 255/.18);
  font-family:card-thin,system-ui,sans-serif;font-weight:200}
.card .all{position:absolute;inset:0;transition:opacity .24s ease}
.card .mono{font:400 13px/1.5 card-mono,ui-monospace,monospace;letter-spacing:.04em;color:var(--soft)}
.card .serif{font-family:card-serif,'Songti SC','Noto Serif CJK SC',serif;font-style:italic;font-weight:400}
.card:lang(zh) .serif{font-style:normal}
@media (prefers-reduced-motion:reduce){.card .all{transition:none}}`;

/** A still card: it draws when its host hands over values, and only if something changed. */
export function sideCard(card: Card) {
  function mount(root: HTMLElement, given: Params = {}) {
    const section = document.createElement('section');
    section.className = `card ${card.id}`;
    const style = document.createElement('style');
    // The styles live inside the section and go with it on `dispose`.
    style.textContent = fonts.join('') + baseCss + card.css;
    const content = document.createElement('div');
    content.className = 'all';
    section.append(style, content);
    root.append(section);

    let params: Params = { ...defaultParams, ...given };
    let drawn = '';
    function draw(isFirst: boolean) {
      const now = new Date();
      const values = readValues(params);
      // Whatever else `html` depends on must be part of `card.key`, or the card keeps its old
      // content.
      const key = [now.toDateString(), ...Object.values(values), card.key(now, values)].join('|');
      if (key === drawn) return;
      drawn = key;
      // Also switches the serif text: `:lang(zh)` matches `zh-Hans` and sets it upright.
      section.lang = values.isChinese ? 'zh-Hans' : 'en';
      section.style.setProperty('--accent', values.accent);
      if (!isFirst) {
        // The dimming has to be instant, so the transition is off while the content changes.
        content.style.transition = 'none';
        content.style.opacity = '0.65';
      }
      content.innerHTML = card.html(now, values);
      if (!isFirst) {
        // Measuring makes the browser take in the opacity of 0.65. Without it both changes would
        // merge and there would be nothing to fade from.
        content.getBoundingClientRect();
        content.style.transition = '';
        content.style.opacity = '1';
      }
    }
    draw(true);
    return {
      update(next: Params = {}) {
        if (!section.isConnected) return;
        // Values add up over time: an update with just an accent keeps the language set before.
        params = { ...params, ...next };
        draw(false);
      },
      dispose: () => section.remove(),
    };
  }

  return {
    apiVersion: 1,
    animation: {
      id: card.id,
      name: card.name,
      category: 'side',
      defaultParams,
      controls: {
        locale: {
          type: 'select',
          label: '语言',
          options: [
            { value: 'zh-Hans', label: '中文' },
            { value: 'en', label: 'English' },
          ],
        },
        dg: { type: 'toggle', label: '左侧是数字钟' },
        accent: { type: 'color', label: '时钟主色' },
      },
      mount,
    },
  };
}

/**
 * The input is untyped, so odd values fall back: any locale but `en` counts as Chinese, and an
 * accent such as `#fff` gives way to the default.
 */
function readValues({ locale, dg, accent }: Params): CardValues {
  return {
    isChinese: locale !== 'en',
    hasDigits: Boolean(dg),
    accent: typeof accent === 'string' && /^#[\da-f]{6}$/i.test(accent) ? accent : defaultParams.accent,
  };
}

/**
 * Formatters are costly to create, so one is kept for each locale and set of options.
 */
const formats = new Map<string, Intl.DateTimeFormat>();

/**
 * `calendar` is an ending for the locale, such as `-u-ca-chinese`, which makes
 * `zh-CN-u-ca-chinese`.
 */
export function writeDate(isChinese: boolean, now: Date, options: Intl.DateTimeFormatOptions, calendar = ''): string {
  const locale = (isChinese ? 'zh-CN' : 'en-US') + calendar;
  const key = locale + JSON.stringify(options);
  let format = formats.get(key);
  if (!format) {
    format = new Intl.DateTimeFormat(locale, options);
    formats.set(key, format);
  }
  return format.format(now);
}
