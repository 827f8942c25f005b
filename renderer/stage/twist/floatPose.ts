/**
 * Reads how floats stand in the middle of their animation. poseOf turns the computed style into
 * numbers that keyframes can reckon with, while freezeFloats writes it inline as it is and
 * resetFloats removes those inline values, handing the floats back to the stylesheet.
 */
export interface Pose {
  readonly transform: string;
  readonly opacity: number;
  readonly scale: number;
}

/**
 * A scale that is not set computes to 'none', which is no number and means 1.
 */
const numberOf = (value: string): number => {
  const number = Number.parseFloat(value);
  return Number.isNaN(number) ? 1 : number;
};

/** How an element stands at this moment of its animation. */
export function poseOf(element: Element): Pose {
  const { transform, opacity, scale } = getComputedStyle(element);
  return { transform: transform === 'none' ? '' : transform, opacity: numberOf(opacity), scale: numberOf(scale) };
}

type FloatElements = readonly (HTMLElement | null | undefined)[];

const isThere = (float: HTMLElement | null | undefined): float is HTMLElement => float != null;

/** Stops the floats in the middle of their bobbing. */
export function freezeFloats(elements: FloatElements): void {
  const floats = elements.filter(isThere);
  // All poses are read before any style is written, so that no write forces the styles to be
  // computed again for the next read.
  const poses = floats.map((float) => {
    const { transform, opacity, scale } = getComputedStyle(float);
    return { transform, opacity, scale };
  });
  for (const [index, { style }] of floats.entries()) Object.assign(style, { animation: 'none', ...poses[index] });
}

/** Lets them bob again. */
export function resetFloats(elements: FloatElements): void {
  for (const { style } of elements.filter(isThere))
    for (const property of ['animation', 'transform', 'opacity', 'scale']) style.removeProperty(property);
}
