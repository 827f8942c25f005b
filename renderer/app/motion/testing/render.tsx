/*
 * Renders components and hooks into a test's document and stands in for parts of the browser.
 * render creates a React root inside an i18next provider and keeps it in a shared set; renderHook
 * builds on it with a component that just calls the hook. Updates run inside act, so their effects
 * are done when a call returns. cleanUp belongs after each test, as it unmounts the roots that are
 * left.
 */
import { createInstance } from 'i18next';
import { act, type ReactNode } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { I18nextProvider } from 'react-i18next';
import { vi } from 'vitest';

// React's act warns about the environment unless this global is set.
vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const roots = new Set<Root>();

export interface Rendered {
  readonly container: HTMLElement;
  readonly rerender: (node: ReactNode) => void;
  readonly unmount: () => void;
}

/** Draws into the test's document, in a language whose texts are their own keys. */
export function render(node: ReactNode, language = 'en'): Rendered {
  const i18n = createInstance();
  // Without resources i18next returns the key itself; with both separators off, dots and colons in
  // a text are not read as paths or namespaces. Initialising synchronously has it ready for the
  // first render.
  i18n.init({ lng: language, resources: {}, initAsync: false, keySeparator: false, nsSeparator: false });
  const container = document.body.appendChild(document.createElement('div'));
  const root = createRoot(container);
  roots.add(root);
  const rerender = (next: ReactNode) => act(() => root.render(<I18nextProvider i18n={i18n}>{next}</I18nextProvider>));
  const unmount = () => {
    // Unmounted before the container goes, so that the cleanups of effects still find their
    // elements in the document.
    act(() => root.unmount());
    roots.delete(root);
    container.remove();
  };
  rerender(node);
  return { container, rerender, unmount };
}

/**
 * React allows hooks only while a component renders, so this one does nothing else.
 */
function Caller({ call }: { readonly call: () => void }) {
  call();
  return null;
}

export interface RenderedHook<Args extends unknown[], Result> {
  readonly result: { readonly current: Result };
  readonly rerender: (...args: Args) => void;
  readonly unmount: () => void;
}

export function renderHook<Args extends unknown[], Result>(
  hook: (...args: Args) => Result,
  ...args: Args
): RenderedHook<Args, Result> {
  const results: Result[] = [];
  const caller = (next: Args) => <Caller call={() => results.push(hook(...next))} />;
  const { rerender, unmount } = render(caller(args));
  return {
    result: {
      // A getter, so that a test holding on to result reads the latest render, including those
      // that the hook's own state causes.
      get current() {
        return results.at(-1) as Result;
      },
    },
    rerender: (...next) => rerender(caller(next)),
    unmount,
  };
}

/** Runs fake time, with everything that React does in it. */
export const pass = (ms: number): void => act(() => void vi.advanceTimersByTime(ms));

/**
 * The listeners are dropped, so a changed answer shows only when something reads it again, for
 * instance on the next render.
 */
export function setReducedMotion(matches: boolean): void {
  vi.stubGlobal('matchMedia', () => ({ matches, addEventListener: () => {}, removeEventListener: () => {} }));
}

export function setDocumentVisible(visible: boolean): void {
  // Changed before the event is sent, because listeners read the state when they hear of it.
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(visible ? 'visible' : 'hidden');
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
}

/** Stands in for the platform's watch; the test says what comes into view. */
export class FakeIntersectionObserver {
  static readonly live = new Set<FakeIntersectionObserver>();
  readonly watched = new Set<Element>();

  /**
   * Options are not taken, so no threshold applies here: show reports whatever ratio it is given,
   * and the code under test has to judge it.
   */
  constructor(private readonly notify: (entries: Partial<IntersectionObserverEntry>[]) => void) {
    FakeIntersectionObserver.live.add(this);
  }

  observe(element: Element): void {
    this.watched.add(element);
  }

  unobserve(element: Element): void {
    this.watched.delete(element);
  }

  disconnect(): void {
    FakeIntersectionObserver.live.delete(this);
  }

  /**
   * Reaches only live observers that watch the target, and a ratio of 0 counts as out of view.
   * Unlike a real observer, this one reports nothing when watching begins.
   */
  static show(target: Element, intersectionRatio: number): void {
    for (const watch of FakeIntersectionObserver.live)
      if (watch.watched.has(target))
        act(() => watch.notify([{ target, intersectionRatio, isIntersecting: intersectionRatio > 0 }]));
  }
}

export function cleanUp(): void {
  // Comes first, so that cleanups of effects run while the test's mocks and fake timers are still
  // in place.
  for (const root of roots) act(() => root.unmount());
  roots.clear();
  document.body.replaceChildren();
  FakeIntersectionObserver.live.clear();
  vi.restoreAllMocks();
  vi.useRealTimers();
}
