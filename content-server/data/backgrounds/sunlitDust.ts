/*
 * Paints a sunlit room with drifting dust. Whatever keeps its shape is painted beforehand on
 * sheets and sprites; the function returned for each frame then lays the room, the shadows of
 * leaves and bird clipped to the window's light, the beams, and last the dust. PATCH and FALL hold
 * these together: the light on the wall, the beams and the brightness of each grain are all
 * computed from them, so a change there moves all three.
 */
import {
  canvasPlugin,
  chance,
  disc,
  ease,
  faded,
  glow,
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
 * The chair's upholstery and the plant's pot stand at fixed heights that suit this value. The pot
 * ends at 0.888, for instance, where its shadow lies at FLOOR + 0.073, so they have to be moved
 * along with it.
 */
const FLOOR = 0.815;
/** The light of a window on the wall: two panes wide, three tall, and lower to the right, as the sun is at four. */
const PATCH = { x: -0.14, y: 0.185, wide: 0.2, tall: 0.155, gap: 0.014, slope: 0.2 };
/** How far the beams fall for each step to the right. */
const FALL = 0.52;
/** Seconds from one bird before the window to the next. */
const BIRD = 85;

/** A room at four in the afternoon: the sun shows the dust, and the shadows of the tree outside. */
export default canvasPlugin('sunlit-dust', 'Sunlit dust', (paper, values) => {
  const colors = colorsOf(values, 'colors', ['#fff1cc', '#ffdca0']);
  // The defaults sit in the destructuring, so a list that is too short still gets each missing
  // colour filled in.
  const [dark = '#4a2c1f', wall = '#a5673b', sun = '#f2bd78'] = colorsOf(values, 'sky', []);
  const cloth = colorsOf(values, 'cloth', ['#5d6b52'])[0] ?? '#5d6b52';
  const size = numberOf(values, 'size', 1);
  const light = colors[0] ?? '#fff1cc';

  const patch = sheet(
    paper,
    (pen) => {
      pen.fillStyle = faded(mixed(sun, light, 0.45), 0.78);
      panes(pen);
      pen.fill();
    },
    0.0035,
  );
  const room = sheet(paper, (pen) => {
    const { half } = paper;
    const plain = pen.createRadialGradient(0.1, 0.45, 0.1, 0.1, 0.45, 1.25);
    plain.addColorStop(0, mixed(wall, sun, 0.12));
    plain.addColorStop(0.45, mixed(wall, dark, 0.25));
    plain.addColorStop(1, mixed(wall, dark, 0.82));
    pen.fillStyle = plain;
    pen.fillRect(-half, 0, half * 2, 1);
    floor(pen, paper, mixed(wall, dark, 0.62), dark);
    frame(pen, -0.5, 0.27, mixed(wall, dark, 0.7), mixed(wall, sun, 0.32), cloth);
    // After the wall and before the furniture, so the light lies on the wall and not on a chair or
    // leaf in front of it.
    lay(pen, paper, patch);
    armchair(pen, -0.47, cloth, dark, sun);
    plant(pen, 0.6, mixed(cloth, dark, 0.35), mixed(wall, dark, 0.35), sun);
    grain(pen, paper, 0.04);
  });
  const spill = sheet(
    paper,
    (pen) => {
      glow(pen, 0.09, 0.46, 0.75, sun, 0.24);
      for (let row = 0; row < 3; row++) beam(pen, row, faded(light, 0.12));
    },
    0.008,
  );
  const leaves = sheet(paper, (pen) => branches(pen, mixed(wall, dark, 0.3)), 0.0055);
  const bird = sprite(
    paper,
    0.13,
    (pen) => {
      pen.fillStyle = mixed(wall, dark, 0.35);
      shape(pen, [
        [-0.7, -0.28],
        [-0.1, -0.1],
        [0.7, -0.28],
        [0.16, 0.12],
        [0, 0.42],
        [-0.16, 0.12],
      ]);
    },
    0.004,
  );
  // Each colour gets two pictures, and the frame picks one by index: 0 is sharp with a halo, 1 is
  // blurred for grains close to the eye. The disc stays well inside its box, which leaves the blur
  // room to fade out.
  const sparks = colors.map((color) =>
    [0, 0.006].map((blur) =>
      sprite(
        paper,
        blur ? 0.05 : 0.016,
        (pen) => {
          if (blur === 0) glow(pen, 0, 0, 1, color, 0.8);
          pen.fillStyle = color;
          disc(pen, 0, 0, blur ? 0.4 : 0.36);
        },
        blur,
      ),
    ),
  );
  const motes = scatter(numberOf(values, 'count', 200), colors.length);

  return (pen, time) => {
    lay(pen, paper, room);
    pen.save();
    // This only builds the path, which clip then takes as its mask. The restore further down lifts
    // the mask again and brings back the old opacity; without it beams and dust would show inside
    // the panes only.
    panes(pen);
    pen.clip();
    pen.globalAlpha = 0.5;
    // Two sines with periods of about 18 and 7.6 seconds add up to a sway that does not look
    // regular, at most 0.018 to either side.
    lay(
      pen,
      paper,
      leaves,
      0.012 * Math.sin(time * 0.35) + 0.006 * Math.sin(time * 0.83),
      0.006 * Math.sin(time * 0.47),
    );
    // Seconds since the last bird set out. The clock begins at 30, so the first one comes at time
    // 55.
    const flight = wrap((time + 30) / BIRD) * BIRD;
    // In 1.8 seconds the bird goes from x -0.28 to 0.476. The light reaches from -0.14 to 0.274,
    // so it appears and vanishes outside the mask, unseen.
    if (flight < 1.8) {
      const flap = 0.1 + 0.05 * Math.sin(flight * 15);
      pen.globalAlpha = 0.7;
      pen.drawImage(bird, -0.28 + flight * 0.42, 0.5 - flight * 0.13, 0.13, flap);
    }
    pen.restore();
    lay(pen, paper, spill);

    // The extra 0.1 puts the jump from one side to the other 0.05 outside the picture. Swaying
    // takes back at most 0.03 and half of the largest grain 0.018, so at size 1 the jump stays
    // hidden; a much larger size would show it.
    const span = paper.half * 2 + 0.1;
    for (const { x, y, near, phase, color } of motes) {
      const left =
        wrap(x + (time * 0.0022 * (1 + near)) / span) * span - span / 2 + 0.03 * Math.sin(time * 0.07 + phase);
      const top = wrap(y + time * 0.001) * 1.2 - 0.1 + 0.025 * Math.sin(time * 0.09 + phase * 2.3);
      // Dust outside the beams keeps 0.06 of its light, so it is faint but not gone.
      const lit = 0.06 + 0.94 * beamAt(left, top);
      const glint = values.twinkle === true ? 0.62 + 0.38 * Math.sin(time * (0.35 + near * 0.4) + phase * 5) : 0.85;
      const isClose = near > 0.93;
      const image = sparks[color]?.[isClose ? 1 : 0];
      if (!image) continue;
      const edge = size * (isClose ? 0.036 : 0.011 + near * 0.018);
      // Close grains are drawn large, blurred and at a third of the strength, as things out of
      // focus are.
      pen.globalAlpha = lit * glint * (isClose ? 0.3 : 0.92);
      pen.drawImage(image, left - edge / 2, top - edge / 2, edge, edge);
    }
    // Leaves the pen opaque, or the room laid by the next frame would be drawn at the last grain's
    // opacity.
    pen.globalAlpha = 1;
  };
});

/**
 * Leaves the six panes as the current path and paints nothing, because one caller fills them and
 * another clips to them. The second column starts 0.214 further right and so 0.043 lower, which
 * keeps the slope unbroken across the gap.
 */
function panes(pen: Pen) {
  const { x, y, wide, tall, gap, slope } = PATCH;
  pen.beginPath();
  for (let column = 0; column < 2; column++) {
    for (let row = 0; row < 3; row++) {
      const left = x + column * (wide + gap);
      const top = y + row * (tall + gap) + (left - x) * slope;
      pen.moveTo(left, top);
      pen.lineTo(left + wide, top + wide * slope);
      pen.lineTo(left + wide, top + wide * slope + tall);
      pen.lineTo(left, top + tall);
      pen.closePath();
    }
  }
}

/** Where a beam's edges lie, measured on the line that the sun's rays cross at the left end of the light. */
function edgesOf(row: number): readonly [number, number] {
  const { x, y, wide, tall, gap, slope } = PATCH;
  const top = y + row * (tall + gap) - x * FALL;
  // The rays fall more steeply than the patch, 0.52 against 0.2, so a pane's upper edge is no
  // single value on this line; half the difference across both panes is taken. Row 0 gives about
  // 0.194 to 0.389 and row 1 begins at 0.363, so neighbouring beams overlap a little.
  return [top - wide * 2 * (FALL - slope) * 0.5, top + tall - wide * 0.12];
}

/**
 * Both edges are heights at x = 0, so an edge runs along y = edge + x * FALL. The colour holds
 * until about x -0.135, roughly where the light on the wall begins, and is gone at 0.24.
 */
function beam(pen: Pen, row: number, color: string) {
  const [from, to] = edgesOf(row);
  const end = PATCH.x + PATCH.wide * 1.9;
  const light = pen.createLinearGradient(-1.1, 0, end, 0);
  light.addColorStop(0, color);
  light.addColorStop(0.72, color);
  light.addColorStop(1, 'rgba(255, 255, 255, 0)');
  pen.fillStyle = light;
  shape(pen, [
    [-2.5, from - 2.5 * FALL],
    [end, from + end * FALL],
    [end, to + end * FALL],
    [-2.5, to - 2.5 * FALL],
  ]);
}

/** How much sun a grain of dust gets at a place. */
function beamAt(x: number, y: number): number {
  // Undoes the fall of the rays: all points on one ray get the same number, which can be compared
  // with edgesOf directly.
  const place = y - x * FALL;
  let light = 0;
  for (let row = 0; row < 3; row++) {
    const [from, to] = edgesOf(row);
    // The second ease has its limits in falling order, so it goes down where the first goes up.
    // The maximum is taken instead of a sum, so that a grain where two beams overlap does not get
    // more than full light.
    light = Math.max(light, ease(from - 0.02, from + 0.02, place) * ease(to + 0.02, to - 0.02, place));
  }
  return light * ease(0.42, 0.2, x);
}

function branches(pen: Pen, color: string) {
  const next = chance(13);
  pen.strokeStyle = pen.fillStyle = color;
  pen.lineCap = 'round';
  // Start, direction and length of each branch. All three start outside the lit panes, so the bare
  // ends are not seen even when the sheet sways.
  for (const [x, y, turn, reach] of [
    [-0.22, 0.12, 0.42, 0.6],
    [0.42, 0.24, 2.72, 0.42],
    [-0.24, 0.62, -0.06, 0.34],
  ] as const) {
    pen.lineWidth = 0.008;
    pen.beginPath();
    pen.moveTo(x, y);
    pen.lineTo(x + Math.cos(turn) * reach, y + Math.sin(turn) * reach);
    pen.stroke();
    for (let along = 0.05; along < reach; along += 0.019) {
      const angle = turn + (next() < 0.5 ? 1 : -1) * (0.5 + next() * 0.6);
      const long = 0.022 + next() * 0.02;
      pen.beginPath();
      // The centre lies half a leaf's length out along the leaf's own angle, so its tip touches
      // the branch. An end angle of 7 is more than a full turn, which canvas draws as the whole
      // ellipse.
      pen.ellipse(
        x + Math.cos(turn) * along + Math.cos(angle) * long,
        y + Math.sin(turn) * along + Math.sin(angle) * long,
        long,
        long * 0.36,
        angle,
        0,
        7,
      );
      pen.fill();
    }
  }
}

function floor(pen: Pen, { half }: Paper, color: string, dark: string) {
  const boards = pen.createLinearGradient(0, FLOOR, 0, 1);
  boards.addColorStop(0, color);
  boards.addColorStop(1, mixed(color, dark, 0.6));
  pen.fillStyle = boards;
  pen.fillRect(-half, FLOOR, half * 2, 1);
  pen.strokeStyle = faded(dark, 0.35);
  pen.lineWidth = 0.002;
  pen.beginPath();
  // Seams are squeezed to 0.72 at the wall and spread to 1.25 at the front, so they seem to run
  // away from the viewer: x = -3 goes from -2.16 to -3.75.
  for (let x = -3; x < 3; x += 0.14) {
    pen.moveTo(x * 0.72, FLOOR);
    pen.lineTo(x * 1.25, 1);
  }
  pen.stroke();
  pen.fillStyle = mixed(color, dark, 0.25);
  pen.fillRect(-half, FLOOR - 0.026, half * 2, 0.026);
  pen.fillStyle = faded('#ffe0b0', 0.1);
  pen.fillRect(-half, FLOOR - 0.027, half * 2, 0.002);
}

function frame(pen: Pen, x: number, y: number, wood: string, card: string, ink: string) {
  pen.fillStyle = 'rgba(20, 8, 2, .18)';
  pen.fillRect(x - 0.066, y - 0.08, 0.142, 0.18);
  pen.fillStyle = wood;
  pen.fillRect(x - 0.07, y - 0.09, 0.14, 0.18);
  pen.fillStyle = card;
  pen.fillRect(x - 0.06, y - 0.08, 0.12, 0.16);
  pen.fillStyle = faded(ink, 0.75);
  pen.beginPath();
  pen.ellipse(x, y + 0.012, 0.026, 0.034, 0, 0, 7);
  pen.fill();
  pen.fillRect(x - 0.009, y - 0.044, 0.018, 0.03);
}

function box(pen: Pen, x: number, y: number, wide: number, tall: number, corner: number) {
  pen.beginPath();
  pen.roundRect(x, y, wide, tall, corner);
  pen.fill();
}

function armchair(pen: Pen, x: number, cloth: string, dark: string, sun: string) {
  pen.fillStyle = faded(dark, 0.5);
  pen.beginPath();
  pen.ellipse(x + 0.02, FLOOR + 0.082, 0.2, 0.016, 0, 0, 7);
  pen.fill();
  pen.strokeStyle = mixed(dark, '#000000', 0.2);
  pen.lineCap = 'round';
  pen.lineWidth = 0.011;
  // The legs start at 0.835, and the seat painted later reaches down to 0.845 and hides their
  // upper ends.
  pen.beginPath();
  for (const side of [-1, 1]) {
    pen.moveTo(x + side * 0.1, FLOOR + 0.02);
    pen.lineTo(x + side * 0.122, FLOOR + 0.08);
  }
  pen.stroke();
  const back = pen.createLinearGradient(x - 0.15, 0, x + 0.16, 0);
  back.addColorStop(0, mixed(cloth, dark, 0.62));
  back.addColorStop(1, mixed(cloth, dark, 0.26));
  pen.fillStyle = back;
  box(pen, x - 0.118, 0.56, 0.236, 0.27, 0.06);
  pen.fillStyle = mixed(cloth, sun, 0.1);
  box(pen, x - 0.1, 0.742, 0.2, 0.05, 0.02);
  pen.fillStyle = mixed(cloth, dark, 0.42);
  box(pen, x - 0.11, 0.785, 0.22, 0.06, 0.014);
  for (const side of [-1, 1]) {
    pen.fillStyle = mixed(cloth, side < 0 ? dark : sun, side < 0 ? 0.5 : 0.06);
    box(pen, x + side * 0.13 - 0.026, 0.69, 0.052, 0.155, 0.024);
  }
  // A book left open over the arm.
  pen.fillStyle = mixed(sun, '#ffffff', 0.25);
  shape(pen, [
    [x + 0.1, 0.705],
    [x + 0.13, 0.682],
    [x + 0.168, 0.71],
    [x + 0.163, 0.716],
    [x + 0.13, 0.69],
    [x + 0.105, 0.712],
  ]);
}

function plant(pen: Pen, x: number, leaf: string, pot: string, sun: string) {
  pen.fillStyle = 'rgba(20, 8, 2, .3)';
  pen.beginPath();
  pen.ellipse(x + 0.015, FLOOR + 0.073, 0.075, 0.01, 0, 0, 7);
  pen.fill();
  const next = chance(29);
  for (let index = 0; index < 15; index++) {
    // Fans the fifteen stems evenly over 1.15 radians to each side of straight up, then shifts
    // each by up to 0.1.
    const angle = -Math.PI / 2 + (index / 14 - 0.5) * 2.3 + (next() - 0.5) * 0.2;
    const reach = 0.17 + next() * 0.13;
    const [endX, endY] = [x + Math.cos(angle) * reach, 0.79 + Math.sin(angle) * reach * 1.15];
    pen.strokeStyle = leaf;
    pen.lineWidth = 0.0035;
    pen.beginPath();
    pen.moveTo(x, 0.8);
    pen.quadraticCurveTo(x + Math.cos(angle) * reach * 0.3, endY + 0.05, endX, endY);
    pen.stroke();
    // Leaves left of upright face the window's light and take more sun. Both cases draw exactly
    // one random number, so the choice does not upset the numbers for later leaves.
    pen.fillStyle = mixed(leaf, sun, angle < -1.6 ? 0.08 + next() * 0.16 : next() * 0.07);
    pen.beginPath();
    pen.ellipse(endX, endY, 0.05, 0.021, angle * 0.7 + (angle > -1.57 ? 0.7 : -1.5), 0, 7);
    pen.fill();
  }
  // Painted after the stems, because they start at 0.8 and the rim at 0.79 has to cover their
  // feet.
  const clay = pen.createLinearGradient(x - 0.05, 0, x + 0.05, 0);
  clay.addColorStop(0, mixed(pot, sun, 0.3));
  clay.addColorStop(1, pot);
  pen.fillStyle = clay;
  shape(pen, [
    [x - 0.052, 0.79],
    [x + 0.052, 0.79],
    [x + 0.038, 0.888],
    [x - 0.038, 0.888],
  ]);
}
