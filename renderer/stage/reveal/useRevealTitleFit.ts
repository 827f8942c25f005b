import { type RefObject, useLayoutEffect, useRef } from 'react';
import { keepFitted } from '../../app/kit/keepFitted';
import { tightenLines } from '../../app/kit/tightenLines';

/** Of its usual size; below that the column scrolls. */
const SMALLEST = 0.6;
const STEP = 0.04;

function fitTitle(title: HTMLElement, column: Element, size: number): void {
  for (let share = 1; share >= SMALLEST; share -= STEP) {
    title.style.fontSize = `calc(${size * share} * var(--px))`;
    tightenLines(title);
    if (column.scrollHeight <= column.clientHeight) return;
  }
}

/** Sets a title in its size, or smaller where its column would have no room for the buttons. */
export function useRevealTitleFit(size: number): RefObject<HTMLHeadingElement | null> {
  const element = useRef<HTMLHeadingElement>(null);
  // Every time: what stands below the title changes with the page.
  useLayoutEffect(() => {
    const { current: title } = element;
    const column = title?.parentElement;
    return title && column ? keepFitted(() => fitTitle(title, column, size), column) : undefined;
  });
  return element;
}
