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
  wash,
} from './canvasPicture';
import { scatter, wrap } from './motes';
import { colorsOf, numberOf } from './values';

interface Chimney {
  readonly x: number;
  readonly y: number;
  readonly size: number;
}

interface Lamp {
  readonly x: number;
  readonly y: number;
  readonly wide: number;
  readonly tall: number;
}

const SNOWMAN = { x: -0.3, y: 0.925 };

/** Three streets of a village, the nearest lowest and largest. */
const STREETS = [
  { ground: 0.8, size: 0.62, snow: 0.5, seed: 5 },
  { ground: 0.885, size: 0.95, snow: 0.74, seed: 23 },
  { ground: 0.985, size: 1.5, snow: 1, seed: 47 },
] as const;

export default canvasPlugin('first-snow', 'First snow', (paper, values) => {
  const colors = colorsOf(values, 'colors', ['#ffffff', '#e8f0ff']);
  const sky = colorsOf(values, 'sky', ['#33415f', '#7687a8', '#d9c9cf']);
  const land = colorsOf(values, 'land', ['#8b94b4', '#56618a', '#2a3354']);
  const lamp = colorsOf(values, 'lamp', ['#ffcf86'])[0] ?? '#ffcf86';
  const white = colors[0] ?? '#ffffff';
  const lamps: Lamp[][] = [[], [], []];
  const chimneys: Chimney[] = [];

  const far = sheet(paper, (pen) => {
    wash(pen, paper, sky, 0, 0.86);
    pen.fillStyle = mixed(sky.at(-1) ?? white, land[0] ?? white, 0.35);
    hill(pen, paper, 0.7, 0.05);
    firs(pen, paper, mixed(sky.at(-1) ?? white, land[0] ?? white, 0.62));
    street(pen, paper, 0);
    // Haze between the streets keeps the far one far.
    wash(pen, paper, [faded(sky.at(-1) ?? white, 0), faded(sky.at(-1) ?? white, 0.34)], 0.62, 0.86);
    grain(pen, paper);
  });
  const middle = sheet(paper, (pen) => {
    street(pen, paper, 1);
    steps(pen, mixed(white, land[0] ?? white, 0.72));
  });
  const close = sheet(paper, (pen) => street(pen, paper, 2));
  const puff = sprite(paper, 0.06, (pen) => glow(pen, 0, 0, 1, white, 1));
  const light = sprite(paper, 0.16, (pen) => glow(pen, 0, 0, 1, lamp));

  function street(pen: Pen, { half }: Paper, index: 0 | 1 | 2) {
    const { ground, size, snow, seed } = STREETS[index];
    const wall = land[index % land.length] ?? '#39435f';
    const cover = mixed(wall, white, 0.35 + snow * 0.45);
    const next = chance(seed);
    for (let x = -2.6; x < 2.6; ) {
      const wide = size * (0.13 + next() * 0.07);
      const [tall, roof, kind, gap, lit] = [next(), next(), next(), next(), next()];
      const left = x;
      x += wide + size * (gap < 0.35 ? 0.02 : gap * 0.16) + (index === 2 && gap > 0.2 ? 0.34 : 0);
      if (left > half || x < -half) continue;
      const eaves = ground - size * (0.068 + tall * 0.025);
      const top = house(pen, {
        left,
        wide,
        eaves,
        ground,
        rise: wide * (0.42 + roof * 0.16),
        wall,
        cover,
        isLong: kind > 0.5,
      });
      if (gap > 0.6) chimneys.push({ ...top, size });
      const panes = Math.max(1, Math.round(wide / size / 0.055));
      for (let pane = 0; pane < panes; pane++) {
        const window = {
          x: left + (wide * (pane + 0.5)) / panes,
          y: eaves + size * 0.026,
          wide: size * 0.017,
          tall: size * 0.026,
        };
        pen.fillStyle = mixed(wall, '#101828', 0.3);
        pen.fillRect(window.x - window.wide / 2, window.y, window.wide, window.tall);
        if ((lit * 7 + pane * 0.37) % 1 > 0.42) lamps[index]?.push(window);
      }
    }
    pen.fillStyle = cover;
    hill(pen, paper, ground - size * 0.012, size * 0.003, seed);
  }

  const flakes = [0, 0.0016, 0.007].map((blur) =>
    colors.map((color) =>
      sprite(
        paper,
        blur > 0.005 ? 0.05 : 0.02,
        (pen) => {
          pen.fillStyle = color;
          disc(pen, 0, 0, 0.5);
        },
        blur,
      ),
    ),
  );
  const motes = scatter(numberOf(values, 'count', 260), colors.length);
  const size = numberOf(values, 'size', 1);
  const split = motes.findIndex(({ near }) => near > 0.3);

  function fall(pen: Pen, time: number, part: typeof motes) {
    const span = paper.half * 2 + 0.2;
    for (const { x, y, near, phase, color } of part) {
      const kind = near > 0.94 ? 2 : near > 0.5 ? 1 : 0;
      const image = flakes[kind]?.[color];
      if (!image) continue;
      const edge = size * (kind === 2 ? 0.05 : 0.007 + near * 0.013);
      const sway = Math.sin(time * (0.25 + near * 0.3) + phase) * (0.008 + near * 0.018);
      const left = wrap(x + (time * (0.004 + near * 0.012)) / span) * span - span / 2 + sway;
      const top = wrap(y + time * (0.016 + near * 0.05)) * (1 + edge * 2) - edge;
      pen.globalAlpha = kind === 2 ? 0.32 : 0.5 + near * 0.5;
      pen.drawImage(image, left - edge / 2, top - edge / 2, edge, edge);
    }
    pen.globalAlpha = 1;
  }

  function shine(pen: Pen, time: number, street: 0 | 1 | 2) {
    const { size } = STREETS[street];
    for (const [index, { x, y, wide, tall }] of (lamps[street] ?? []).entries()) {
      // Each goes to bed in its own time, and is up again some minutes later.
      const hour = wrap((time + index * 71.3 + street * 190) / (420 + index * 37));
      const awake = 1 - ease(0.7, 0.704, hour) * (1 - ease(0.95, 0.954, hour));
      if (awake === 0) continue;
      pen.globalAlpha = awake;
      pen.fillStyle = lamp;
      pen.fillRect(x - wide / 2, y, wide, tall);
      // Panes are held by a cross.
      pen.fillStyle = land[street % land.length] ?? '#39435f';
      pen.fillRect(x - wide * 0.05, y, wide * 0.1, tall);
      pen.fillRect(x - wide / 2, y + tall * 0.4, wide, tall * 0.07);
      pen.globalAlpha = awake * 0.42;
      const edge = size * 0.15;
      pen.drawImage(light, x - edge / 2, y + tall / 2 - edge / 2, edge, edge);
      // And a little of it lies on the snow before the house.
      pen.globalAlpha = awake * 0.3;
      pen.drawImage(light, x - edge * 0.4, y + size * 0.042, edge * 0.8, edge * 0.3);
    }
    pen.globalAlpha = 1;
  }

  /** Somebody has put wood on. */
  function smoke(pen: Pen, time: number, size: number) {
    for (const chimney of chimneys) {
      if (chimney.size !== size) continue;
      for (let index = 0; index < 7; index++) {
        const age = wrap(time / 21 + index / 7 + chimney.x * 3);
        const edge = size * (0.016 + 0.055 * age);
        const drift = size * (0.07 * age ** 1.5 + 0.008 * Math.sin(time * 0.5 + age * 7));
        pen.globalAlpha = 0.8 * ease(0, 0.08, age) * (1 - age);
        pen.drawImage(puff, chimney.x + drift - edge / 2, chimney.y - size * 0.13 * age - edge / 2, edge, edge);
      }
    }
    pen.globalAlpha = 1;
  }

  return (pen, time) => {
    lay(pen, paper, far);
    smoke(pen, time, STREETS[0].size);
    shine(pen, time, 0);
    fall(pen, time, motes.slice(0, split));
    lay(pen, paper, middle);
    smoke(pen, time, STREETS[1].size);
    shine(pen, time, 1);
    // Whenever nobody has looked for a while, he looks the other way.
    const look = wrap((time + 30) / 520) * 2;
    snowman(
      pen,
      SNOWMAN.x,
      SNOWMAN.y,
      land,
      white,
      look < 1 ? 1 - 2 * ease(0.99, 1, look) : 2 * ease(1.99, 2, look) - 1,
    );
    lay(pen, paper, close);
    smoke(pen, time, STREETS[2].size);
    shine(pen, time, 2);
    fall(pen, time, motes.slice(split));
  };
});

/** From the door to where he stands, and twice around him. */
function steps(pen: Pen, color: string) {
  pen.fillStyle = color;
  for (let index = 0; index < 46; index++) {
    const turn = index < 24 ? (index / 24) * 12 : 12;
    const away = Math.max(0, index - 24) * 0.0135;
    const x = SNOWMAN.x + 0.052 * Math.cos(turn) + away;
    const y = SNOWMAN.y + 0.006 + 0.012 * Math.sin(turn) - away * 0.035 + (index % 2 ? 0.0022 : -0.0022);
    pen.beginPath();
    pen.ellipse(x, y, 0.0034, 0.0017, 0, 0, 7);
    pen.fill();
  }
}

/** Somebody had no plans, and made one. `look` is where his nose points, from -1 at the left to 1. */
function snowman(pen: Pen, x: number, ground: number, land: readonly string[], white: string, look: number) {
  const dark = land.at(-1) ?? '#1f2740';
  pen.fillStyle = faded(dark, 0.16);
  pen.beginPath();
  pen.ellipse(x + 0.012, ground, 0.034, 0.006, 0, 0, 7);
  pen.fill();
  for (const [up, radius] of [
    [0.02, 0.024],
    [0.053, 0.016],
  ] as const) {
    const ball = pen.createLinearGradient(x - radius, 0, x + radius, 0);
    ball.addColorStop(0, white);
    ball.addColorStop(1, mixed(white, land[0] ?? white, 0.55));
    pen.fillStyle = ball;
    disc(pen, x, ground - up, radius);
  }
  pen.fillStyle = dark;
  pen.fillRect(x - 0.015, ground - 0.069, 0.03, 0.004);
  pen.fillRect(x - 0.0095, ground - 0.086, 0.019, 0.018);
  for (const eye of [-0.0045, 0.0045]) disc(pen, x + eye + 0.0025 * look, ground - 0.056, 0.0018);
  pen.fillStyle = '#f0834a';
  shape(pen, [
    [x + 0.002 * look, ground - 0.053],
    [x + 0.017 * look, ground - 0.0495],
    [x + 0.002 * look, ground - 0.048],
  ]);
}

function hill(pen: Pen, { half }: Paper, top: number, rise: number, seed = 1) {
  pen.beginPath();
  pen.moveTo(-half, 1);
  for (let x = -half; x <= half + 0.02; x += 0.02)
    pen.lineTo(x, top - rise * Math.sin(x * 2.1 + seed) - rise * 0.4 * Math.sin(x * 5.3 + seed * 2));
  pen.lineTo(half, 1);
  pen.fill();
}
function firs(pen: Pen, { half }: Paper, color: string) {
  const next = chance(3);
  pen.fillStyle = color;
  for (let x = -2.6; x < 2.6; x += 0.012 + next() * 0.03) {
    const tall = 0.03 + next() * 0.05;
    if (Math.abs(x) > half + 0.05) continue;
    const root = 0.735 - 0.04 * Math.sin(x * 2.1 + 1);
    shape(pen, [
      [x - tall * 0.24, root],
      [x, root - tall],
      [x + tall * 0.24, root],
    ]);
  }
}
interface House {
  readonly left: number;
  readonly wide: number;
  readonly eaves: number;
  readonly ground: number;
  readonly rise: number;
  readonly wall: string;
  readonly cover: string;
  readonly isLong: boolean;
}
/** Answers with the top of its chimney. */
function house(pen: Pen, { left, wide, eaves, ground, rise, wall, cover, isLong }: House) {
  const right = left + wide;
  const over = wide * 0.06;
  const top = eaves - rise * (isLong ? 0.72 : 1);
  const [first, last] = isLong ? [left + wide * 0.14, right - wide * 0.14] : [left + wide / 2, left + wide / 2];
  // The chimney stands behind the roof.
  const chimney = left + wide * 0.7;
  pen.fillStyle = mixed(wall, '#101828', 0.12);
  pen.fillRect(chimney, top - rise * 0.12, wide * 0.08, rise * 0.6);
  pen.fillStyle = cover;
  pen.fillRect(chimney - wide * 0.01, top - rise * 0.18, wide * 0.1, rise * 0.1);
  pen.fillStyle = wall;
  shape(pen, [
    [left, ground],
    [left, eaves],
    [left + wide / 2, isLong ? eaves : eaves - rise * 0.9],
    [right, eaves],
    [right, ground],
  ]);
  pen.fillStyle = cover;
  pen.strokeStyle = cover;
  pen.lineJoin = pen.lineCap = 'round';
  pen.lineWidth = wide * 0.07;
  pen.beginPath();
  if (isLong) {
    pen.moveTo(left - over, eaves);
    pen.lineTo(first, top);
    pen.lineTo(last, top);
    pen.lineTo(right + over, eaves);
    pen.closePath();
    pen.fill();
  } else {
    pen.moveTo(left - over, eaves + over * 0.4);
    pen.lineTo(first, top);
    pen.lineTo(right + over, eaves + over * 0.4);
  }
  pen.stroke();
  // What lies on the roof keeps the light from the wall.
  pen.fillStyle = 'rgba(16, 24, 40, .2)';
  if (isLong) pen.fillRect(left, eaves + wide * 0.035, wide, wide * 0.045);
  return { x: chimney + wide * 0.04, y: top - rise * 0.18 };
}
