/*
 * Builds a hamster out of soft lumps for one posture. The stride moves legs and body, while look
 * and duck place the head, and the parts of the head are given relative to the neck so that they
 * turn together. Nothing is drawn here: the result is a plain list of lumps, with y growing
 * downwards, the ground near 0 and z towards the viewer.
 */
import type { Lump, Vector } from '../kit/sculpt';

/** How the hamster holds itself. Its feet stand around 0, 0; it looks to the right. */
export interface Posture {
  /** Where the legs are in a stride, 0 to 1; null when it stands. */
  readonly stride: number | null;
  /** 0 looks ahead, 1 at whoever watches. */
  readonly look: number;
  /** Head between the shoulders, 0 to 1. */
  readonly duck: number;
  readonly eyes: 'open' | 'shut';
  /** How full its cheeks are, 0 to 1. */
  readonly cheeks: number;
}

const GOLD = '#ec963c';
const CREAM = '#fff0dc';
const PINK = '#f59a94';
const BLACK = '#120c18';
const HAT = '#ffcf1f';

export function hamsterOf({ stride, look, duck, eyes, cheeks }: Posture): readonly Lump[] {
  // A standing hamster has no stride; runs is then 0 and takes out every movement, so the phase no
  // longer matters.
  const phase = (stride ?? 0) * Math.PI * 2;
  const runs = stride === null ? 0 : 1;
  // Two bounces in each stride, between 7.5 and 2.5 units above the standing height.
  const bounce = runs * (Math.sin(phase * 2) * 2.5 - 5);
  const lean = runs * Math.sin(phase) * 0.08;
  const lumps: Lump[] = [];
  // The parameter late shifts a leg within the stride, in radians, so that the four feet don't
  // land together.
  const leg = (x: number, z: number, late: number, isBack: boolean) => {
    const swing = runs * Math.sin(phase + late);
    // The cosine is positive just while the sine grows, so the foot is lifted on its way forward
    // and stays down on its way back.
    const lift = runs * Math.max(0, Math.cos(phase + late)) * 9;
    const foot = x + swing * 20;
    lumps.push(
      {
        at: [x + swing * 7, -18 + bounce / 2, z],
        size: isBack ? [15, 15, 10] : [9, 14, 8],
        turn: -swing * 0.5,
        colour: GOLD,
        join: 8,
        fur: 1.5,
      },
      { at: [foot + 3, -4.5 - lift, z + 3], size: [isBack ? 12 : 9, 4.8, 6], turn: lift * 0.05, colour: PINK, join: 4 },
    );
  };
  leg(-26, -14, 2.9, true);
  leg(24, -14, 5.6, false);
  lumps.push(
    { at: [-14, -38 + bounce, 0], size: [38, 29, 28], turn: lean, colour: GOLD, join: 12, fur: 2.4 },
    { at: [16, -36 + bounce, 2], size: [28, 25, 25], turn: lean, colour: GOLD, join: 16, fur: 2.4 },
    { at: [0, -23 + bounce, 6], size: [38, 13, 21], turn: lean, colour: CREAM, join: 10, fur: 2 },
    { at: [-52, -32 + bounce, 0], size: [6, 5, 5], colour: PINK, join: 4 },
  );
  leg(-23, 17, 0, true);
  leg(26, 16, 2.7, false);

  // From 0.5, half turned, to 1.6, a little over a quarter turn: there, forward points almost
  // straight at the viewer.
  const yaw = 0.5 + look * 1.1;
  const [cos, sin] = [Math.cos(yaw), Math.sin(yaw)];
  const neck: Vector = [35 - look * 6 - duck * 8, -52 + bounce + duck * 13, 6];
  /** Places on the head: forward, down, and to the side that the viewer sees. */
  const on = (forward: number, down: number, side: number): Vector => [
    neck[0] + forward * cos - side * sin,
    neck[1] + down,
    neck[2] + forward * sin + side * cos,
  ];
  // Places a lump on the head and gives it the head's own turn, so that flat parts such as ears
  // keep facing the right way.
  const head = (forward: number, down: number, side: number, size: Vector, more: Omit<Lump, 'at' | 'size'>) =>
    lumps.push({ at: on(forward, down, side), size, yaw: -yaw, ...more });
  const full = 1 + cheeks * 0.4;
  head(0, 0, 0, [27, 24, 27], { colour: GOLD, join: 12, fur: 2.2 });
  for (const side of [-1, 1]) {
    head(-8, -20, side * 17, [4, 11, 9], { colour: '#d9823a', join: 4, fur: 1 });
    head(-5.6, -20, side * 17.6, [3.4, 8, 6], { colour: PINK, join: 1 });
    head(10, 10, side * 13, [14 * full, 12 * full, 13 * full], { colour: CREAM, join: 9, fur: 2 });
  }
  head(21, 5, 0, [10, 9, 10], { colour: CREAM, join: 10, fur: 1.4 });
  head(31, 1.5, 0, [3.4, 2.8, 4], { colour: PINK, join: 1.5, gloss: 0.4 });
  for (const side of [-1, 1]) {
    // Full cheeks push the eyes up by as much as 3 units.
    const [forward, down] = [19, -3 - cheeks * 3];
    if (eyes === 'open') {
      head(forward, down, side * 14.6, [6.6, 7.8, 6.6], { colour: BLACK, gloss: 0.35 });
      const [x, y, z] = on(forward, down, side * 14.6);
      // The glint is shifted in the picture's directions, not the head's, so it stays at the upper
      // left of the eye however the head turns.
      lumps.push({ at: [x - 1.8, y - 3, z + 5.4], size: [2, 2, 1.6], colour: '#ffffff', gloss: 1 });
    } else head(forward, down + 1, side * 14.6, [6, 1.5, 6], { colour: '#6a3a1a', join: 1 });
  }
  // Hat and brim share the tilt of -0.12; change both or they come apart.
  head(-4, -14, 0, [24, 22, 24], { colour: HAT, turn: -0.12, cut: -0.08, gloss: 0.7 });
  head(-1, -15.6, 0, [30, 2.8, 28], { colour: '#ffb800', turn: -0.12, gloss: 0.5, join: 1.5 });
  return lumps;
}
