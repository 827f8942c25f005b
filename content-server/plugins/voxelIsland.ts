import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { clear, darker, lighter } from './kit/colour';
import { fill, lifted, line, outward, paper, puffy } from './kit/materials';
import { isCellLit } from './kit/numerals';
import { at, disc, polygon, shape, together } from './kit/shapes';
import type { Stage } from './kit/stage';
import { cycle, type Moment, swing } from './kit/time';

type Ctx = CanvasRenderingContext2D;

interface Block {
  readonly colour: string;
  /** Colours of the ground, upper terrace first. */
  readonly ground: readonly [terrace: string, shore: string];
  /** Marks on the front of a block, in a square of one unit. */
  readonly front?: (ctx: Ctx, next: () => number) => void;
  readonly top?: (ctx: Ctx, x: number, y: number) => void;
  readonly soft?: boolean;
  readonly below: (ctx: Ctx) => void;
  readonly props?: (ctx: Ctx) => void;
  readonly live: (stage: Stage, now: Moment) => void;
}

/** Pixels of a block and the directions of the drawing: along the row, into the depth, up. */
const UNIT = 28;
const ALONG = [0.93, 0.25] as const;
const INTO = [0.5, -0.36] as const;
const ORIGIN = [82, 374] as const;

const TERRACE = 5.6;
const LENGTH = 9;
const DEPTH = 5.4;

function spot(along: number, into: number, up: number): readonly [number, number] {
  return [
    ORIGIN[0] + UNIT * (along * ALONG[0] + into * INTO[0]),
    ORIGIN[1] + UNIT * (along * ALONG[1] + into * INTO[1] - up),
  ];
}

interface Slab {
  readonly along: number;
  readonly into: number;
  readonly up: number;
  readonly long: number;
  readonly deep: number;
  readonly tall: number;
}

/** A box from its lower front corner. */
function slab(ctx: Ctx, { along, into, up, long, deep, tall }: Slab, colour: string): void {
  const top = up + tall;
  const front = polygon(
    spot(along, into, up),
    spot(along + long, into, up),
    spot(along + long, into, top),
    spot(along, into, top),
  );
  const lid = polygon(
    spot(along, into, top),
    spot(along + long, into, top),
    spot(along + long, into + deep, top),
    spot(along, into + deep, top),
  );
  const side = polygon(
    spot(along + long, into, up),
    spot(along + long, into + deep, up),
    spot(along + long, into + deep, top),
    spot(along + long, into, top),
  );
  // A hairline of the same colour closes the seams between the faces.
  for (const [path, tone] of [
    [side, darker(colour, 0.34)],
    [front, colour],
    [lid, lighter(colour, 0.34)],
  ] as const) {
    fill(ctx, path, tone);
    line(ctx, path, tone, 0.8);
  }
}

/** The terrace's front is a wall, laid in courses. */
function drawJoints(ctx: Ctx, colour: string): void {
  const joints = new Path2D();
  const stroke = (along: number, up: number, toAlong: number, toUp: number) => {
    joints.moveTo(...spot(along, 2.7, up));
    joints.lineTo(...spot(toAlong, 2.7, toUp));
  };
  for (let course = 0; course < TERRACE; course += 0.8) {
    stroke(0.3, course, LENGTH - 0.3, course);
    const first = Math.round(course / 0.8) % 2 ? 1.1 : 1.9;
    for (let along = first; along < LENGTH - 0.3; along += 1.6) stroke(along, course, along, course + 0.8);
  }
  line(ctx, joints, clear(colour, 0.3), 1.4);
}

function drawBlock(ctx: Ctx, block: Block, along: number, into: number, up: number, next: () => number): void {
  if (block.soft) {
    const [x, y] = spot(along + 0.5, into + 0.6, up + 0.5);
    puffy(ctx, disc(x + (next() - 0.5) * 2, y + (next() - 0.5) * 2, 16.4 + next() * 1.6), block.colour, 8, 0.16);
    return;
  }
  const tone = lighter(block.colour, next() * 0.1);
  slab(ctx, { along, into, up, long: 1, deep: 1.2, tall: 1 }, tone);
  const [x, y] = spot(along, into, up + 1);
  ctx.save();
  ctx.transform(ALONG[0] * UNIT, ALONG[1] * UNIT, 0, UNIT, x, y);
  ctx.fillStyle = 'rgba(255,255,255,.22)';
  ctx.fillRect(0.03, 0.03, 0.94, 0.05);
  ctx.fillStyle = 'rgba(20,10,40,.12)';
  ctx.fillRect(0, 0.93, 1, 0.07);
  block.front?.(ctx, next);
  ctx.restore();
  if (block.top) block.top(ctx, ...spot(along + 0.5, into + 0.6, up + 1));
}

/** Two digits that stand on the ground, of which `rows` are already built. */
function drawRow(
  ctx: Ctx,
  block: Block,
  digits: readonly number[],
  into: number,
  up: number,
  rows: readonly number[],
): void {
  for (let row = 4; row >= 0; row -= 1) {
    for (const [index, digit] of digits.entries()) {
      for (let column = 0; column < 3; column += 1) {
        const height = 4 - row;
        if (height >= (rows[index] ?? 5) || !isCellLit(digit, column, row)) continue;
        const next = chance(row * 31 + column * 7 + index * 101 + up * 13);
        drawBlock(ctx, block, 1 + index * 4 + column, into, up + height, next);
      }
    }
  }
}

const dot = (ctx: Ctx, x: number, y: number, size: number, colour: string): void => fill(ctx, disc(x, y, size), colour);

function sea(ctx: Ctx, colour: string): void {
  paper(ctx, disc(244, 380, 232, 88), darker(colour, 0.2), 9);
  fill(ctx, disc(244, 372, 230, 84), colour);
  fill(ctx, disc(244, 372, 206, 70), lighter(colour, 0.3));
}

function ripples(ctx: Ctx, now: Moment, colour: string): void {
  for (let index = 0; index < 3; index += 1) {
    const spread = cycle(now, 4, index / 3);
    ctx.globalAlpha = Math.sin(spread * Math.PI) * 0.8;
    const arc = new Path2D();
    arc.ellipse(244, 376, 196 + spread * 30, 62 + spread * 20, 0, 0.25 + index * 0.7, 0.8 + index * 0.7);
    line(ctx, arc, colour, 3.5);
  }
  ctx.globalAlpha = 1;
}

function flower(ctx: Ctx, along: number, into: number, up: number, colour: string): void {
  const [x, y] = spot(along, into, up);
  line(ctx, shape(`M${x} ${y}v-9`), '#2f7a3a', 2.5);
  for (let petal = 0; petal < 5; petal += 1) {
    dot(ctx, x + Math.cos(petal * 1.257) * 4.4, y - 12 + Math.sin(petal * 1.257) * 4.4, 3.4, colour);
  }
  dot(ctx, x, y - 12, 2.8, '#ffd94d');
}

const rock = shape(
  'M82 388L318 452L396 400C392 424 376 436 352 446C340 464 322 472 300 470C262 476 236 462 206 456C170 452 150 438 132 428C104 420 90 408 82 388Z',
);

const blocks: Readonly<Record<string, Block>> = {
  hedge: {
    colour: '#3f9440',
    ground: ['#f3e9d6', '#b9da7a'],
    front(ctx, next) {
      for (let leaf = 0; leaf < 13; leaf += 1) {
        ctx.fillStyle = next() > 0.5 ? 'rgba(190,232,120,.55)' : 'rgba(20,80,40,.4)';
        ctx.beginPath();
        ctx.ellipse(next(), next(), 0.11, 0.07, next() * 3, 0, 7);
        ctx.fill();
      }
    },
    below: (ctx) => puffy(ctx, rock, '#9a6a45', 14),
    props(ctx) {
      for (const [index, along] of [0.5, 1.6, 3.2, 5, 7.2, 8.5].entries()) {
        flower(ctx, along, 0.35, 0, ['#ff6f91', '#ffffff', '#ffb03d'][index % 3] ?? '#ffffff');
      }
      const [x, y] = spot(8.5, 1.2, 0);
      line(ctx, shape(`M${x - 8} ${y + 4}L${x - 2} ${y - 118}M${x + 12} ${y + 8}L${x + 8} ${y - 114}`), '#b5713c', 5);
      for (let step = 0; step < 7; step += 1)
        line(ctx, shape(`M${x - 7 + step * 0.8} ${y - 8 - step * 16}l18 3`), '#d18f52', 4);
    },
    live({ ctx }, now) {
      const x = 178 + swing(now, 20) * 120;
      const y = 382 + swing(now, 20) * 34 - Math.abs(swing(now, 4)) * 34;
      const wing = shape('M0 0C3 -15 18 -20 19 -8C20 0 8 2 0 0C8 3 14 10 8 13C3 14 0 6 0 0Z');
      const open = 0.35 + 0.65 * Math.abs(swing(now, 0.5));
      for (const side of [-1, 1]) at(ctx, x, y, () => fill(ctx, wing, '#ff9a3d'), 0.2, side * open, 1);
      at(ctx, x, y, () => line(ctx, shape('M0 -6V8'), '#4a2a3a', 3), 0.2);
    },
  },
  sand: {
    colour: '#f6cd7c',
    ground: ['#96602f', '#f8e0a8'],
    front(ctx, next) {
      for (let grain = 0; grain < 12; grain += 1) {
        ctx.fillStyle = next() > 0.5 ? 'rgba(255,246,214,.7)' : 'rgba(150,90,30,.35)';
        ctx.fillRect(next() * 0.94, next() * 0.94, 0.06, 0.06);
      }
    },
    below: (ctx) => sea(ctx, '#35acc9'),
    props(ctx) {
      const [x, y] = spot(8.2, 0.6, 0);
      puffy(
        ctx,
        shape(`M${x - 17} ${y - 36}H${x + 17}L${x + 12} ${y}C${x + 6} ${y + 5} ${x - 6} ${y + 5} ${x - 12} ${y}Z`),
        '#e5483f',
        7,
      );
      line(
        ctx,
        shape(`M${x - 16} ${y - 36}C${x - 14} ${y - 62} ${x + 14} ${y - 62} ${x + 16} ${y - 36}`),
        '#fff4dc',
        3.5,
      );
      const [a, b] = spot(0.4, 0.5, 0);
      puffy(ctx, shape(`M${a} ${b - 13}l4 8l9 1l-7 6l2 9l-8 -5l-8 5l2 -9l-7 -6l9 -1z`), '#f2803c', 3);
      const [c, d] = spot(8.4, 3.6, TERRACE);
      line(ctx, shape(`M${c} ${d}v-74`), '#8a5a3a', 4);
      paper(ctx, shape(`M${c} ${d - 74}l38 11l-38 13z`), '#2f8fc4', 3);
    },
    live: ({ ctx }, now) => ripples(ctx, now, '#ffffff'),
  },
  ice: {
    colour: '#4fb0ea',
    ground: ['#e6f5fc', '#ffffff'],
    front(ctx, next) {
      ctx.fillStyle = 'rgba(255,255,255,.5)';
      ctx.beginPath();
      const from = 0.1 + next() * 0.4;
      ctx.moveTo(from, 0.12);
      ctx.lineTo(from + 0.2, 0.12);
      ctx.lineTo(from, 0.8);
      ctx.lineTo(from - 0.1, 0.8);
      ctx.fill();
    },
    below: (ctx) => sea(ctx, '#2f7fbd'),
    props(ctx) {
      const [x, y] = spot(8.1, 0.2, 0);
      puffy(
        ctx,
        shape(
          `M${x - 40} ${y + 2}C${x - 50} ${y - 10} ${x - 40} ${y - 16} ${x - 32} ${y - 8}C${x - 14} ${y - 24} ${x - 6} ${y - 52} ${x + 12} ${y - 52}C${x + 30} ${y - 52} ${x + 30} ${y - 30} ${x + 22} ${y - 18}C${x + 24} ${y} ${x - 10} ${y + 10} ${x - 40} ${y + 2}Z`,
        ),
        '#7d8ca3',
        9,
      );
      dot(ctx, x + 12, y - 38, 2.8, '#22304a');
      dot(ctx, x + 25, y - 35, 4, '#22304a');
      line(ctx, shape(`M${x + 20} ${y - 30}l-10 4M${x + 20} ${y - 28}l-8 8`), '#e6f5fc', 1.6);
    },
    live: ({ ctx }, now) => ripples(ctx, now, '#cfeaf7'),
  },
  bricks: {
    colour: '#e8392f',
    ground: ['#2f9a58', '#2f86d4'],
    top(ctx, x, y) {
      fill(ctx, disc(x, y, 8.4, 5), '#b8221f');
      fill(ctx, disc(x, y - 4, 8.4, 5), '#ff7d70');
    },
    below(ctx) {
      lifted(ctx, disc(250, 404, 190, 46), 'rgba(60,40,80,.16)', 10);
    },
    props(ctx) {
      for (let along = 0.5; along < LENGTH; along += 1) {
        const [x, y] = spot(along, 0.45, 0);
        fill(ctx, disc(x, y, 8, 4.6), '#1d62a4');
        fill(ctx, disc(x, y - 3.4, 8, 4.6), '#5fb0f2');
      }
    },
    live({ ctx }, now) {
      // The one that nobody has put away yet.
      const hop = Math.max(0, swing(now, 4)) * Math.abs(swing(now, 1)) * 0.5;
      slab(ctx, { along: 6.9, into: -1.7, up: hop - 0.6, long: 2, deep: 1, tall: 0.8 }, '#ffc928');
      for (const along of [7.4, 8.4]) {
        const [x, y] = spot(along, -1.2, hop + 0.2);
        fill(ctx, disc(x, y, 8, 4.6), '#d99a10');
        fill(ctx, disc(x, y - 3.4, 8, 4.6), '#ffe27d');
      }
    },
  },
  cheese: {
    colour: '#ffc832',
    ground: ['#d8433b', '#f7ecd4'],
    front(ctx, next) {
      for (let hole = 0; hole < 2; hole += 1) {
        const x = 0.2 + next() * 0.6;
        const y = 0.25 + next() * 0.55;
        const size = 0.08 + next() * 0.13;
        ctx.fillStyle = '#d98f14';
        ctx.beginPath();
        ctx.ellipse(x, y, size, size, 0, 0, 7);
        ctx.fill();
        ctx.fillStyle = '#f0ab22';
        ctx.beginPath();
        ctx.ellipse(x + 0.01, y + size * 0.3, size * 0.8, size * 0.65, 0, 0, 7);
        ctx.fill();
      }
    },
    below(ctx) {
      puffy(ctx, disc(246, 392, 226, 80), '#b8743f', 12);
      line(ctx, disc(246, 386, 200, 66), '#9c5c2e', 3);
    },
    live(stage, now) {
      const [x, y] = spot(8 + swing(now, 12) * 0.5, -0.9, 0);
      const { ctx } = stage;
      const tail = swing(now, 2) * 6;
      line(
        ctx,
        shape(`M${x - 26} ${y}C${x - 50} ${y + 4} ${x - 54} ${y - 14 + tail} ${x - 70} ${y - 6 + tail}`),
        '#e79aa6',
        4,
      );
      at(ctx, x, y - Math.abs(swing(now, 1)) * 2, () =>
        stage.part('mouse', '', 50, (still) => {
          puffy(still, shape('M-28 6C-32 -28 4 -34 18 -20L38 -2C30 8 0 8 -28 6Z'), '#a5a9bd', 8);
          puffy(still, disc(4, -28, 11), '#a5a9bd', 4);
          dot(still, 4, -27, 6, '#f0b3bd');
          dot(still, 20, -11, 2.8, '#2b1a20');
          dot(still, 38, -3, 3.6, '#e2748a');
        }),
      );
    },
  },
  lava: {
    colour: '#ff5f24',
    ground: ['#4a3a48', '#65505a'],
    front(ctx, next) {
      ctx.strokeStyle = '#ffb52e';
      ctx.lineWidth = 0.1;
      ctx.lineJoin = 'round';
      ctx.beginPath();
      ctx.moveTo(next() * 0.5, 0.04);
      ctx.lineTo(0.3 + next() * 0.4, 0.4);
      ctx.lineTo(0.2 + next() * 0.5, 0.66);
      ctx.lineTo(0.3 + next() * 0.6, 0.97);
      ctx.stroke();
      ctx.strokeStyle = '#fff3b0';
      ctx.lineWidth = 0.035;
      ctx.stroke();
    },
    top(ctx, x, y) {
      fill(ctx, disc(x, y, 12, 6.5), outward(ctx, x, y, 13, '#fff0a0', '#ffab2e', '#f2512b'));
    },
    below(ctx) {
      fill(ctx, disc(246, 392, 230, 78), outward(ctx, 246, 392, 230, '#ffe07a', '#ff9a2e', '#f2512b'));
      puffy(ctx, rock, '#3f3140', 12);
    },
    props(ctx) {
      const [x, y] = spot(8.1, 0.5, 0);
      line(ctx, shape(`M${x} ${y}C${x + 4} ${y - 30} ${x - 2} ${y - 42} ${x + 5} ${y - 60}`), '#8a5a3a', 6);
      for (let leaf = 0; leaf < 5; leaf += 1) {
        at(
          ctx,
          x + 5,
          y - 60,
          () => puffy(ctx, shape('M0 0C9 -14 28 -14 38 5C26 1 12 4 0 0Z'), '#4fae5a', 4, 0.2),
          -2.9 + leaf * 0.72,
        );
      }
    },
    live({ ctx }, now) {
      const next = chance(6);
      for (let spark = 0; spark < 16; spark += 1) {
        const up = cycle(now, 4, next());
        const x = 90 + next() * 300 + swing(now, 2, next()) * 8;
        dot(ctx, x, 330 - up * 300, 2.6 * (1 - up) + 0.8, clear('#ff9a2e', 1 - up));
      }
    },
  },
  cloud: {
    colour: '#ffa9c0',
    ground: ['#28468f', '#86b4ef'],
    soft: true,
    below: (ctx) => puffy(ctx, disc(76, 118, 54), '#ffcf4a', 16),
    live(stage, now) {
      const puffs = [
        [44, 392, 30],
        [84, 414, 36],
        [134, 426, 42],
        [192, 434, 40],
        [250, 436, 42],
        [306, 428, 42],
        [360, 414, 42],
        [404, 390, 36],
        [434, 366, 26],
      ] as const;
      at(stage.ctx, swing(now, 8) * 7, swing(now, 4) * 3, () =>
        stage.still('clouds', '', (ctx) =>
          puffy(ctx, together(...puffs.map(([x, y, size]) => disc(x, y, size, size * 0.72))), '#ffffff', 16, 0.25),
        ),
      );
    },
  },
};

export default createClock({
  id: 'voxelIsland',
  name: 'Block island',
  kind: 'digital',
  fps: 12,
  defaultParams: { block: 'hedge' },
  paint(stage, now, values) {
    const block = variantOf(blocks, values.block);
    // New digits are laid row by row during the first second of their minute.
    const built = now.digits.map((digit, index) => (digit === now.before[index] ? 5 : Math.floor(now.turn * 5)));
    stage.still('ground', '', (ctx) => block.below(ctx));
    stage.still('blocks', `${now.digits.join('')}/${built.join('')}`, (ctx) => {
      const [terrace, shore] = block.ground;
      slab(ctx, { along: 0, into: 0, up: -0.8, long: LENGTH, deep: DEPTH, tall: 0.8 }, shore);
      slab(ctx, { along: 0.3, into: 2.7, up: 0, long: LENGTH - 0.6, deep: DEPTH - 2.9, tall: TERRACE }, terrace);
      drawJoints(ctx, darker(terrace, 0.3));
      drawRow(ctx, block, now.digits.slice(0, 2), 3.5, TERRACE, built.slice(0, 2));
      drawRow(ctx, block, now.digits.slice(2), 1.1, 0, built.slice(2));
      block.props?.(ctx);
    });
    block.live(stage, now);
  },
});
