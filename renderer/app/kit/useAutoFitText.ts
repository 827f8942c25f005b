import { type RefObject, useLayoutEffect, useRef } from 'react';

interface Limits {
  readonly largest: number;
  readonly smallest: number;
  readonly lineHeight: number;
  readonly mostLines: number;
}

const WIDTH_SLACK = 1;
const HEIGHT_SLACK = 2;

function availableWidth(parent: HTMLElement): number {
  const { paddingLeft, paddingRight } = getComputedStyle(parent);
  return parent.clientWidth - (Number.parseFloat(paddingLeft) || 0) - (Number.parseFloat(paddingRight) || 0);
}

/** The pieces of a Chinese title stand two levels down. */
function endsInLoneCharacter(title: HTMLElement): boolean {
  const pieces = [...title.querySelectorAll<HTMLElement>(':scope > * > span')];
  const bottom = pieces.at(-1)?.getBoundingClientRect().top;
  if (bottom === undefined) return false;
  const lastLine = pieces.filter((piece) => Math.abs(piece.getBoundingClientRect().top - bottom) <= 1);
  const text = lastLine.map((piece) => piece.textContent).join('');
  return [...text.trim()].length === 1;
}

function fits(title: HTMLElement, size: number, lines: number, width: number, lineHeight: number): boolean {
  title.style.fontSize = `${size}px`;
  title.style.whiteSpace = lines === 1 ? 'nowrap' : 'normal';
  if (title.scrollWidth > width + WIDTH_SLACK) return false;
  if (lines === 1) return true;
  return title.scrollHeight <= size * lineHeight * lines + HEIGHT_SLACK && !endsInLoneCharacter(title);
}

function fitTitle(title: HTMLElement, { largest, smallest, lineHeight, mostLines }: Limits): void {
  const width = title.parentElement ? availableWidth(title.parentElement) : 0;
  if (width <= 0) return;
  const lines = mostLines === 1 || fits(title, smallest, 1, width, lineHeight) ? 1 : 2;
  let size = largest;
  while (!fits(title, size, lines, width, lineHeight) && size > smallest) size -= 1;
}

/** Sets a title as large as its box allows, on one line or two, never with a single character left over. */
export function useAutoFitText<T extends HTMLElement>(
  text: string,
  enabled: boolean,
  largest: number,
  smallest: number,
  lineHeight: number,
  mostLines = 2,
): RefObject<T | null> {
  const element = useRef<T>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text measures differently
  useLayoutEffect(() => {
    const title = element.current;
    if (!title?.parentElement || !enabled) return;
    const refit = () => fitTitle(title, { largest, smallest, lineHeight, mostLines });
    refit();
    const sizes = typeof ResizeObserver === 'undefined' ? null : new ResizeObserver(refit);
    sizes?.observe(title.parentElement);
    let released = false;
    document.fonts?.ready.then(() => {
      if (!released) refit();
    });
    document.fonts?.addEventListener('loadingdone', refit);
    return () => {
      released = true;
      sizes?.disconnect();
      document.fonts?.removeEventListener('loadingdone', refit);
      title.style.removeProperty('font-size');
      title.style.removeProperty('white-space');
    };
  }, [text, enabled, largest, smallest, lineHeight, mostLines]);
  return element;
}
