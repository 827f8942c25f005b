/*
 * Answers `prefers-` conditions from the given page conditions instead of the browser's own. The
 * terms are replaced in the query text by ones that are true or false for certain, and the browser
 * evaluates the rest. This serves both `matchMedia` and the media rules of style sheets. The
 * returned function must run after the conditions have changed: it rewrites the sheets, then tells
 * the lists that have listeners.
 */
import type { PageConditions } from '../pageContract';

const PREFERENCE = /\(\s*prefers-(color-scheme|reduced-motion)\s*(?::\s*([\w-]+)\s*)?\)/g;
const ALWAYS = '(min-width: 0px)';
const NEVER = '(max-width: -1px)';

/** The query with what the simulated system prefers written in. */
function withPreferences(query: string, { isDark, hasReducedMotion }: PageConditions): string {
  // On a dark desktop, `(prefers-color-scheme: light) and (min-width: 600px)` becomes `(max-width:
  // -1px) and (min-width: 600px)`, which can't match.
  return query.replace(PREFERENCE, (_match, name: string, value?: string) => {
    const preferred =
      name === 'color-scheme' ? (isDark ? 'dark' : 'light') : hasReducedMotion ? 'reduce' : 'no-preference';
    // Without a value, a colour scheme holds in either case, but reduced motion only when it is
    // asked for.
    const holds = value === undefined ? preferred !== 'no-preference' : value === preferred;
    return holds ? ALWAYS : NEVER;
  });
}

/** A browser reports its own machine's preferences; pages must see those of the desktop they are on. */
export function installPreferences(conditions: () => PageConditions): () => void {
  const match = window.matchMedia.bind(window);
  /** As in the browser itself: a list lives as long as somebody listens to it, also when nobody holds it. */
  const heard = new Set<PreferenceList>();

  class PreferenceList extends EventTarget {
    readonly media: string;
    readonly #listeners = new Set<unknown>();
    #onchange: EventListener | null = null;
    #matched: boolean;

    constructor(media: string) {
      super();
      this.media = media;
      this.#matched = this.matches;
    }

    get onchange(): EventListener | null {
      return this.#onchange;
    }

    set onchange(listener: EventListener | null) {
      if (this.#onchange) this.removeEventListener('change', this.#onchange);
      this.#onchange = listener;
      if (listener) this.addEventListener('change', listener);
    }

    override addEventListener(...args: Parameters<EventTarget['addEventListener']>): void {
      super.addEventListener(...args);
      this.#listeners.add(args[1]);
      if (heard.has(this)) return;
      // A list that nobody listened to missed the updates. Its old answer is refreshed here, or
      // the next update could report a change from before the listener came.
      this.#matched = this.matches;
      heard.add(this);
    }

    override removeEventListener(...args: Parameters<EventTarget['removeEventListener']>): void {
      super.removeEventListener(...args);
      this.#listeners.delete(args[1]);
      if (this.#listeners.size === 0) heard.delete(this);
    }

    get matches(): boolean {
      // Worked out anew at each read, so it is right even before `update` has run.
      return match(withPreferences(this.media, conditions())).matches;
    }

    addListener(listener: EventListener): void {
      this.addEventListener('change', listener);
    }

    removeListener(listener: EventListener): void {
      this.removeEventListener('change', listener);
    }

    update(): void {
      const { matches, media } = this;
      if (matches === this.#matched) return;
      this.#matched = matches;
      this.dispatchEvent(new MediaQueryListEvent('change', { matches, media }));
    }
  }

  window.matchMedia = (query: string) => {
    // Other queries get the browser's own list, with its own change events.
    if (!query.includes('prefers-')) return match(query);
    return new PreferenceList(query) as unknown as MediaQueryList;
  };

  const written = new WeakMap<MediaList, string>();
  const adjustMedia = (media: MediaList) => {
    // Rewriting removes the `prefers-` terms from the rule, so the first text is remembered and
    // each later change starts from it.
    const original = written.get(media) ?? media.mediaText;
    if (!original.includes('prefers-')) return;
    written.set(media, original);
    const text = withPreferences(original, conditions());
    if (media.mediaText !== text) media.mediaText = text;
  };
  const adjustRules = (rules: CSSRuleList) => {
    for (const rule of rules) {
      if (rule instanceof CSSMediaRule) adjustMedia(rule.media);
      if ('cssRules' in rule) adjustRules(rule.cssRules as CSSRuleList);
    }
  };
  const adjustSheet = (sheet: CSSStyleSheet | null) => {
    if (!sheet) return;
    adjustMedia(sheet.media);
    try {
      adjustRules(sheet.cssRules);
    } catch {
      // A sheet from another host keeps its rules to itself.
    }
  };
  // The window hears of no element's load.
  document.addEventListener(
    'load',
    ({ target }) => {
      if (target instanceof HTMLStyleElement || target instanceof HTMLLinkElement) adjustSheet(target.sheet);
    },
    true,
  );
  return () => {
    for (const sheet of document.styleSheets) adjustSheet(sheet);
    // A copy, as a listener may add or remove lists while it is told.
    for (const list of [...heard]) list.update();
  };
}
