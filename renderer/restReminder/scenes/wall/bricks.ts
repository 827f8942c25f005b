import { SCENE_WIDTH } from '../../scene/RestScene';
import type { Rectangle } from '../../scene/rectangle';

export const COURSES = 8;
export const COURSE_HEIGHT = 15;
const BRICK_WIDTH = 24;
/** Bricks that the miner lays from one stand. */
const GROUP_SIZE = 3;

export interface Brick extends Rectangle {
  readonly id: number;
  /** Its course, 0 on the floor. */
  readonly row: number;
  /** Varies its look and its fall. */
  readonly seed: number;
  placed: boolean;
  /** How far it has fallen, and moved sideways. */
  drop: number;
  dx: number;
  /** The concept's clock when it was laid. */
  born: number;
}

/**
 * How much of a brick is left to see, 1 to 0. Dark bricks that rain past a bright desktop would flash all over the
 * display, faster than some people's eyes can stand: each is gone before it reaches the hole below.
 */
export const solidityOf = ({ drop }: Brick): number => Math.max(0, 1 - drop / COURSE_HEIGHT);

export interface BrickGroup {
  readonly row: number;
  /** The way in which the course is laid. */
  readonly dir: -1 | 1;
  readonly bricks: readonly Brick[];
  /** Where the miner stands. */
  readonly x: number;
}

export interface Bricks {
  readonly bricks: readonly Brick[];
  /** The bricks of each course in the order in which they are laid. */
  readonly rows: readonly (readonly Brick[])[];
  readonly groups: readonly BrickGroup[];
}

export const courseTop = (row: number): number => (COURSES - 1 - row) * COURSE_HEIGHT;

/** The bricks of a course from left to right; every other course begins with half a brick. */
function layCourse(row: number, firstId: number): Brick[] {
  const indent = row % 2 ? -BRICK_WIDTH / 2 : 0;
  const count = Math.ceil((SCENE_WIDTH - indent) / BRICK_WIDTH);
  return Array.from({ length: count }, (_, index) => {
    const left = indent + index * BRICK_WIDTH;
    const x = Math.max(0, left);
    const id = firstId + index;
    return {
      id,
      row,
      x,
      y: courseTop(row),
      w: Math.min(SCENE_WIDTH, left + BRICK_WIDTH) - x,
      h: COURSE_HEIGHT,
      seed: (37 * id + 19) % 101,
      placed: false,
      drop: 0,
      dx: 0,
      born: 0,
    };
  });
}

function groupsOf(row: number, bricks: readonly Brick[]): BrickGroup[] {
  const dir = row % 2 ? -1 : 1;
  const groups: BrickGroup[] = [];
  for (let first = 0; first < bricks.length; first += GROUP_SIZE) {
    const group = bricks.slice(first, first + GROUP_SIZE);
    const end = Math.max(...group.map(({ x, w }) => dir * (dir > 0 ? x + w : x)));
    groups.push({ row, dir, bricks: group, x: Math.min(183, Math.max(9, dir * end + 4 * dir)) });
  }
  return groups;
}

/** All bricks of a wall that fills the scene, none of them laid yet. */
export function tiles(): Bricks {
  const bricks: Brick[] = [];
  const rows = Array.from({ length: COURSES }, (_, row) => {
    const course = layCourse(row, bricks.length);
    bricks.push(...course);
    return row % 2 ? course.reverse() : course;
  });
  return { bricks, rows, groups: rows.flatMap((course, row) => groupsOf(row, course)) };
}
