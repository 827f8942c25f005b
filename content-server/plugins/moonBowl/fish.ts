import { BODY, FIN, fishSkin, LONG } from './fishSkin';
import { soft } from './grain';
import { type Curve, type Picture, type Plane, pictureOf, spot, stamp } from './raster';

export interface Pose {
  readonly x: number;
  readonly y: number;
  /** Where it looks, in radians; 0 is to the right. */
  readonly heading: number;
  /** How much it curls into a turn, in radians from nose to tail. */
  readonly bend: number;
  /** How hard it swims, 0 to 1. */
  readonly effort: number;
  /** Open mouth, 0 to 1. */
  readonly bite: number;
  /** Moves on by 1 with every beat of the tail. */
  readonly beat: number;
  /** Seconds since it began to eat. */
  readonly meal?: number;
}

/** What falls from its mouth while it eats; the same again every four seconds. */
function paintCrumbs(plane: Plane, { x, y, heading }: Pose, meal: number): void {
  for (let crumb = 0; crumb < 7; crumb += 1) {
    const age = (meal / 4 + crumb * 0.37) % 1;
    const away = heading + (crumb % 2 ? 1 : -1) * (1.1 + ((crumb * 5) % 7) * 0.18);
    const far = 6 + age * 52;
    const radius = 3.6 - age * 2 + (crumb % 2);
    spot(plane, x + Math.cos(away) * far, y + Math.sin(away) * far, radius, 0xc8ecff, 1 - age * age);
  }
}

let pictures: { readonly detail: number; readonly whole: Picture; readonly fin: Picture } | undefined;

function picturesFor(plane: Plane) {
  const detail = Math.min(2, Math.max(0.5, plane.across));
  if (pictures?.detail !== detail) {
    // A little finer than it is shown: it bends.
    const { whole, fin } = fishSkin(detail * 1.2);
    pictures = { detail, whole: pictureOf(whole, LONG, detail), fin: pictureOf(fin, FIN.long, detail) };
  }
  return pictures;
}

/** The spine that is being drawn; one serves every frame. */
const curve: Curve = { along: new Float32Array(LONG), side: new Float32Array(LONG), turn: new Float32Array(LONG) };

/** Lays the spine along the whole fish, and tells how far that turns. The wave that drives it grows towards the tail. */
function bendSpine({ bend, effort, beat }: Pose): number {
  const round = beat * Math.PI * 2;
  const turnAt = (along: number): number => {
    const share = along / BODY;
    return bend * soft(0, 1.5, share) + Math.sin(round - share * 3.6) * (0.05 + 0.26 * effort) * share ** 1.4;
  };
  // Seen along its middle no part turns away too far.
  const lean = bend * 0.5;
  let [along, side] = [0, 0];
  for (let back = 0; back < LONG; back += 1) {
    const turn = Math.min(1, Math.max(-1, turnAt(along) - lean));
    curve.along[back] = along;
    curve.side[back] = side;
    curve.turn[back] = Math.sin(turn);
    along += 1 / Math.cos(turn);
    side -= Math.tan(turn);
  }
  return lean;
}

/** Draws the fish with its nose at its place, as seen from above. */
export function paintFish(plane: Plane, pose: Pose): void {
  const { x, y, heading, bite, beat } = pose;
  const { whole, fin } = picturesFor(plane);
  const lean = bendSpine(pose);
  const turn = heading + lean;
  const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
  const on = (back: number, off: number) => {
    const beside = off + (curve.side[back] as number);
    return { x: x - cos * back - sin * beside, y: y - sin * back + cos * beside };
  };
  for (const side of [-1, 1]) {
    const row = Math.sin(beat * Math.PI + (side > 0 ? 0 : 1.4));
    const isMirrored = side < 0;
    stamp(plane, fin, { ...on(44, side * 20), turn: turn - side * (0.95 + row * 0.3), isMirrored });
    stamp(plane, fin, { ...on(78, side * 13), turn: turn - side * (0.7 - row * 0.16), size: 0.66, isMirrored });
  }
  stamp(plane, whole, { x, y, turn }, curve);
  if (pose.meal !== undefined) paintCrumbs(plane, pose, pose.meal);
  const mouth = (forward: number, radius: number, colour: number) =>
    spot(plane, x + Math.cos(heading) * forward, y + Math.sin(heading) * forward, radius, colour);
  mouth(-3, 5 + bite * 3, 0x101f8c);
  mouth(-1 + bite * 2, 2.4 + bite * 3.4, 0x7fa4ff);
}
