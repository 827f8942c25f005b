/**
 * Turns clock angles into canvas points: 0 is straight up and angles grow clockwise, so
 * onRound(Math.PI / 2, 100) gives about [340, 240]; around spaces its visits evenly.
 */
export const CENTRE = 240;

export type Point = readonly [x: number, y: number];

export const onRound = (angle: number, radius: number): Point => [
  CENTRE + Math.sin(angle) * radius,
  CENTRE - Math.cos(angle) * radius,
];

export function around(
  count: number,
  radius: number,
  visit: (x: number, y: number, angle: number, index: number) => void,
): void {
  for (let index = 0; index < count; index += 1) {
    const angle = (index / count) * Math.PI * 2;
    visit(...onRound(angle, radius), angle, index);
  }
}
