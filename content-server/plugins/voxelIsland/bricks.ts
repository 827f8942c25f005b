import { between } from '../kit/act';
import { darker, lighter, under } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { roomLight } from '../kit/heavens';
import { fill, lifted, puffy } from '../kit/materials';
import { box, disc, polygon } from '../kit/shapes';
import { swing } from '../kit/time';
import { type Ctx, LENGTH, slab, spot } from './ground';
import type { Island, Show, Step, Way } from './island';

/** The mouth of the toy box, where spare blocks live. */
const TOY_BOX = [420, 352] as const;

function stud(ctx: Ctx, x: number, y: number, colour: string): void {
  fill(ctx, disc(x, y, 8, 4.6), darker(colour, 0.25));
  fill(ctx, disc(x, y - 3.4, 8, 4.6), lighter(colour, 0.3));
}

function toyBox(ctx: Ctx): void {
  const [x, y] = TOY_BOX;
  fill(ctx, polygon([x - 44, y], [x + 4, y - 16], [x + 44, y - 2], [x - 4, y + 16]), '#5a3550');
  for (const [a, b, colour] of [
    [-18, -8, '#ffc928'],
    [6, -12, '#4cb86a'],
    [16, 0, '#3f93e0'],
    [-6, 2, '#ff7a5c'],
  ] as const)
    puffy(ctx, box(x + a - 11, y + b - 7, 22, 18, 3), colour, 4, 0.2);
  fill(ctx, polygon([x - 44, y], [x - 4, y + 16], [x - 4, y + 62], [x - 44, y + 44]), '#ffe2b8');
  fill(ctx, polygon([x - 4, y + 16], [x + 44, y - 2], [x + 44, y + 42], [x - 4, y + 62]), '#d9a877');
  fill(ctx, disc(x - 24, y + 30, 9, 11), '#f26d8f');
}

/** A hop from one place to another: 0 is the start, 1 the end. */
function hop(share: number, [x, y]: readonly [number, number], far: number): Step {
  const left = 1 - share;
  return { x: x * left, y: y * left - Math.sin(share * Math.PI) * far, turn: Math.sin(share * Math.PI) * 0.5 };
}

const startOf = ({ height, column }: Way): number => height * 0.06 + column * 0.04;

/** The one that nobody has put away yet. In the dark it lies where feet come by, and looks innocent. */
function stray({ stage, now, beat, light }: Show): void {
  const isUp = light.dark < 0.5;
  const hurry = beat < 3 ? 1 : 0;
  const jump = isUp ? Math.max(hurry, Math.max(0, swing(now, 4))) * Math.abs(swing(now, 1)) * 0.5 : 0;
  const { ctx } = stage;
  const [along, into] = isUp ? [5.6, -1.4] : [1.4, -1.9];
  const colour = under(roomLight(light), '#ffc928');
  slab(ctx, { along, into, up: jump - 0.6, long: 2, deep: 1, tall: 0.8 }, colour, light);
  for (const next of [0.5, 1.5]) stud(ctx, ...spot(along + next, into + 0.5, jump + 0.2), colour);
  // Eyes wait for the dark as well.
  if (isUp) return;
  const open = swing(now, 4) > -0.94 ? 1 : 0.15;
  for (const next of [0.65, 1.3]) {
    const [x, y] = spot(along + next, into, -0.15);
    fill(ctx, disc(x, y, 5, 5.4 * open), '#ffffff');
    fill(ctx, disc(x + swing(now, 4) * 1.6, y, 2.4, 2.8 * open), '#2a1a30');
  }
}

export const bricks: Island = {
  brick: {
    colour: '#e8392f',
    top(ctx, x, y) {
      fill(ctx, disc(x, y, 8, 4.4), '#b8221f');
      fill(ctx, disc(x, y - 4, 8, 4.4), '#ff7d70');
    },
  },
  ground: ['#f7f0e2', '#2f86d4'],
  lamp: '#ffe3a0',
  below(ctx) {
    lifted(ctx, disc(244, 404, 196, 46), 'rgba(60,40,80,.16)', 10);
    toyBox(ctx);
  },
  props(ctx) {
    for (let along = 0.5; along < LENGTH; along += 1) stud(ctx, ...spot(along, 0.45, 0), '#2f86d4');
  },
  lamps: (ctx, dark) => glow(ctx, TOY_BOX[0], TOY_BOX[1] - 4, 48, '#ffd27a', dark * 0.8),
  step(beat, way) {
    const from = startOf(way);
    const toBox = [TOY_BOX[0] - way.x, TOY_BOX[1] - way.y] as const;
    if (way.kind === 'goes') {
      if (beat < 0) return {};
      if (way.isMoved) return null;
      const share = between(beat, from, from + 0.6);
      return share === 1 ? null : { ...hop(1 - share, toBox, 70), size: 1 - share * 0.4 };
    }
    if (way.kind !== 'comes' || beat < 0) return null;
    if (way.back) return hop(between(beat, 0, 0.5 + from), way.back, 44);
    const share = between(beat, from, from + 0.65);
    return share === 0 ? null : { ...hop(share, toBox, 70), size: 0.6 + share * 0.4 };
  },
  live: stray,
};
