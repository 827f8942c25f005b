import type { BrowserView, DesktopView, WindowView } from '../wire/desktopView';
import type { ToTab } from '../wire/protocol';

type Parts = { -readonly [Name in keyof DesktopView]?: DesktopView[Name] };

/** Parts that are there also when they are nothing. */
const NULLABLE: readonly string[] = ['focused', 'menuBar', 'menu'];

/** The desktop as it was last told, part by part. */
export class Picture {
  readonly parts: Parts = {};

  /** Returns the names of the parts that are new, changed or gone. */
  update(news: Extract<ToTab, { kind: 'view' }>['parts']): ReadonlySet<string> {
    for (const [name, part] of Object.entries(news)) {
      if (part === null && !NULLABLE.includes(name)) delete this.parts[name as keyof Parts];
      else Object.assign(this.parts, { [name]: part });
    }
    return new Set(Object.keys(news));
  }

  get system(): string {
    return this.parts.surroundings?.system ?? '';
  }

  /** By a name such as "window 3". */
  windowOf(name: string | null): WindowView | undefined {
    return name?.startsWith('window ') ? this.parts[name as `window ${number}`] : undefined;
  }

  browserOf(name: string | null): BrowserView | undefined {
    return name?.startsWith('browser ') ? this.parts[name as `browser ${number}`] : undefined;
  }

  windows(): readonly WindowView[] {
    return (this.parts.order ?? []).flatMap((name) => this.windowOf(name) ?? []);
  }

  /** The window that shows the page, also in a view. */
  windowOfPage(page: number): WindowView | undefined {
    return this.windows().find((view) => view.page === page || view.views.some((inner) => inner.page === page));
  }
}
