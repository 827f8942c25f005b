/*
 * Paints the robot and the dog of the scene from a finished pose. Nothing is remembered here:
 * hands, cell and body offsets come from the pose, while blinking, wagging and hopping are worked
 * out from the second. `drawRobot` builds its figure from the wheels up and leaves arms, hands and
 * face to the helpers. What is painted later lies in front, so the moment at which the right arm
 * and the cell are painted decides whether they are behind the chest or before it.
 */
import type { Pixels } from '../../../../content-server/plugins/kit/pixels';
import { CHEST, type Point, type Pose } from './score';
import { drawCell } from './wall';

/**
 * Has to equal the floor in the score, which computes hands and chest from its own 108, and the
 * row where `drawFloor` begins.
 */
const FLOOR = 108;
const COAT = '#ff7b3d';
const LIGHT = '#ffb888';
const SHADE = '#cc4a22';
const STEEL = '#d5dcec';
const DULL = '#8f99b8';
const DARK = '#2a2e52';
const GLOW = '#7ff6e4';

function drawArm(p: Pixels, [fromX, fromY]: Point, [toX, toY]: Point): void {
  // The 3-pixel boxes stand at most 2 pixels apart, so the arm has no gaps: a reach of 13 gives 7
  // steps and 8 boxes. At least one step keeps the share from dividing by zero when shoulder and
  // hand coincide.
  const steps = Math.max(1, Math.ceil(Math.hypot(toX - fromX, toY - fromY) / 2));
  for (let step = 0; step <= steps; step += 1) {
    const share = step / steps;
    p.box(fromX + (toX - fromX) * share - 1, fromY + (toY - fromY) * share - 1, 3, 3, step % 2 ? DULL : STEEL);
  }
}

function drawHand(p: Pixels, [x, y]: Point): void {
  p.box(x - 3, y, 7, 4, COAT);
  p.box(x - 3, y, 7, 1, LIGHT);
  p.box(x - 4, y - 2, 2, 4, STEEL);
  p.box(x + 3, y - 2, 2, 4, STEEL);
}

function drawEyes(p: Pixels, x: number, y: number, { eyes, look }: Pose): void {
  const [dx, dy] = look;
  for (const side of [-1, 1]) {
    const left = x + side * 6 - 2 + dx;
    const top = y + 3 + dy;
    if (eyes === 'wide') {
      p.box(left, top, 4, 6, GLOW);
      p.box(left + 1, top + 1, 1, 2, '#ffffff');
    } else if (eyes === 'guilty') {
      p.box(left, top + 1, 4, 4, GLOW);
      // Darkens the outer upper corner of either eye, which makes them droop; the cheeks below
      // don't follow the look.
      p.box(side < 0 ? left : left + 3, top + 1, 1, 1, '#14233a');
      p.box(x + side * 10 - 1, y + 9, 3, 1, '#ff7f9c');
    } else if (eyes === 'sleepy') p.box(left, top + 3, 4, 2, '#4fa9a6');
    else if (eyes === 'shut') p.box(left, top + 4, 4, 1, '#4fa9a6');
    else if (eyes === 'happy') p.sprite(['.gg.', 'gggg', 'g..g'], left, top + 1, { g: GLOW });
    else p.sprite(['gg..', '..gg', 'gg..'], left, top + 1, { g: GLOW }, side > 0);
  }
  // The mouth follows the look sideways only. Shut eyes match no case below, so a blink has no
  // mouth.
  const mouth = x - 2 + dx;
  if (eyes === 'happy') p.sprite(['ggggg', '.ggg.'], mouth, y + 9, { g: GLOW });
  else if (eyes === 'sleepy') p.box(mouth + 1, y + 10, 3, 1, '#4fa9a6');
  else if (eyes === 'strained') p.sprite(['g.g.g', '.g.g.'], mouth, y + 9, { g: GLOW });
  else if (eyes === 'guilty') p.sprite(['...g', 'ggg.'], mouth, y + 9, { g: GLOW });
  else if (eyes === 'wide') p.box(mouth + 1, y + 9, 3, 2, GLOW);
}

/** Who stands below the clock and always runs out just before the full minute. */
export function drawRobot(p: Pixels, second: number, pose: Pose): void {
  const { x, lift, nod, lean, left, right, cell } = pose;
  const isLow = cell.place !== 'chest' || cell.charge < 0.25;
  // 78 at rest; a lift raises chest, arms' roots and head together, while the wheels stay on the
  // floor.
  const top = FLOOR - 30 - lift;

  // Chains and wheels.
  p.box(x - 14, FLOOR - 8, 28, 8, DARK);
  p.box(x - 13, FLOOR - 9, 26, 1, '#4b5282');
  for (let wheel = -10; wheel <= 10; wheel += 7) {
    p.box(x + wheel - 2, FLOOR - 6, 4, 4, DULL);
    // `x` is a whole number, so the hub shifts by a pixel at each odd place and the wheels seem to
    // roll.
    p.box(x + wheel - 1 + (x % 2), FLOOR - 5, 1, 1, DARK);
  }
  // Stretches with the lift so that its foot stays on the chains: at lift 5 it starts at 91, is 9
  // high and still ends at 100.
  p.box(x - 4, FLOOR - 12 - lift, 8, 4 + lift, DULL);

  drawArm(p, [x - 14, top + 6], left);
  drawHand(p, left);
  // While the cell is in the chest the arm goes behind the body; otherwise it is drawn after the
  // head.
  if (cell.place === 'chest') drawArm(p, [x + 13, top + 6], right);

  // The chest and what is in it.
  p.box(x - 13, top, 26, 20, COAT);
  p.box(x - 12, top, 24, 1, LIGHT);
  p.box(x - 13, top + 1, 1, 17, LIGHT);
  p.box(x + 11, top + 2, 2, 18, SHADE);
  p.box(x - 12, top + 18, 24, 2, SHADE);
  // Fits the cell, which is 6 by 19 and lies at `x - 3`, `top + 1`: one dark pixel remains on
  // either side. A change to `CHEST` must move this too.
  p.box(x + CHEST[0] - 1, top + 1, 8, 19, DARK);
  if (cell.place === 'chest') drawCell(p, cell.at[0], cell.at[1], cell.charge);
  else if (second % 1 < 0.5) p.box(x - 1, top + 15, 2, 2, '#ff4f5e');
  p.box(x - 10, top + 5, 4, 1, SHADE);
  p.box(x - 10, top + 8, 4, 1, SHADE);
  p.box(x + 7, top + 5, 2, 2, isLow ? '#ff4f5e' : '#cdf03a');

  // The head.
  const headX = x + lean;
  const head = top - 19 + nod;
  p.box(x - 4, top - 3, 8, 3, DULL);
  p.box(headX - 1, head - 5, 2, 5, DULL);
  const lamp = isLow ? (second % 1 < 0.5 ? '#ff4f5e' : '#8f2f48') : '#cdf03a';
  p.box(headX - 2, head - 8, 4, 4, lamp);
  p.box(headX - 1, head - 8, 1, 1, '#ffffff');
  p.box(headX - 15, head + 1, 30, 15, COAT);
  p.box(headX - 14, head, 28, 17, COAT);
  p.box(headX - 13, head, 26, 1, LIGHT);
  p.box(headX + 13, head + 2, 2, 13, SHADE);
  p.box(headX - 13, head + 16, 26, 1, SHADE);
  p.box(headX - 12, head + 2, 24, 13, '#14233a');
  p.box(headX - 11, head + 2, 5, 1, '#3f5f86');
  for (const side of [-1, 1]) p.box(headX + side * 16 - 1, head + 5, 2, 6, STEEL);
  drawEyes(p, headX, head + 1, pose);

  // Arm, then cell, then hand, so that the fingers close over the cell they carry.
  if (cell.place !== 'chest') {
    drawArm(p, [x + 13, top + 6], right);
    if (cell.place === 'hand') drawCell(p, cell.at[0], cell.at[1], cell.charge);
  }
  drawHand(p, right);
}

const DOG = {
  lying: [
    '..............kk....',
    '.............wwwwww.',
    '..wwwwwwwwwwwwwwwwww',
    '.wwwwwwwwwwwwssssssw',
    '.wwwwwwwwwwwwsgssgsw',
    '.wwwwwwwwwwwwssssssw',
    '.dddddddddddddwwwwwn',
    '.kk.kk......kkkkk...',
  ],
  standing: [
    '.............kk..k..',
    '.............wwwwww.',
    '............wwwwwwww',
    '............wssssssw',
    '.wwwwwwwwwwwwsgssgsw',
    'wwwwwwwwwwwwwsgssgsw',
    'wwwwwwwwwwwwwwwwwwwn',
    'wwwwwwwwwwww.rr.....',
    'dddddddddddd........',
    '.kk.kk..kk.kk.......',
    '.kk.kk..kk.kk.......',
  ],
} as const;

/** The dog charges by its tail, which hangs in a socket of the post. */
export function drawDog(p: Pixels, second: number, { sincePop, isDancing }: Pose): void {
  const isUp = sincePop > 0 && second < 9.3;
  const art = isUp ? DOG.standing : DOG.lying;
  const hop = isDancing && second % 0.5 < 0.25 ? 2 : 0;
  const x = 20;
  // Measured from the feet, so both drawings stand on the floor although one has 8 rows and the
  // other 11.
  const y = FLOOR - art.length - hop;
  const root = y + (isUp ? 5 : 3);
  const wag = isDancing ? Math.round(2 * Math.sin(second * 8 * Math.PI)) : 0;
  // Only the two middle pieces wag; the first stays at the body and the last at the plug.
  for (const [dx, dy] of [
    [-1, 0],
    [-2, -1],
    [-3, -3 + wag],
    [-4, -5 + wag],
    [-5, -6],
  ] as const)
    p.box(x + dx, root + dy, 2, 2, '#ffd23d');
  // Comes after the tail to cover its end, and hangs on `root`, so it moves along when the dog
  // hops or gets up.
  p.box(13, root - 9, 4, 5, STEEL);
  p.sprite(art, x, y, {
    ...{ w: '#f4f1ea', d: '#b9bfd6', k: '#5b6390', s: '#14233a', n: '#14173a', r: '#ff7f9c' },
    g: isUp ? GLOW : second % 4 < 2 ? '#2f6c70' : '#3f8a8a',
  });
}
