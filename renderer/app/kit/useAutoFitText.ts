import { type RefObject, useLayoutEffect, useRef } from 'react';
import { keepFitted } from './keepFitted';

interface Limits {
  readonly largest: number;
  readonly smallest: number;
  readonly lineHeight: number;
  readonly mostLines: number;
  readonly unit: string;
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

function fitTitle(title: HTMLElement, { largest, smallest, lineHeight, mostLines, unit }: Limits): void {
  const width = title.parentElement ? availableWidth(title.parentElement) : 0;
  if (width <= 0) return;
  const fits = (size: number, lines: number): boolean => {
    title.style.fontSize = unit === 'px' ? `${size}px` : `calc(${size} * ${unit})`;
    title.style.whiteSpace = lines === 1 ? 'nowrap' : 'normal';
    if (title.scrollWidth > width + WIDTH_SLACK) return false;
    if (lines === 1) return true;
    const lineBox = Number.parseFloat(getComputedStyle(title).fontSize) * lineHeight;
    return title.scrollHeight <= lineBox * lines + HEIGHT_SLACK && !endsInLoneCharacter(title);
  };
  const lines = mostLines === 1 || fits(smallest, 1) ? 1 : 2;
  let size = largest;
  while (!fits(size, lines) && size > smallest) size -= 1;
}

/**
 * Sets a title as large as its box allows, on one line or two, never with a single character left over. A page that
 * grows and shrinks as a whole gives its own `unit` for the sizes.
 */
export function useAutoFitText<T extends HTMLElement>(
  text: string,
  enabled: boolean,
  largest: number,
  smallest: number,
  lineHeight: number,
  mostLines = 2,
  unit = 'px',
): RefObject<T | null> {
  const element = useRef<T>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text measures differently
  useLayoutEffect(() => {
    const title = element.current;
    if (!title?.parentElement || !enabled) return;
    const refit = () => fitTitle(title, { largest, smallest, lineHeight, mostLines, unit });
    const release = keepFitted(refit, title.parentElement);
    return () => {
      release();
      title.style.removeProperty('font-size');
      title.style.removeProperty('white-space');
    };
  }, [text, enabled, largest, smallest, lineHeight, mostLines, unit]);
  return element;
}
