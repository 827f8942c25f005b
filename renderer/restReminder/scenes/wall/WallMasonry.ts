/*
 * Builds the wall and lets it fall, from the progress alone or with the clock of the phase.
 * `build` turns the progress into a position among the brick groups, poses the miner and his cart,
 * and then places the bricks that are due. `collapse` moves the bricks listed in `falling` and
 * empties the wall at the end. Both write into the shared state, which is read for drawing and for
 * the miner.
 */
import { clamp, smooth as ease } from '../easing';
import { COURSE_HEIGHT, courseTop, tiles } from './bricks';
import type { FallingBrick, WallConcept, WallPose, WallState } from './wallState';

const FLOOR = 119;
/** Where the wall is struck. */
export const STRIKE = { x: 96, y: 64 };
/** He lays the bricks between these shares of the cover. */
const [LAYING_START, LAYING_LENGTH] = [0.07, 0.75];
/** The cart comes this far behind him. */
const CART_DISTANCE = 25;
/**
 * `enter` ends here too, at 45 - 12, so he does not jump when the laying begins.
 */
const FIRST_STAND = 33;

const step = (time: number): string => (Math.floor(time) % 2 ? 'walk-a' : 'walk-b');

/** He pushes his cart in. */
function enter({ state }: WallConcept, progress: number): void {
  const x = 45 * ease(progress / LAYING_START) - 12;
  state.pose = { x, y: FLOOR, frame: 'DOWN', dir: 1 };
  state.cart = { x: x - CART_DISTANCE, y: FLOOR, moving: true };
  state.action = null;
}

function layFrame(u: number, isLifting: boolean, walkStart: number): string {
  // A group's share: he climbs or walks until 0.47, raises his arms from 0.64 and lowers them at
  // 0.78, the moment `placeBricks` sets the bricks.
  if (u < 0.47) {
    if (isLifting) return 'climb';
    return u < walkStart ? 'DOWN' : step(16 * u);
  }
  return u >= 0.64 && u < 0.78 ? 'UP' : 'DOWN';
}

function lay(concept: WallConcept, position: number): void {
  const { state } = concept;
  // The whole part picks the group and the rest is how far he is with it: 4.5 is halfway through
  // group 4. `min` keeps the end of the range on the last group.
  const index = Math.min(state.groups.length - 1, Math.floor(position));
  const group = state.groups[index];
  if (!group) return;
  const u = Math.min(1, position - index);
  // The first group of each course above the floor begins with a climb, so the walk starts later,
  // at 0.24 instead of 0.12.
  const first = group.row > 0 && state.groups[index - 1]?.row !== group.row;
  const lift = first ? ease(u / 0.14) : 1;
  const walkStart = first ? 0.24 : 0.12;
  const level = group.row === 0 ? FLOOR : courseTop(group.row - 1);
  // He stands on the course below the one he lays. The floor is row 119 and the first course's top
  // is 105, so that climb is 14 rows and the others are 15.
  const y = level + (group.row === 1 ? COURSE_HEIGHT - 1 : COURSE_HEIGHT) * (1 - lift);
  const from = state.groups[index - 1]?.x ?? FIRST_STAND;
  const x = from + (group.x - from) * ease((u - walkStart) / (0.47 - walkStart));
  const isCarrying = u < 0.47;

  // He looks along the course while he carries. He stops beyond the end of the group, so he turns
  // round to lay the bricks behind him.
  const dir = isCarrying === group.dir > 0 ? 1 : -1;
  state.pose = { x, y, frame: layFrame(u, lift < 1, walkStart), dir };
  state.cart = { x: x - CART_DISTANCE * group.dir, y, moving: isCarrying };
  state.action = { group, u, index, first, lift, walkStart };
}

/** The wall stands: along its top, down the ladder, and to his place before it. */
function comeDown({ state, primary, elapsed }: WallConcept, progress: number): void {
  const descent = ease((progress - 0.845) / 0.11);
  const back = ease((progress - 0.955) / 0.045);
  // The top course is laid leftwards and ends at 9, so he sets out from there to the ladder at
  // 180. He then comes back to 108 on the primary display and to 80 on the others.
  const pose: WallPose = {
    x: 9 + 171 * ease((progress - 0.82) / 0.025) - (primary ? 72 : 100) * back,
    y: COURSE_HEIGHT + (FLOOR - COURSE_HEIGHT) * descent,
    frame: descent > 0 && descent < 1 ? 'climb' : step(16 * elapsed),
    dir: back > 0 ? -1 : 1,
  };
  state.pose = pose;
  state.cart = { x: 24, y: pose.y, moving: false };
  state.action = null;
}

function placeBricks({ state, elapsed }: WallConcept, position: number): void {
  for (const [index, { bricks, dir }] of state.groups.entries()) {
    // Groups are due in order, so the first one that is not due ends the search. A long frame
    // catches up: position 2.8 places groups 0, 1 and 2.
    if (position < index + 0.78) return;
    for (const brick of bricks) {
      // Keeps `born` at the first laying, and gives one puff of debris for each brick.
      if (brick.placed) continue;
      Object.assign(brick, { placed: true, born: elapsed, drop: 0, dx: 0 });
      state.debris.strike({ x: brick.x + brick.w / 2 - 1, y: brick.y, w: 2 }, -dir);
    }
  }
}

/** When a brick begins to fall, in seconds. */
function fallStart({ tile }: FallingBrick, duration: number, fast: boolean): number {
  // Seeds run from 0 to 100, so all bricks are loose within 0.11 s.
  if (fast) return (tile.seed / 101) * 0.11;
  const distance = Math.hypot(tile.x + tile.w / 2 - STRIKE.x, tile.y + 7 - STRIKE.y) / 115;
  // The blow falls at a fifth of the duration and the cracks take 0.4 s to spread. Then the wall
  // gives way outwards from the strike: with 5 s, a brick at distance 1 starts at 1 + 0.4 + 1.4 =
  // 2.8 s.
  return 0.2 * duration + 0.4 + 0.28 * distance * duration;
}

/** How the wall goes up, and how it comes down. */
export const WallMasonry = {
  clamp,
  ease,
  tiles,

  build(concept: WallConcept, progress: number): void {
    const { state } = concept;
    const position = clamp((progress - LAYING_START) / LAYING_LENGTH) * state.groups.length;
    if (progress < LAYING_START) enter(concept, progress);
    else if (progress < 0.82) lay(concept, position);
    else comeDown(concept, progress);
    // The position is held between 0 and the number of groups, so nothing is laid while he enters,
    // and the last group is due by the end.
    placeBricks(concept, position);
    state.sealed = progress >= 0.84;
    state.fill = progress;
  },

  /** The bricks that stand, as they stand. */
  snapshot: ({ bricks }: WallState): FallingBrick[] =>
    bricks.filter(({ placed }) => placed).map((tile) => ({ tile, drop: tile.drop, dx: tile.dx })),

  collapse({ state, elapsed }: WallConcept, progress: number, fast: boolean): void {
    const { duration } = state;
    const time = fast ? 0.7 * progress : elapsed;
    // Gravity goes with the square of the speed: 280 for 5 s, but 70 for 10 s, so a longer uncover
    // falls in the same way, only slower.
    const gravity = fast ? 2900 : 280 * (5 / duration) ** 2;
    state.crack = fast ? clamp(time / 0.1) : clamp((time - 0.2 * duration) / 0.4);
    for (const falling of state.falling) {
      const { tile } = falling;
      const since = Math.max(0, time - fallStart(falling, duration, fast));
      // Counted from the drop noted in `falling` and not added up per frame, so a brick that had
      // already sunk goes on from there.
      tile.drop = falling.drop + (gravity * since * since) / 2;
      tile.dx = falling.dx + (fast ? 20 : 8) * since * (tile.x < STRIKE.x ? -1 : 1);
      // Gone below row 125, or at the end wherever it is.
      if (progress >= 1 || tile.y + tile.drop > 125) tile.placed = false;
    }
    state.fill = state.bricks.filter(({ placed }) => placed).length / state.bricks.length;
    // The end clears debris, cracks and cart, so nothing of the wall is left for the goodbye.
    if (progress < 1) return;
    state.debris.reset();
    Object.assign(state, { fill: 0, crack: 0, cart: null });
  },
};
