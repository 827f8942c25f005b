export type Point = readonly [x: number, y: number];

const lines = new Map<string, SVGPathElement>();

/** A path by its SVG description, to be measured. */
function lineOf(description: string): SVGPathElement {
  let line = lines.get(description);
  if (!line) {
    line = document.createElementNS('http://www.w3.org/2000/svg', 'path');
    line.setAttribute('d', description);
    lines.set(description, line);
  }
  return line;
}

/** Where somebody who follows the path is after a share of it. */
export function pointOn(description: string, share: number): Point {
  const line = lineOf(description);
  const { x, y } = line.getPointAtLength(line.getTotalLength() * share);
  return [x, y];
}

export const lengthOf = (description: string): number => lineOf(description).getTotalLength();

/** Points at equal distances of about `step` along a closed path. */
export function pointsAlong(description: string, step: number): readonly Point[] {
  const count = Math.round(lengthOf(description) / step);
  return Array.from({ length: count }, (_, index) => pointOn(description, index / count));
}
