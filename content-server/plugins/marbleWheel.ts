/*
 * Paints a digital clock whose numerals are glowing marbles on a board, fed by a wheel that a
 * hamster runs in. For each frame the moment and the shown second give the pour, the wheel's turn
 * and the hamster's place, and a workshop supplies the pictures. The order is depth: stand, wheel,
 * hamster, loose marbles, and the board in front of them.
 */
import { showSecond } from './kit/act';
import { createClock } from './kit/clock';
import { clear } from './kit/colour';
import { fill, line, outward } from './kit/materials';
import { at, box, disc } from './kit/shapes';
import { EDGE, type Stage } from './kit/stage';
import { type Ball, heapCells, LANDED, type Pour, pourAt, runnerAt, turnOf } from './marbleWheel/shift';
import { BOARD, colon, MARBLE, WHEEL } from './marbleWheel/shop';
import { HAMSTER, Workshop } from './marbleWheel/workshop';

type Ctx = CanvasRenderingContext2D;

/**
 * One workshop for each stage, held weakly, so that it can go when its stage does.
 */
const workshops = new WeakMap<Stage, Workshop>();

function workshopOf(stage: Stage): Workshop {
  const workshop = workshops.get(stage) ?? new Workshop(stage);
  workshops.set(stage, workshop);
  return workshop;
}

/** Marbles that touch light up what is between them: from afar a numeral is one line. */
function between(balls: readonly Ball[]): Path2D {
  const path = new Path2D();
  const isAt = (x: number, y: number) => balls.some((ball) => Math.hypot(ball.x - x, ball.y - y) < 1);
  for (const [index, { x, y }] of balls.entries()) {
    for (const other of balls.slice(index + 1)) {
      const far = Math.hypot(other.x - x, other.y - y) / MARBLE;
      // Distances are in marbles: neighbours in a row are about 1 apart, diagonal ones about 1.41.
      // A diagonal is joined only if both corners beside it are empty; otherwise the line already
      // goes round through that corner and a slant would fill it in.
      const isSlant = far > 1.1 && far < 1.5 && !isAt(x, other.y) && !isAt(other.x, y);
      if (far > 1.1 && !isSlant) continue;
      path.moveTo(x, y);
      path.lineTo(other.x, other.y);
    }
  }
  return path;
}

/** A marble, or a smaller one. */
const put = (ctx: Ctx, marble: HTMLCanvasElement, { x, y }: { x: number; y: number }, size = 28): void =>
  ctx.drawImage(marble, x - size / 2, y - size / 2, size, size);

function paintTime(pen: Ctx, workshop: Workshop, { board, heap }: Pour): void {
  // The heap is painted first, so the board's picture covers whatever lies behind it.
  for (const cell of heapCells.slice(0, heap)) put(pen, workshop.marble(false, false), cell);
  pen.drawImage(workshop.board(), 0, 0, EDGE, EDGE);
  // From here on light and marbles stay within the board's inner area.
  pen.clip(box(BOARD.left + 9, BOARD.top + 9, BOARD.width - 18, BOARD.height - 18, 20));
  const glow = outward(pen, 0, 0, 22, clear('#ff9a1f', 0.45), clear('#ff7a10', 0.08), clear('#ff7a10', 0));
  for (const { x, y } of board) at(pen, x, y, () => fill(pen, disc(0, 0, 22), glow));
  line(pen, between(board), '#ff9a24', 14, 'butt');
  for (const ball of board) put(pen, workshop.marble(true, ball.isBlue), ball);
  for (const cell of colon) put(pen, workshop.marble(true, true), cell, 22);
}

export default createClock({
  id: 'marbleWheel',
  name: 'Marble wheel',
  kind: 'digital',
  fps: 15,
  defaultParams: {},
  paint(stage, now) {
    const { ctx } = stage;
    const workshop = workshopOf(stage);
    workshop.begin(now);
    const second = showSecond(now);
    const pour = pourAt(now, second);

    ctx.drawImage(workshop.stand(), 0, 0, EDGE, EDGE);
    ctx.drawImage(workshop.wheel(turnOf(second, now.minute === 0)), 0, 0, EDGE, EDGE);
    const { act, angle } = runnerAt(now, second);
    const foot = WHEEL.floor + 6;
    const hamster = workshop.hamster(act, now);
    // Angle 0 is the lowest point of the wheel. Turning by -angle keeps the feet pointing
    // outwards, to the rim, wherever the hamster is.
    at(
      ctx,
      WHEEL.x + Math.sin(angle) * foot,
      WHEEL.y + Math.cos(angle) * foot,
      () => ctx.drawImage(hamster, HAMSTER.left, HAMSTER.top, HAMSTER.width, HAMSTER.width),
      -angle,
      1.05,
    );
    for (const ball of pour.loose) put(ctx, workshop.marble(false, ball.isBlue), ball);
    // Once all marbles lie still the board is one picture.
    const look = second > LANDED ? `${now.digits}/${pour.heap}` : `${now.time}`;
    // At rest the name holds only numerals and heap, so the picture serves until one of them
    // changes; during a pour it follows the time.
    ctx.drawImage(
      stage.drawn('time', `${workshop.key}/${look}`, EDGE, (pen) => paintTime(pen, workshop, pour)),
      0,
      0,
      EDGE,
      EDGE,
    );
  },
});
