import { type RefObject, useEffect, useRef } from 'react';

const MOMENT_MS = 1000;

/**
 * Keeps the keys from a dialog that nobody has asked for until its window has shown it, or its next `step`, for a
 * moment: whoever presses them sooner means something else. What is typed elsewhere arrives.
 */
export function useDeafMoment(dialog: RefObject<HTMLElement | null>, step = ''): void {
  const shownAt = useRef(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another step, another button under the same key
  useEffect(() => {
    shownAt.current = performance.now();
  }, [step]);

  useEffect(() => {
    const show = () => {
      shownAt.current = performance.now();
    };
    const press = (event: KeyboardEvent) => {
      const isForDialog = event.key === 'Escape' || dialog.current?.contains(event.target as Node);
      // A key that is held down began before.
      const isMeant = !event.repeat && performance.now() - shownAt.current >= MOMENT_MS;
      if (!isForDialog || isMeant) return;
      event.preventDefault();
      event.stopImmediatePropagation();
    };
    window.addEventListener('focus', show);
    document.addEventListener('visibilitychange', show);
    window.addEventListener('keydown', press, true);
    return () => {
      window.removeEventListener('focus', show);
      document.removeEventListener('visibilitychange', show);
      window.removeEventListener('keydown', press, true);
    };
  }, [dialog]);
}
