/*
 * Paints a room on the morning after a party, with a little movement in it. The work is split by
 * cost: the confetti sprites and the still room are prepared first, and the returned function then
 * lays the room down for each frame and paints balloons, dog and falling confetti over it.
 * Movement follows from the time passed in alone, with nothing carried over between frames.
 * Heights run from 0 at the top to 1 at the bottom, and x runs from -half to half around the
 * middle. Whatever is painted later covers what came before.
 */
import {
  canvasPlugin,
  chance,
  disc,
  ease,
  faded,
  grain,
  lay,
  mixed,
  type Paper,
  type Pen,
  shape,
  sheet,
  sprite,
} from './canvasPicture';
import { scatter, wrap } from './motes';
import { colorsOf, numberOf } from './values';

/**
 * The height at which the wall meets the boards.
 */
const FLOOR = 0.735;
/** Seconds from one dream of the dog to the next. */
const DREAM = 75;

/** The morning after: one balloon still tries, the dog has kept its hat on, and the last confetti comes down. */
export default canvasPlugin('after-party', 'After the party', (paper, values) => {
  const colors = colorsOf(values, 'colors', ['#ff5b1f', '#ffcf3a', '#1f2fa8', '#f7a8b8', '#2f9e7a']);
  // Each of the three has its own default, so a shorter list still gives a whole room.
  const [wall = '#faf3e4', low = '#f1e4cc', boards = '#dcc3a0'] = colorsOf(values, 'sky', []);
  const size = numberOf(values, 'size', 1);
  const ink = '#4a3326';
  // Goes round the list, so with five colors pick(7) is the third. With an empty list the index is
  // NaN, and the fixed orange steps in.
  const pick = (index: number) => colors[index % colors.length] ?? '#ff5b1f';
  const form = values.shape;

  // One sprite for each color, in the same order, because a mote's color number is used below as
  // an index into this list.
  const pieces = colors.map((color) =>
    sprite(paper, 0.03, (pen) => {
      pen.fillStyle = color;
      if (form === 'flake') disc(pen, 0, 0, 0.7);
      else if (form === 'triangle')
        shape(pen, [
          [0, -0.8],
          [0.8, 0.65],
          [-0.8, 0.65],
        ]);
      else pen.fillRect(-0.8, -0.5, 1.6, 1);
    }),
  );

  // The order is the stacking: the rug comes before the litter so that confetti lies on it, and
  // the table after the litter so that it stands in front.
  const room = sheet(paper, (pen) => {
    const { half } = paper;
    const light = pen.createLinearGradient(-half, 0, half, 0.9);
    light.addColorStop(0, mixed(wall, '#ffffff', 0.4));
    light.addColorStop(0.5, wall);
    light.addColorStop(1, low);
    pen.fillStyle = light;
    pen.fillRect(-half, 0, half * 2, 1);
    // The morning comes in through a window on the left.
    pen.fillStyle = 'rgba(255, 255, 255, .5)';
    // Each pane is a slanted patch whose right edge sits 0.035 lower than its left.
    for (const [x, y] of [
      [-0.42, 0.16],
      [-0.25, 0.2],
      [-0.42, 0.36],
      [-0.25, 0.4],
    ] as const)
      shape(pen, [
        [x, y],
        [x + 0.15, y + 0.035],
        [x + 0.15, y + 0.215],
        [x, y + 0.18],
      ]);
    const wood = pen.createLinearGradient(0, FLOOR, 0, 1);
    wood.addColorStop(0, mixed(boards, low, 0.35));
    wood.addColorStop(1, boards);
    pen.fillStyle = wood;
    pen.fillRect(-half, FLOOR, half * 2, 1);
    pen.fillStyle = mixed(wall, '#ffffff', 0.5);
    pen.fillRect(-half, FLOOR - 0.032, half * 2, 0.032);
    pen.fillStyle = faded(ink, 0.1);
    pen.fillRect(-half, FLOOR - 0.001, half * 2, 0.005);
    pen.fillStyle = mixed(boards, pick(3), 0.6);
    pen.beginPath();
    // An end angle of 7 is more than a full turn of about 6.283, which canvas draws as a closed
    // ellipse. The other ellipses rely on the same.
    pen.ellipse(-0.03, 0.875, 0.37, 0.078, 0, 0, 7);
    pen.fill();
    pen.strokeStyle = faded('#ffffff', 0.5);
    pen.lineWidth = 0.004;
    pen.beginPath();
    pen.ellipse(-0.03, 0.875, 0.345, 0.069, 0, 0, 7);
    pen.stroke();
    litter(pen, paper, pieces, size);
    table(pen, 0.47, pick, ink);
    bunting(pen, paper, colors, ink);
    grain(pen, paper, 0.035);
  });
  const motes = scatter(numberOf(values, 'count', 60), colors.length);

  return (pen, time) => {
    lay(pen, paper, room);
    balloon(pen, { x: -0.56, y: 0.3, size: 1, color: pick(0), time, hang: 0.5 });
    // The 19 seconds keep the two balloons from swaying in step. A string ends at about y + hang,
    // here 0.845 and above 0.8, both below FLOOR and so on the boards.
    balloon(pen, { x: 0.24, y: 0.585, size: 0.8, color: pick(4), time: time + 19, hang: 0.26 });
    // With the shift of 25 seconds a dream starts at 50 s, then at 125 s, and lasts 2.4 s. The
    // sine gives about three beats in that time; one ramp brings them in over 0.4 s, the other
    // lets them die down over the last 0.6 s.
    const dream = wrap((time + 25) / DREAM) * DREAM;
    dog(pen, time, dream < 2.4 ? Math.sin(dream * 8) * ease(0, 0.4, dream) * ease(2.4, 1.8, dream) : 0, pick);
    // Wider than the paper by 0.05 on either side, so that a piece jumps from one edge to the
    // other out of sight.
    const span = paper.half * 2 + 0.1;
    for (const { x, y, near, phase, color } of motes) {
      const image = pieces[color];
      if (!image) continue;
      const edge = size * (0.011 + near * 0.013);
      const turn = time * (0.3 + near * 0.5) + phase;
      // Nearer pieces fall faster and land lower: the fall ends at 0.88 for near 0 and at 0.98 for
      // near 1. The fade above the floor moves down with it.
      const top = wrap(y + time * (0.011 + near * 0.014)) * (0.88 + near * 0.1);
      pen.save();
      // Each piece fades into those that lie on the floor already.
      pen.globalAlpha = ease(0.86 + near * 0.1, 0.8 + near * 0.1, top) * ease(0, 0.05, top);
      // The sway is divided by span because wrap works on shares of the width; multiplied back, it
      // is 0.02 at most to either side.
      pen.translate(wrap(x + (0.02 * Math.sin(turn * 0.7)) / span) * span - span / 2, top);
      pen.rotate(turn);
      // Squeezing the height looks like tumbling. The 0.25 keeps a piece visible when it is
      // edge-on.
      pen.scale(1, 0.25 + 0.75 * Math.abs(Math.cos(turn * 1.4)));
      pen.drawImage(image, -edge / 2, -edge / 2, edge, edge);
      pen.restore();
    }
  };
});

function litter(pen: Pen, { half }: Paper, pieces: readonly HTMLCanvasElement[], size: number) {
  const next = chance(19);
  for (let index = 0; index < 420; index++) {
    // A power below 1 pushes the pieces towards the viewer: a draw of 0.5 becomes a depth of about
    // 0.57.
    const depth = next() ** 0.8;
    // Two draws added up make the middle of the room fuller than its sides. All of a piece's draws
    // happen before it can be skipped, so the paper's width doesn't change which numbers the next
    // piece gets.
    const [x, turn, chosen] = [(next() + next() - 1) * 1.9, next() * 6, next()];
    const image = pieces[Math.floor(chosen * pieces.length)];
    if (!image || Math.abs(x) > half) continue;
    const edge = size * (0.009 + depth * 0.015);
    pen.save();
    pen.translate(x, FLOOR + 0.012 + depth * 0.25);
    // Scaling before rotating flattens the piece after it has been turned, so it lies on the floor
    // at any angle.
    pen.scale(1, 0.4);
    pen.rotate(turn);
    pen.globalAlpha = 0.9;
    pen.drawImage(image, -edge / 2, -edge / 2, edge, edge);
    pen.restore();
  }
}

/** It hung from wall to wall; one end has let go. */
function bunting(pen: Pen, { half }: Paper, colors: readonly string[], ink: string) {
  // The cord is a row of points: first the part that sags by up to 0.1 between the wall and x =
  // 0.42, then the loose end that hangs from there.
  const cord: [number, number][] = [];
  const start = -half - 0.05;
  for (let share = 0; share <= 1; share += 0.01)
    cord.push([start + (0.42 - start) * share, 0.045 + Math.sin(share * Math.PI) * 0.1]);
  for (let share = 0.02; share <= 1; share += 0.02)
    cord.push([0.42 + Math.sin(share * 3) * 0.02, 0.045 + share * 0.33]);
  pen.strokeStyle = faded(ink, 0.55);
  pen.lineWidth = 0.002;
  pen.beginPath();
  // On an empty path the first lineTo only sets the starting point, so no moveTo is needed.
  for (const [x, y] of cord) pen.lineTo(x, y);
  pen.stroke();
  let since = 0;
  let flag = 0;
  for (const [index, [x, y]] of cord.entries()) {
    const [nextX, nextY] = cord[index + 1] ?? [x, y];
    // Flags are spaced by length of cord, one after each 0.072 or slightly more, because the two
    // parts have points at different distances. The last point has no successor and adds nothing.
    since += Math.hypot(nextX - x, nextY - y);
    if (since < 0.072) continue;
    since = 0;
    pen.fillStyle = colors[flag++ % colors.length] ?? ink;
    // Points beyond index 100 belong to the hanging end, where flags stick out sideways instead of
    // pointing down. This depends on the step of 0.01 above: another step moves the border.
    if (index > 100)
      shape(pen, [
        [x, y - 0.026],
        [x, y + 0.026],
        [x + 0.05, y + 0.014],
      ]);
    else
      shape(pen, [
        [x - 0.026, y],
        [x + 0.026, y],
        [x, y + 0.06],
      ]);
  }
  pen.fillStyle = ink;
  disc(pen, 0.42, 0.045, 0.004);
}

function table(pen: Pen, x: number, pick: (index: number) => string, ink: string) {
  pen.fillStyle = faded(ink, 0.12);
  pen.beginPath();
  pen.ellipse(x + 0.02, 0.885, 0.2, 0.018, 0, 0, 7);
  pen.fill();
  pen.fillStyle = mixed(ink, '#c99a6a', 0.6);
  // The legs start at 0.64, hidden behind the cloth that is painted next and reaches down to 0.7.
  for (const side of [-1, 1]) pen.fillRect(x + side * 0.125 - 0.006, 0.64, 0.012, 0.24);
  pen.fillStyle = '#ffffff';
  pen.beginPath();
  pen.moveTo(x - 0.165, 0.605);
  pen.lineTo(x + 0.165, 0.605);
  pen.lineTo(x + 0.172, 0.7);
  // Eight waves of 0.043 make 0.344, which leads the hem from x + 0.172 back to x - 0.172.
  for (let wave = 0; wave < 8; wave++) {
    const right = x + 0.172 - wave * 0.043;
    pen.quadraticCurveTo(right - 0.0215, 0.722, right - 0.043, 0.7);
  }
  pen.fill();
  pen.fillStyle = faded(ink, 0.05);
  for (const fold of [-0.1, -0.02, 0.07, 0.12]) pen.fillRect(x + fold, 0.612, 0.012, 0.09);
  // What is left of the cake, and its last candle.
  pen.fillStyle = faded(ink, 0.16);
  pen.fillRect(x - 0.085, 0.6, 0.13, 0.005);
  pen.fillStyle = pick(3);
  pen.fillRect(x - 0.07, 0.548, 0.068, 0.052);
  pen.fillStyle = '#fff7ea';
  pen.fillRect(x - 0.07, 0.57, 0.068, 0.007);
  pen.beginPath();
  pen.roundRect(x - 0.073, 0.54, 0.077, 0.016, 0.006);
  pen.fill();
  shape(pen, [
    [x - 0.002, 0.548],
    [x + 0.018, 0.556],
    [x + 0.018, 0.6],
    [x - 0.002, 0.6],
  ]);
  pen.fillStyle = pick(2);
  pen.fillRect(x - 0.045, 0.506, 0.006, 0.036);
  pen.strokeStyle = faded(ink, 0.7);
  pen.lineWidth = 0.0016;
  pen.strokeRect(x - 0.0423, 0.5, 0.0006, 0.006);
  // Two cups, one of them tired.
  pen.fillStyle = pick(1);
  shape(pen, [
    [x + 0.06, 0.555],
    [x + 0.096, 0.555],
    [x + 0.09, 0.605],
    [x + 0.066, 0.605],
  ]);
  pen.fillStyle = pick(4);
  shape(pen, [
    [x + 0.103, 0.582],
    [x + 0.15, 0.572],
    [x + 0.15, 0.607],
    [x + 0.103, 0.605],
  ]);
}

interface Balloon {
  readonly x: number;
  readonly y: number;
  readonly size: number;
  readonly color: string;
  readonly time: number;
  /** Length of its string. */
  readonly hang: number;
}

function balloon(pen: Pen, { x, y, size, color, time, hang }: Balloon) {
  // The two sines take about 30 and 17 seconds, so the sway doesn't look like a plain back and
  // forth.
  const sway = Math.sin(time * 0.21) * 0.014 + Math.sin(time * 0.37) * 0.005;
  const [left, top] = [x + sway, y + Math.sin(time * 0.16) * 0.012];
  const [wide, tall] = [0.068 * size, 0.084 * size];
  pen.strokeStyle = 'rgba(74, 51, 38, .4)';
  pen.lineWidth = 0.0018;
  pen.beginPath();
  pen.moveTo(left, top + tall);
  // The upper end follows the balloon while the lower end moves the other way by the same amount,
  // which makes the string swing.
  pen.bezierCurveTo(left + sway, top + hang * 0.5, x - sway * 2 + 0.02, top + hang * 0.7, x - sway, top + hang);
  pen.stroke();
  // The inner circle sits up and to the left, which puts the shine there and the darker rim on the
  // far side.
  const round = pen.createRadialGradient(left - wide * 0.35, top - tall * 0.4, wide * 0.1, left, top, tall * 1.15);
  round.addColorStop(0, mixed(color, '#ffffff', 0.5));
  round.addColorStop(0.3, color);
  round.addColorStop(1, mixed(color, '#4a1f2a', 0.28));
  pen.fillStyle = round;
  pen.beginPath();
  pen.moveTo(left, top + tall);
  pen.bezierCurveTo(
    left - wide * 0.7,
    top + tall * 0.75,
    left - wide,
    top + tall * 0.2,
    left - wide,
    top - tall * 0.15,
  );
  pen.bezierCurveTo(left - wide, top - tall * 0.75, left - wide * 0.55, top - tall, left, top - tall);
  pen.bezierCurveTo(left + wide * 0.55, top - tall, left + wide, top - tall * 0.75, left + wide, top - tall * 0.15);
  pen.bezierCurveTo(left + wide, top + tall * 0.2, left + wide * 0.7, top + tall * 0.75, left, top + tall);
  pen.fill();
  shape(pen, [
    [left, top + tall * 0.97],
    [left - wide * 0.12, top + tall * 1.1],
    [left + wide * 0.12, top + tall * 1.1],
  ]);
}

/** Asleep on the rug. It breathes; now and then its tail beats in a dream. */
function dog(pen: Pen, time: number, wag: number, pick: (index: number) => string) {
  const coat = '#fffaf0';
  const patch = '#b87a4b';
  const shade = '#e6d6c2';
  // One breath takes about 5.5 seconds. The back rises by twice this value, the flanks by once and
  // the head by half, while points at y stay put, so the dog doesn't lift off the rug.
  const breath = Math.sin(time * 1.15) * 0.0022;
  const [x, y] = [-0.02, 0.885];
  pen.fillStyle = 'rgba(74, 51, 38, .16)';
  pen.beginPath();
  pen.ellipse(x, y + 0.002, 0.175, 0.014, 0, 0, 7);
  pen.fill();
  pen.lineCap = 'round';
  pen.strokeStyle = patch;
  pen.lineWidth = 0.017;
  pen.beginPath();
  pen.moveTo(x + 0.125, y - 0.018);
  // Only the positive half of a beat counts: the tail lifts from its resting place and never sinks
  // below it.
  pen.quadraticCurveTo(x + 0.175, y - 0.008, x + 0.19, y - 0.03 - Math.max(0, wag) * 0.022);
  pen.stroke();
  const body = pen.createLinearGradient(0, y - 0.11, 0, y);
  body.addColorStop(0, coat);
  body.addColorStop(1, shade);
  pen.fillStyle = body;
  pen.beginPath();
  pen.moveTo(x - 0.1, y);
  pen.bezierCurveTo(x - 0.12, y - 0.09 - breath, x - 0.03, y - 0.115 - breath * 2, x + 0.04, y - 0.104 - breath * 2);
  pen.bezierCurveTo(x + 0.13, y - 0.1 - breath, x + 0.155, y - 0.04, x + 0.14, y);
  pen.fill();
  pen.fillStyle = patch;
  pen.beginPath();
  pen.ellipse(x + 0.045, y - 0.082 - breath * 2, 0.043, 0.022, 0.1, 0, 7);
  pen.fill();
  pen.strokeStyle = faded('#4a3326', 0.16);
  pen.lineWidth = 0.003;
  pen.beginPath();
  pen.arc(x + 0.098, y - 0.022, 0.044, 3.3, 5.3);
  pen.stroke();
  // This fill serves the paws and also the head and muzzle after them, so a color set in between
  // would change those too.
  pen.fillStyle = coat;
  for (const [left, wide] of [
    [x + 0.05, 0.062],
    [x - 0.17, 0.085],
  ] as const) {
    pen.beginPath();
    pen.roundRect(left, y - 0.018, wide, 0.02, 0.01);
    pen.fill();
  }
  const nod = breath * 0.5;
  pen.beginPath();
  pen.ellipse(x - 0.102, y - 0.05 - nod, 0.046, 0.036, -0.1, 0, 7);
  pen.fill();
  pen.beginPath();
  pen.ellipse(x - 0.145, y - 0.034 - nod, 0.033, 0.019, -0.06, 0, 7);
  pen.fill();
  pen.fillStyle = '#3a2822';
  pen.beginPath();
  pen.ellipse(x - 0.174, y - 0.04 - nod, 0.0085, 0.0068, 0, 0, 7);
  pen.fill();
  pen.strokeStyle = '#3a2822';
  pen.lineWidth = 0.0026;
  pen.beginPath();
  pen.arc(x - 0.125, y - 0.058 - nod, 0.0075, 0.4, 2.7);
  pen.stroke();
  pen.fillStyle = patch;
  pen.beginPath();
  // Only the root of the ear moves with the nod; its tip stays where it rests.
  pen.moveTo(x - 0.096, y - 0.08 - nod);
  pen.bezierCurveTo(x - 0.05, y - 0.085, x - 0.045, y - 0.04, x - 0.062, y - 0.016);
  pen.bezierCurveTo(x - 0.085, y - 0.014, x - 0.094, y - 0.045, x - 0.096, y - 0.08 - nod);
  pen.fill();
  // The hat sits where it slid to.
  pen.save();
  // With the origin at the hat's base, its parts are placed around 0, and the hat leans and nods
  // as one.
  pen.translate(x - 0.112, y - 0.08 - nod);
  pen.rotate(-0.3);
  pen.fillStyle = pick(2);
  shape(pen, [
    [-0.025, 0],
    [0.025, 0],
    [0, -0.076],
  ]);
  pen.fillStyle = pick(1);
  for (const [left, top] of [
    [-0.009, -0.014],
    [0.008, -0.025],
    [-0.001, -0.042],
  ] as const)
    disc(pen, left, top, 0.0036);
  pen.fillStyle = pick(0);
  disc(pen, 0, -0.077, 0.0095);
  pen.restore();
}
