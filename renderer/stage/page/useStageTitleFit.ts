import { type RefObject, useLayoutEffect, useRef } from 'react';
import { keepFitted } from '../../app/kit/keepFitted';

interface Limits {
  readonly start: number;
  readonly height: number;
}

const LATIN: Limits = { start: 126, height: 340 };
const CHINESE: Limits = { start: 112, height: 360 };

/** The largest whole size up to `start` that fits; 1 when none does. */
function largestSize(start: number, fits: (size: number) => boolean): number {
  if (fits(start)) return start;
  let [low, high] = [1, start - 1];
  while (low < high) {
    const middle = Math.ceil((low + high) / 2);
    if (fits(middle)) low = middle;
    else high = middle - 1;
  }
  return low;
}

/** Sets the stage's title as large as its place allows. */
export function useStageTitleFit<T extends HTMLElement>(
  language: string,
  firstLine: string,
  secondLine: string,
  maxWidth = 410,
): RefObject<T | null> {
  const element = useRef<T>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text measures differently
  useLayoutEffect(() => {
    const { current: title } = element;
    if (!title) return;
    const { start, height } = /^zh(-|$)/.test(language) ? CHINESE : LATIN;
    const resize = (size: number) => {
      title.style.fontSize = `${size}px`;
    };
    return keepFitted(() =>
      resize(
        largestSize(start, (size) => {
          resize(size);
          return Math.max(title.offsetWidth, title.scrollWidth) <= maxWidth && title.offsetHeight <= height;
        }),
      ),
    );
  }, [language, firstLine, secondLine, maxWidth]);
  return element;
}
