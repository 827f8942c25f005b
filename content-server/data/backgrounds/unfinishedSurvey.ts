/*
 * Shows a relief map finished on the left, while a pencil keeps drawing contour lines on the bare
 * grid at the right. Heights are measured once and serve both the painted relief and the open
 * lines, so the two fit together at the border. The open lines become one flat list of pencil
 * steps, and each frame turns the time into a position in that list. Ink gathers on a sheet that
 * is kept between frames and wiped when the list starts over; map, ink, pencil and beetle are laid
 * in that order.
 */
import { canvasPlugin, disc, ease, faded, grain, lay, mixed, type Pen, shape, sheet, sprite } from './canvasPicture';
import { type Heights, hills, linesAt, measureLand, rise, summitNear } from './contourLines';
import { inksOf, lineWidth, paintCrosses, paintRelief, place } from './relief';
import { numberOf } from './values';

type Point = readonly [number, number];

const MOUNTAIN: Point = [-0.2, 0.4];
const PENCIL = 0.62;
/** Heights of the picture that the pencil draws in a second. */
const PACE = 0.012;

/** Past this line nobody has measured yet. */
const frontier = (y: number) => 0.13 + 0.07 * Math.sin(y * 5 + 0.6) + 0.025 * Math.sin(y * 17);

/** The lines that are still to be drawn, from the highest down. */
function openLines(heights: Heights, half: number): readonly (readonly Point[])[] {
  // Takes thirteen levels from 0.45 down to -0.39 and keeps the parts of each line beyond the
  // frontier and inside a ragged margin. Lines are walked as rings, from the last point on to the
  // first.
  const open: Point[][] = [];
  for (let level = 0.45; level > -0.4; level -= 0.07) {
    for (const line of linesAt(heights, level)) {
      const isOpen = line.map(
        ([x, y]) => x > frontier(y) && x < half * 0.8 + 0.05 * Math.sin(y * 23) && y > 0.06 && y < 0.94,
      );
      // Begins where the line comes out of the finished part, so that no piece is cut in two.
      const first = Math.max(
        0,
        isOpen.findIndex((is, index) => is && !isOpen.at(index - 1)),
      );
      let piece: Point[] = [];
      // Goes one step past the last point on purpose: that step always lands in the else branch
      // and hands in the piece still being gathered.
      for (let step = 0; step <= line.length; step++) {
        const index = (first + step) % line.length;
        const point = line[index];
        if (point && isOpen[index] && step < line.length) piece.push(point);
        else {
          // Scraps of 25 points or fewer are dropped, so the pencil does not stop for every crumb.
          if (piece.length > 25) open.push(piece);
          piece = [];
        }
      }
    }
  }
  return open;
}

interface Step {
  readonly x: number;
  readonly y: number;
  /** How high the tip is above the paper, from 0 to 1. */
  readonly lift: number;
}

/** Everywhere the tip of the pencil goes: along each line, and through the air to the next. */
function stepsOf(lines: readonly (readonly Point[])[]): readonly Step[] {
  return lines.flatMap((line, index) => {
    const [fromX, fromY] = line.at(-1) ?? MOUNTAIN;
    // The remainder leads from the last line back to the first, so the steps close into a loop.
    const [toX, toY] = lines[(index + 1) % lines.length]?.[0] ?? MOUNTAIN;
    // Longer ways through the air get more steps: a gap of 0.5 takes 30 + 45 = 75.
    const count = 30 + Math.ceil(Math.hypot(toX - fromX, toY - fromY) * 90);
    const flight = Array.from({ length: count }, (_, step) => {
      const share = ease(0, 1, step / count);
      // The half step keeps the lift above 0 from the first step to the last; with 30 steps it
      // begins at about 0.05. The drawing relies on this, since a lift of exactly 0 means the
      // pencil is writing.
      const lift = Math.sin((Math.PI * (step + 0.5)) / count);
      return { x: fromX + (toX - fromX) * share, y: fromY + (toY - fromY) * share, lift };
    });
    return [...line.map(([x, y]) => ({ x, y, lift: 0 })), ...flight];
  });
}

function pencil(pen: Pen, color: string) {
  // Neighbouring strips overlap by 0.001, so no gap shows between them. The pencil lies along x
  // with its tip at -1, and the frame counts on that when it places the sprite.
  const part = (from: number, to: number, top: number, bottom: number, fill: string) => {
    pen.fillStyle = fill;
    pen.fillRect(from, top, to - from, bottom - top);
  };
  pen.fillStyle = '#ecc99a';
  shape(pen, [
    [-1, 0],
    [-0.86, -0.036],
    [-0.86, 0.036],
  ]);
  pen.fillStyle = '#35302e';
  shape(pen, [
    [-1, 0],
    [-0.955, -0.0115],
    [-0.955, 0.0115],
  ]);
  part(-0.87, 0.76, -0.036, -0.013, mixed(color, '#ffffff', 0.28));
  part(-0.87, 0.76, -0.014, 0.014, color);
  part(-0.87, 0.76, 0.013, 0.036, mixed(color, '#000000', 0.24));
  part(0.74, 0.85, -0.038, 0.038, '#c9c3b4');
  part(0.77, 0.785, -0.038, 0.038, '#8f897c');
  part(0.805, 0.82, -0.038, 0.038, '#8f897c');
  pen.fillStyle = '#e79a92';
  pen.beginPath();
  pen.roundRect(0.85, -0.035, 0.11, 0.07, [0, 0.03, 0.03, 0]);
  pen.fill();
}

/**
 * Looks towards positive x, so the angle of its path can be used as its rotation unchanged.
 */
function ladybird(pen: Pen, color: string) {
  pen.fillStyle = '#2a2422';
  disc(pen, 0.52, 0, 0.3);
  pen.fillStyle = color;
  pen.beginPath();
  pen.ellipse(-0.05, 0, 0.68, 0.56, 0, 0, 7);
  pen.fill();
  pen.fillStyle = '#2a2422';
  pen.fillRect(-0.73, -0.025, 1.25, 0.05);
  for (const [x, y] of [
    [0.2, 0.28],
    [-0.2, 0.24],
    [-0.42, 0.2],
  ] as const)
    for (const side of [-1, 1]) disc(pen, x, y * side, 0.1);
}

/** A map in relief that is finished on one side only; the pencil still works on the other. */
export default canvasPlugin('unfinished-survey', 'Unfinished survey', (paper, values) => {
  const { half } = paper;
  const inks = inksOf(values);
  const scale = numberOf(values, 'scale', 2.6);
  const rolling = hills(numberOf(values, 'place', 3));
  const land = (x: number, y: number) => {
    const peak = 0.62 * rise(x - MOUNTAIN[0], (y - MOUNTAIN[1]) * 1.15, 0.44) + 0.3 * rise(x - 0.5, y - 0.6, 0.3);
    return peak + 0.85 * rolling(x * scale, y * scale) - 0.12;
  };
  const heights = measureLand(paper, land);
  // The rolling hills shift the highest point away from MOUNTAIN, so the real summit is looked up
  // for the path and the flag.
  const [topX, topY] = summitNear(land, ...MOUNTAIN);
  const dash = lineWidth(values);

  const map = sheet(paper, (pen) => {
    pen.fillStyle = mixed(inks.low, '#ffffff', 0.35);
    pen.fillRect(-half, 0, half * 2, 1);
    pen.strokeStyle = faded(inks.ink, 0.13);
    pen.lineWidth = dash;
    pen.beginPath();
    for (let x = -half; x < half; x += 0.05) {
      pen.moveTo(x, 0);
      pen.lineTo(x, 1);
    }
    for (let y = 0.025; y < 1; y += 0.05) {
      pen.moveTo(-half, y);
      pen.lineTo(half, y);
    }
    pen.stroke();
    // The mask follows the frontier on its right side and goes beyond the picture on the others.
    // It is lifted before the crosses, which belong on both halves of the map.
    pen.save();
    pen.beginPath();
    pen.moveTo(-half - 1, -1);
    for (let y = -0.05; y < 1.06; y += 0.02) pen.lineTo(frontier(y), y);
    pen.lineTo(-half - 1, 2);
    pen.clip();
    pen.fillStyle = inks.low;
    pen.fillRect(-half, 0, half * 2, 1);
    paintRelief(pen, paper, values, heights, { from: -0.45, to: 0.72, count: 17, shadow: 0.34 });
    pen.restore();
    paintCrosses(pen, paper, values, faded(inks.mark, 0.8));
    // The way up, and the flag at its end.
    pen.strokeStyle = inks.mark;
    pen.lineWidth = Math.max(0.0024, dash * 2.4);
    pen.lineCap = 'round';
    // Dashes of almost no length with round caps come out as dots, 0.0135 apart. The pattern has
    // to be cleared before the flag, or its pole would be dotted too.
    pen.setLineDash([0.0001, 0.0135]);
    pen.beginPath();
    pen.moveTo(-0.46, 1.02);
    pen.bezierCurveTo(-0.2, 0.86, -0.62, 0.72, -0.38, 0.63);
    pen.bezierCurveTo(-0.22, 0.57, -0.06, 0.58, topX, topY);
    pen.stroke();
    pen.setLineDash([]);
    pen.strokeStyle = faded('#000000', 0.22);
    pen.lineWidth = 0.004;
    pen.beginPath();
    pen.moveTo(topX, topY);
    pen.lineTo(topX + 0.05, topY + 0.035);
    pen.stroke();
    pen.strokeStyle = mixed(inks.ink, '#000000', 0.3);
    pen.beginPath();
    pen.moveTo(topX, topY);
    pen.lineTo(topX, topY - 0.075);
    pen.stroke();
    pen.fillStyle = inks.mark;
    shape(pen, [
      [topX, topY - 0.078],
      [topX + 0.055, topY - 0.06],
      [topX, topY - 0.04],
    ]);
    grain(pen, paper, 0.045);
  });

  const steps = stepsOf(openLines(heights, half));
  const drawing = sheet(paper, () => {});
  const ink = drawing.getContext('2d');
  let drawn = 0;
  // Adds only the steps from drawn up to, but not including, end. Stroking the whole line again
  // each frame would darken it, as the ink is partly transparent. An end before drawn means that
  // the list has started over, so the sheet is wiped first.
  const drawTo = (end: number) => {
    if (!ink || end === drawn) return;
    if (end < drawn) {
      ink.clearRect(-half, 0, half * 2, 1);
      drawn = 0;
    }
    ink.strokeStyle = faded(inks.ink, 0.8);
    ink.lineWidth = dash * 1.3;
    ink.lineJoin = 'round';
    ink.beginPath();
    // Each index stands for the stretch from the step before it. With 100 steps drawn and an end
    // of 103, this adds 99 to 100, 100 to 101 and 101 to 102.
    for (let index = Math.max(1, drawn); index < end; index++) {
      const [from, to] = [steps[index - 1], steps[index]];
      if (!from || !to || from.lift > 0 || to.lift > 0) continue;
      // A new stroke begins at the start of each batch and wherever the step before the stretch
      // was in the air, so lines are not joined across a flight.
      if (index === Math.max(1, drawn) || steps[index - 2]?.lift !== 0) ink.moveTo(from.x, from.y);
      ink.lineTo(to.x, to.y);
    }
    ink.stroke();
    drawn = end;
  };

  const body = sprite(paper, PENCIL, (pen) => pencil(pen, inks.mark));
  const shade = sprite(
    paper,
    PENCIL,
    (pen) => {
      pen.fillStyle = faded(mixed(inks.ink, '#000000', 0.6), 0.4);
      shape(pen, [
        [-0.98, 0],
        [-0.84, -0.04],
        [0.95, -0.04],
        [0.95, 0.04],
        [-0.84, 0.04],
      ]);
    },
    0.006,
  );
  const beetle = sprite(paper, 0.024, (pen) => ladybird(pen, inks.mark));

  return (pen, time) => {
    lay(pen, paper, map);
    // Comes to 1.56 steps a second, starting six tenths into the list so that the first frame
    // already shows work done. The maximum of 1 avoids a remainder by zero when there are no open
    // lines.
    const now = (time * PACE * 130 + steps.length * 0.6) % Math.max(1, steps.length);
    const index = Math.floor(now);
    drawTo(index + 1);
    // What is finished is rubbed out and measured again.
    pen.globalAlpha = 1 - ease(steps.length - 40, steps.length - 2, now);
    lay(pen, paper, drawing);
    pen.globalAlpha = 1;
    // Without any steps the pencil hovers at a fixed place, with its tip lifted.
    const from = steps[index] ?? { x: 0.4, y: 0.5, lift: 1 };
    const to = steps[index + 1] ?? from;
    const lift = from.lift + (to.lift - from.lift) * (now % 1);
    const angle = 0.62 + 0.03 * Math.sin(time * 0.7) + 0.12 * (from.y - 0.5);
    // A sprite is placed by its middle, so half the pencil's length along its angle is added to
    // keep the tip on the step.
    const x = from.x + (to.x - from.x) * (now % 1) + (Math.cos(angle) * PENCIL) / 2;
    const y = from.y + (to.y - from.y) * (now % 1) + (Math.sin(angle) * PENCIL) / 2 - lift * 0.015;
    // The shadow moves further away as the tip rises, which makes the lift visible.
    place(pen, shade, x + 0.012 * lift, y + 0.05 + 0.03 * lift, PENCIL, angle + 0.08);
    place(pen, body, x, y, PENCIL, angle);

    // Every four minutes somebody takes the short way across the mountains.
    const walk = ((time + 170) % 240) / 50;
    // A crossing takes 50 of the 240 seconds; for the rest there is nothing more to draw. The
    // first one sets out at time 70.
    if (walk > 1) return;
    const pathAt = (share: number): Point => [
      -half - 0.05 + share * (half * 2 + 0.1),
      0.78 + 0.06 * Math.sin(share * 19),
    ];
    const [beetleX, beetleY] = pathAt(walk);
    // A point slightly further along the path gives the direction to face.
    const [aheadX, aheadY] = pathAt(walk + 0.002);
    pen.fillStyle = faded('#000000', 0.2);
    disc(pen, beetleX + 0.003, beetleY + 0.005, 0.009);
    place(pen, beetle, beetleX, beetleY, 0.024, Math.atan2(aheadY - beetleY, aheadX - beetleX));
  };
});
