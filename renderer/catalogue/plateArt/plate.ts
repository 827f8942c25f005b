import type { Shape } from './shapes';

/** A picture on a square of 100 by 100, from the back. */
export interface Plate {
  readonly base: string;
  readonly big: readonly Shape[];
  readonly small: readonly Shape[];
}

export interface WorldGeometry {
  readonly base: string;
  readonly shapes: readonly Shape[];
}

export type Color = string | null | undefined;

/** Saturation and lightness are written as they are given. */
export const tone = (hue: number, saturation: number, lightness: number): string =>
  `hsl(${Math.round((hue + 360) % 360)} ${saturation}% ${lightness}%)`;

const element = ({ tag, attrs }: Shape): string => {
  const written = Object.entries(attrs).map(([name, value]) => ` ${name}="${value}"`);
  return `<${tag}${written.join('')}/>`;
};

const drawing = (shapes: readonly Shape[]): string => shapes.map(element).join('');

const ground = (base: string): string => element({ tag: 'rect', attrs: { width: '100', height: '100', fill: base } });

/** As the content of an SVG element: numbers and colours made here, never a text from outside. */
export const plateMarkup = ({ base, big, small }: Plate): string =>
  `${ground(base)}<g>${drawing(big)}</g><g>${drawing(small)}</g>`;

export const geometryMarkup = ({ base, shapes }: WorldGeometry): string => ground(base) + drawing(shapes);
