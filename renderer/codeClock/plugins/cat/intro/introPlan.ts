/** When the opening hands over to the clock. All times in milliseconds of the displayed time. */
export interface IntroPlan {
  readonly wall: number;
  /** The second of the minute that `wall` lies in. */
  readonly second: number;
  /** How much longer or shorter than written the choreography takes: at most 1. */
  readonly scale: number;
}

const LENGTH = 2950;
const LONGEST = 3980;
/** The first part of a second, in which the cat sits still. */
const REST = 300;

const secondOf = (time: number): number => Math.floor(time / 1000) % 60;

/**
 * The opening ends where the clock shows the cat in the pose that it ends in: early in any second but the first of a
 * minute, which belongs to the falling mug.
 */
export function planIntro(displayed: number, introSeconds: number): IntroPlan {
  const start = Math.round((displayed - introSeconds * 1000) / 10) * 10;
  const end = start + LENGTH;
  let wall = end;
  if (end % 1000 >= REST || secondOf(end) === 0) {
    wall = (Math.floor(end / 1000) + 1) * 1000;
    if (secondOf(wall) === 0) wall += 1000;
  }
  if (wall - start > LONGEST) {
    const second = Math.floor(end / 1000) * 1000;
    wall = (secondOf(second) === 0 ? second - 1000 : second) + REST - 1;
  }
  const scale = (wall - start) / LENGTH;
  return { wall, second: secondOf(wall), scale: scale > 0.999 ? 1 : scale };
}
