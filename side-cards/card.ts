import type { CardLocale } from './dates';
import type { Face } from './fonts/Face';

export interface CardValues {
  readonly locale: CardLocale;
  /** The clock beside the card shows digits of its own. */
  readonly dg: boolean;
  readonly accent: string;
}

interface Card {
  readonly id: string;
  /** In Chinese. */
  readonly name: string;
  readonly fonts: readonly Face[];
  /** Nested into the card's own root. */
  readonly css: string;
  readonly html: (now: Date, values: CardValues) => string;
  /** What draws the card anew besides another day and other values. */
  readonly key?: (now: Date, values: CardValues) => string;
}

type Params = Readonly<Record<string, unknown>>;

const DEFAULTS: CardValues = { locale: 'zh-Hans', dg: false, accent: '#f2c14e' };

const FALLBACKS: Readonly<Record<Face['role'], string>> = {
  sans: 'system-ui, sans-serif',
  mono: 'ui-monospace, monospace',
  serif: "'Songti SC', 'Noto Serif CJK SC', serif",
  display: 'system-ui, sans-serif',
};

const stackOf = (id: string, role: Face['role']): string => `'${id}-${role}', ${FALLBACKS[role]}`;

const faceRule = (id: string, { role, weight, style, data }: Face): string =>
  `@font-face { font-family: '${id}-${role}'; font-weight: ${weight}; font-style: ${style}; src: url(${data}) format('woff2') }`;

const styleOf = ({ id, fonts, css }: Card): string => `${fonts.map((face) => faceRule(id, face)).join('\n')}
[data-${id}] {
  --soft: rgb(255 255 255 / 70%);
  --muted: rgb(255 255 255 / 45%);
  --faint: rgb(255 255 255 / 18%);
  position: relative;
  width: 426px;
  height: 393px;
  overflow: hidden;
  color: #fff;
  font: 400 16px/1.5 ${stackOf(id, 'sans')};
  text-align: left;
  .composition {
    position: absolute;
    top: 50%;
    left: 48px;
    width: 318px;
    translate: 0 -50%;
    transition: opacity 240ms ease;
  }
  .mono { font: 400 13px/1.5 ${stackOf(id, 'mono')} }
  .serif { font-family: ${stackOf(id, 'serif')}; font-weight: 400 }
  .display { font-family: ${stackOf(id, 'display')}; font-weight: 400 }
  .soft { color: var(--soft) }
  .muted { color: var(--muted) }
  @media (prefers-reduced-motion: reduce) { .composition { transition: none } }
  ${css}
}`;

function valuesOf({ locale, dg, accent }: Params): CardValues {
  return {
    locale: locale === 'en' ? 'en' : 'zh-Hans',
    dg: Boolean(dg),
    accent: typeof accent === 'string' && /^#[\da-f]{6}$/i.test(accent) ? accent : DEFAULTS.accent,
  };
}

const dayKey = (now: Date): string => [now.getFullYear(), now.getMonth(), now.getDate()].join('-');

/** A still card of 426 by 393 px. It draws when its host hands it values, and only when something has changed. */
export function sideCard(card: Card) {
  // Reads the locale data of both languages before the first card is drawn.
  for (const locale of ['zh-Hans', 'en'] as const) card.html(new Date(), { ...DEFAULTS, locale });

  function mount(container: HTMLElement, given: Params = {}) {
    const root = document.createElement('section');
    root.setAttribute(`data-${card.id}`, '');
    const style = document.createElement('style');
    style.textContent = styleOf(card);
    const composition = document.createElement('div');
    composition.className = 'composition';
    root.append(style, composition);
    container.append(root);

    let params: Params = { ...DEFAULTS, ...given };
    let drawn = '';

    function draw(): boolean {
      const now = new Date();
      const values = valuesOf(params);
      const key = [dayKey(now), values.locale, values.accent, values.dg, card.key?.(now, values)].join('|');
      if (key === drawn) return false;
      drawn = key;
      root.lang = values.locale;
      root.style.setProperty('--accent', values.accent);
      composition.innerHTML = card.html(now, values);
      return true;
    }

    function fadeIn(): void {
      composition.style.transition = 'none';
      composition.style.opacity = '0.65';
      composition.getBoundingClientRect();
      composition.style.transition = '';
      composition.style.opacity = '1';
    }

    draw();
    return {
      update(next: Params = {}) {
        if (!root.isConnected) return;
        params = { ...params, ...next };
        if (draw()) fadeIn();
      },
      dispose: () => root.remove(),
    };
  }

  const { id, name } = card;
  const locales = [
    { value: 'zh-Hans', label: '中文' },
    { value: 'en', label: 'English' },
  ];
  const controls = {
    locale: { type: 'select', label: '语言', options: locales },
    dg: { type: 'toggle', label: '左侧是数字钟' },
    accent: { type: 'color', label: '时钟主色' },
  };
  return { apiVersion: 1, animation: { id, name, category: 'side', defaultParams: DEFAULTS, controls, mount } };
}
