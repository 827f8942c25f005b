/*
 * Draws a fox at his record table, with the time on the walls behind him, as a picture worked out
 * from the second alone. `drawSet` asks `poseOf` for his posture, paints the layers from back to
 * front on `inner`, sets that into `outer` and shows it. The two boards are shared by all frames
 * and wiped first, and chance starts from a set seed, so a second can be drawn in any order. The
 * intro goes the same way, with its own `rise` and `light`.
 */
import { chance } from '../../../content-server/plugins/kit/chance';
import { backOut, mix, progress, smoothstep } from '../../../renderer/codeClock/plugins/cat/easing';
import { Board } from './pixelBoard/Board';
import { drawCrowd } from './pixelDjDrop/crowd';
import { drawArms, drawBody, drawHead, drawPaws, type FoxPose } from './pixelDjDrop/fox';
import { drawRecord, leftHand, recordAt, rightHand } from './pixelDjDrop/hands';
import { CELL, isLooseBar, ledDigit } from './pixelDjDrop/ledWall';
import { BEAT, cool, flight, hush, isNextMinute, isRewinding, kick, LENGTH, party } from './pixelDjDrop/score';
import {
  drawBackdrop,
  drawBeams,
  drawBooth,
  drawLasers,
  drawTruss,
  drawWalls,
  frame,
  MIDDLE,
  SIZE,
  WALL,
} from './pixelDjDrop/stage';
import type { StoryClock } from './StoryClock';

/**
 * Reads 10 08, two digits to a wall; the colon between them is on the fox's chest.
 */
const DIGITS = [
  { value: 1, x: WALL.left + CELL },
  { value: 0, x: WALL.left + 12 * CELL },
  { value: 0, x: WALL.right + CELL },
  { value: 8, x: WALL.right + 12 * CELL },
] as const;
const DIGIT_TOP = WALL.top + CELL;
const WARM = ['#ff6a2a', '#ff8a2e', '#ffae38', '#ffcf3a', '#ffe27a'];

const inner = new Board(SIZE);
const outer = new Board(SIZE);

function drawTime(board: Board, second: number): void {
  const flown = flight(second);
  const flash = flown >= 0 && flown < 0.16 && !isRewinding(second);
  const beat = Math.floor(second / BEAT);
  for (const [index, { value, x }] of DIGITS.entries()) {
    // The blow throws them up once; then they dance in turns.
    const thrown = flown >= 0 && flown < 0.5 && !isRewinding(second) ? Math.sin((flown / 0.5) * Math.PI) * 5 : 0;
    // The throw peaks at 5 pixels after a quarter of a second. In the dance, even and odd digits
    // take turns from beat to beat.
    const lift = Math.round(thrown + (party(second) > 0.5 && (beat + index) % 2 ? kick(second) * 1.4 : 0));
    const shown = value === 8 && isNextMinute(second) ? 9 : value;
    ledDigit(board, shown, x, DIGIT_TOP - lift, (row) =>
      flash ? '#ffffff' : (WARM[Math.max(0, 4 - Math.floor(row / 3.5))] ?? ''),
    );
  }
}

/** The lamps that the record has knocked out of the 8. */
function drawSparks(board: Board, second: number): void {
  const flown = flight(second);
  if (flown < 0) return;
  // The same seed in each frame gives a lamp the same speed and colour throughout its flight. The
  // order of the calls to `next` is part of that.
  const next = chance(3);
  for (let row = 10; row < 14; row += 1) {
    for (let column = 0; column < 3; column += 1) {
      if (!isLooseBar(column, row)) continue;
      const [speedX, speedY] = [(next() - 0.75) * 90, -30 - next() * 70];
      const x = DIGITS[3].x + column * CELL + speedX * flown;
      // Thrown up, then pulled down: at a speed of -60 a lamp is 2.5 pixels above its start after
      // half a second, and 50 below it after a whole one.
      const y = DIGIT_TOP + row * CELL + speedY * flown + 110 * flown ** 2;
      board.box(x, y, CELL, CELL, next() > 0.5 ? '#ffe27a' : '#ff8a2e');
    }
  }
}

function drawConfetti(board: Board, second: number): void {
  const flown = flight(second);
  if (flown < 0) return;
  const next = chance(11);
  const colours = ['#ff5b1f', '#ffcf3a', '#39d5ff', '#ff4f9a', '#4dffb0', '#fff6e6'];
  for (let piece = 0; piece < 90; piece += 1) {
    const side = piece % 2 ? 1 : -1;
    // A burst that air slows down: 0.78 of the way after half a second, 0.95 after one.
    const push = 1 - Math.exp(-3 * flown);
    const x = MIDDLE + side * (73 + (next() * 100 - 62) * push) + Math.sin(flown * 4 + piece) * 3 * push;
    const y = 168 - (40 + next() * 75) * push + flown * (7 + next() * 13);
    const turn = Math.floor(flown * 9 + piece) % 3;
    if (flown < 3.4) board.box(x, y, turn === 0 ? 1 : 2, turn === 1 ? 1 : 2, colours[piece % colours.length] ?? '');
  }
}

function poseOf(second: number, rise: number): FoxPose {
  const mood = party(second);
  const calm = hush(second);
  // One jump to a beat, with the feet down on the beat itself and 6 pixels of height halfway.
  const jump = mood * Math.abs(Math.sin((second / BEAT) * Math.PI)) * 6;
  const nod = (1 - kick(second)) * 3 * (1 - calm) * (1 - mood);
  const sway = Math.round(Math.sin((second / (2 * BEAT)) * Math.PI) * 2 * (1 - calm));
  // Pixels he is still below his place. When `rise` overshoots 1, this turns negative and lifts
  // him a little too high.
  const hidden = (1 - rise) * 66;
  const [left, right] = [leftHand(second), rightHand(second)];
  const looksAtTime = second >= 2 && second < 2.6;
  return {
    x: MIDDLE + sway,
    y: Math.round(97 + nod - jump + 2 * calm + hidden),
    tilt: Math.round(sway * 1.2 - 3 * calm),
    // Before he has come up, his paws hold on to the edge of the table.
    left: rise > 0 ? left : [left[0], left[1] + 40],
    right: rise > 0.1 ? right : [right[0], right[1] + 40],
    glasses: cool(second),
    look: looksAtTime ? [2, -1] : [Math.round(sway / 2), calm > 0 ? 0 : 1],
    eyes: second > 1 && second < 1.9 ? 'happy' : second >= 2.6 && second < 3.5 ? 'shut' : 'open',
    mouth: mood > 0.3 ? 'open' : calm > 0.3 ? 'small' : 'smile',
  };
}

/** Bands of the picture slip sideways, as on a tape that is wound back. */
function tear({ canvas, context }: Board, second: number): void {
  // The seed changes 15 times a second, so the torn bands hold still in between.
  const next = chance(Math.floor(second * 15));
  for (let band = 0; band < 4; band += 1) {
    const [y, height, slip] = [66 + next() * 110, 2 + next() * 8, (next() - 0.5) * 9];
    const row = Math.round(y);
    context.drawImage(canvas, 0, row, SIZE, Math.round(height), Math.round(slip), row, SIZE, Math.round(height));
  }
}

/** `rise` says how far he has come up behind his table, `light` how bright the stage is. */
function drawSet(context: CanvasRenderingContext2D, second: number, rise = 1, light = 1): void {
  inner.clear();
  outer.clear();
  // The room moves half as often as he does: it stays in the background, and the film small.
  const room = Math.floor(second * 15 + 0.001) / 15;
  const pose = poseOf(second, rise);
  const flown = flight(second);
  // Strength of the blow: 1 at the hit, 0.75 after a tenth of a second, 0 after 0.4, and 0 before
  // it and while winding back.
  const hit = isRewinding(second) ? 0 : Math.max(0, 1 - Math.max(0, flown) / 0.4) * (flown < 0 ? 0 : 1);
  drawBackdrop(inner, room, light);
  // The blow shakes the stage within its frame.
  inner.context.translate(Math.round(Math.sin(second * 90) * 2 * hit), Math.round(Math.cos(second * 70) * 2 * hit));
  drawWalls(inner, room);
  // Darkens just what is painted so far; beams, digits and fox come later and stay bright.
  inner.veil(0.55 * hush(second) + 0.5 * (1 - light), () => inner.box(0, 0, SIZE, SIZE, '#0a0620'));
  if (light > 0.5) drawBeams(inner, room);
  drawLasers(inner, room);
  drawTime(inner, second);
  drawTruss(inner, room);
  drawBody(inner, pose);
  drawHead(inner, pose);
  const record = recordAt(second);
  // While he is low, the table covers his arms; once up, they lie over it. His paws lie in front
  // in both cases.
  if (rise < 0.9) drawArms(inner, pose);
  drawBooth(inner, second, isRewinding(second) ? -second * 2 : second, !record);
  if (rise >= 0.9) drawArms(inner, pose);
  if (rise > 0) drawPaws(inner, pose);
  if (record) drawRecord(inner, record, second * 20);
  drawSparks(inner, second);
  drawConfetti(inner, room);
  drawCrowd(inner, room);
  // Ends the shaking before the flash, the tear and the frame, which need the board's own corners.
  inner.context.resetTransform();
  if (hit > 0.5) inner.veil(hit - 0.4, () => inner.box(0, 0, SIZE, SIZE, '#ff7a2e'), 'lighter');
  if (isRewinding(second)) tear(inner, second);
  frame(inner, outer, second);
  outer.show(context);
}

const clock: StoryClock = {
  id: 'pixelDjDropClock',
  size: 1000,
  length: LENGTH,
  draw: (context, second) => drawSet(context, second),
  intro: {
    length: LENGTH,
    draw(context, second) {
      // First he peeps over his table; on the beat he jumps up, and the lights go on.
      const peeps = 0.5 * smoothstep(progress(second, 0.3, 0.5));
      // Up to 0.93 seconds this stays at `peeps`, at most half his height; then it runs to 1, a
      // little beyond it on the way.
      const rise = mix(peeps, 1, backOut(progress(second, 0.93, 1.35), 1.6));
      drawSet(context, second, rise, second < 1 ? 0.3 : 1);
    },
  },
};

export default clock;
