/*
 * Works out the light for an hour by blending between fixed marks of the day. Each result is kept
 * by hour and handed out again, because the kiln compares lights by identity and would take an
 * equal but new object for a change.
 */
import type { Light } from './mould';

type Triple = readonly [number, number, number];

interface Mark extends Light {
  readonly hour: number;
}

const night = {
  from: [0.5, -0.62, 0.8],
  lamp: [0.95, 0.78, 0.66],
  sky: [0.2, 0.25, 0.5],
  ground: [0.4, 0.22, 0.16],
} as const;

/** The lamp over the table goes round with the sun. */
const marks: readonly Mark[] = [
  { hour: 0, ...night },
  { hour: 4, ...night },
  { hour: 6, from: [-0.8, -0.4, 0.62], lamp: [1.12, 0.84, 0.78], sky: [0.28, 0.27, 0.46], ground: [0.3, 0.2, 0.18] },
  { hour: 9, from: [-0.6, -0.72, 0.75], lamp: [1.13, 1.02, 0.86], sky: [0.26, 0.3, 0.4], ground: [0.3, 0.2, 0.16] },
  { hour: 13, from: [-0.1, -0.95, 0.85], lamp: [1.1, 1.06, 0.98], sky: [0.28, 0.32, 0.38], ground: [0.28, 0.2, 0.16] },
  { hour: 17, from: [0.55, -0.72, 0.72], lamp: [1.16, 0.98, 0.78], sky: [0.27, 0.29, 0.4], ground: [0.32, 0.2, 0.15] },
  { hour: 19, from: [0.8, -0.4, 0.62], lamp: [1.22, 0.82, 0.6], sky: [0.3, 0.25, 0.44], ground: [0.34, 0.19, 0.15] },
  { hour: 22, ...night },
  { hour: 24, ...night },
];

const hours: Light[] = [];

/** The light of an hour, the same object each time. */
export function lightAt(hour: number): Light {
  let light = hours[hour];
  if (!light) {
    // Finds the first mark later than the hour; the lower limit of 1 leaves a mark before it even
    // when none is found.
    const next = Math.max(
      1,
      marks.findIndex((mark) => mark.hour > hour),
    );
    const [a, b] = [marks[next - 1] as Mark, marks[next] as Mark];
    // At hour 7, between the marks 6 and 9, share is 1/3, so the first part of from goes from -0.8
    // to about -0.73.
    const share = (hour - a.hour) / (b.hour - a.hour);
    const mix = (from: Triple, to: Triple) => from.map((part, index) => part + ((to[index] ?? 0) - part) * share);
    light = Object.fromEntries(
      (['from', 'lamp', 'sky', 'ground'] as const).map((key) => [key, mix(a[key], b[key])]),
    ) as unknown as Light;
    hours[hour] = light;
  }
  return light;
}
