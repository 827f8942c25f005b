import { type FocusEvent, type RefObject, useLayoutEffect, useRef } from 'react';

interface FocusByPlace {
  readonly ref: RefObject<HTMLDivElement | null>;
  readonly onFocus: (event: FocusEvent) => void;
  readonly onBlur: () => void;
}

const buttonsIn = (box: Element | null) => [...(box?.querySelectorAll<HTMLElement>('button') ?? [])];

/** Keeps the focus at its place while the buttons of one chapter make way for those of the next, the box's last child. */
export function useFocusByPlace(chapter: number | undefined): FocusByPlace {
  const ref = useRef<HTMLDivElement>(null);
  const place = useRef<number | null>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: with every chapter
  useLayoutEffect(() => {
    if (place.current === null) return;
    const buttons = buttonsIn(ref.current?.lastElementChild ?? null);
    (buttons[place.current] ?? buttons[0])?.focus({ preventScroll: true });
  }, [chapter]);
  return {
    ref,
    onFocus: ({ target }) => {
      place.current = buttonsIn(target.closest('[data-chapter]')).indexOf(target as HTMLElement);
    },
    onBlur: () => {
      place.current = null;
    },
  };
}
