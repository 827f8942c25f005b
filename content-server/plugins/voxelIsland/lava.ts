import { between, swell } from '../kit/act';
import { chance } from '../kit/chance';
import { clear, lighter } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, outward } from '../kit/materials';
import { at, disc, polygon, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { type Ctx, type IslandLight, LENGTH, slab, spot, TERRACE } from './ground';
import { type Island, type Show, scatter } from './island';
import { roast } from './salamander';

/** Where the mountain is open, above all numerals. */
const CRATER = [398, 93] as const;

/** It runs down on the far side, away from what has to be read. */
const STREAM = 'M-4 2C0 40 20 62 18 112C16 158 42 190 38 244C36 276 54 292 50 314';

const ROCK = '#3b2b3f';

/** The mountain's ridge from its left foot to the crater, and on to its right foot. */
const RIDGE = [
  [6, 392],
  [40, 318],
  [66, 226],
  [82, 120],
  [98, 36],
  [128, 12],
  [178, 24],
  [226, 24],
  [268, 40],
  [322, 46],
  [350, 64],
  [378, 92],
  [418, 92],
  [432, 132],
  [440, 214],
  [456, 306],
  [476, 392],
] as const;

/** What the light finds on its flanks, away from the numerals. */
const FACETS = [
  [0.2, [98, 36], [128, 12], [116, 120]],
  [0.1, [82, 120], [98, 36], [116, 120], [70, 262]],
  [0.2, [66, 226], [82, 120], [70, 262], [40, 318]],
  [0.1, [40, 318], [70, 262], [64, 396], [6, 392]],
  [0.14, [128, 12], [178, 24], [160, 40]],
  [0.1, [226, 24], [268, 40], [240, 50]],
  [0.16, [322, 46], [350, 64], [378, 92], [352, 108]],
  [0.1, [418, 92], [432, 132], [440, 214], [416, 190]],
  [0.18, [440, 214], [456, 306], [428, 300], [416, 190]],
  [0.1, [456, 306], [476, 392], [436, 396], [428, 300]],
] as const;

/** The mountain stands behind all numerals: calm and dark, whatever lies on the desktop. */
function drawMountain(ctx: Ctx): void {
  fill(ctx, polygon(...RIDGE, [430, 420], [240, 434], [60, 420]), ROCK);
  for (const [share, ...corners] of FACETS) fill(ctx, polygon(...corners), lighter(ROCK, share));
}

/** The shore for the minutes and the terrace for the hours, with tops as dark as all around. */
function drawSteps(ctx: Ctx, light: IslandLight): void {
  for (const { along, into, up, long, deep, tall } of [
    { along: 0, into: 0, up: -0.8, long: LENGTH, deep: 5.4, tall: 0.8 },
    { along: 0.3, into: 2.7, up: 0, long: LENGTH - 0.6, deep: 2.5, tall: TERRACE },
  ]) {
    // A low sun would gild them as bright as the numerals.
    slab(ctx, { along, into, up, long, deep, tall }, ROCK, { ...light, morning: 0, evening: 0 });
    const top = up + tall;
    const corners = [
      spot(along, into, top),
      spot(along + long, into, top),
      spot(along + long, into + deep, top),
      spot(along, into + deep, top),
    ];
    fill(ctx, polygon(...corners), clear(ROCK, 0.55));
  }
}

function volcano({ stage, now, beat, light }: Show): void {
  const { ctx } = stage;
  const power = beat < 3 ? between(beat, -2, 0) - between(beat, 1, 3) : 0;
  for (let puff = 0; puff < 3; puff += 1) {
    const up = cycle(now, 4, puff / 3);
    const [x, y] = [CRATER[0] + up * 26 + Math.sin(up * 4 + puff) * 4, CRATER[1] - 12 - up * 50];
    fill(ctx, disc(x, y, 7 + up * 13), clear(light.dark > 0.5 ? '#8d7f9c' : '#b9aebb', 0.62 * (1 - up)));
  }
  at(ctx, ...CRATER, () => {
    ctx.globalAlpha = 0.35 + light.dark * 0.3 + power * 0.35;
    at(ctx, 0, 0, () => stage.part('fire', '', 42, (pen) => glow(pen, 0, 0, 42, '#ff8a2e', 1)), 0, 1 + power / 2);
    ctx.globalAlpha = 1;
    // Painted around its own middle.
    at(ctx, 24, 156, () =>
      stage.part('lava', String(power > 0), 170, (pen) =>
        at(pen, -24, -156, () => {
          fill(pen, disc(50, 314, 20, 6), '#ff6a1e');
          fill(pen, disc(50, 314, 11, 3), '#ffd45e');
          fill(pen, disc(0, 0, 19, 7), outward(pen, 0, 0, 19, '#fff3b0', '#ffab2e', '#f2512b'));
          line(pen, shape(STREAM), '#ff6a1e', power > 0 ? 13 : 10);
          line(pen, shape(STREAM), '#ffd45e', 3);
        }),
      ),
    );
    const next = chance(4);
    for (let drop = 0; drop < 14 * power; drop += 1) {
      const age = cycle(now, 0.8, next());
      const x = (next() - 0.5) * 90 * age;
      fill(
        ctx,
        disc(x, -age * (130 + next() * 60) + age * age * 170, 5 * (1 - age * 0.6)),
        next() > 0.5 ? '#ffd45e' : '#ff7a24',
      );
    }
  });
}

/** When all new blocks are in place, whenever the crater threw them: half a numeral can look like another. */
const LANDING = 0.95;

export const lava: Island = {
  brick: {
    colour: '#ff6a1f',
    night: '#ff7426',
    // Each is hottest in its middle.
    front(ctx) {
      ctx.fillStyle = 'rgba(255,190,70,.2)';
      ctx.beginPath();
      ctx.roundRect(0.16, 0.18, 0.68, 0.64, 0.24);
      ctx.fill();
    },
  },
  ground(ctx, light) {
    drawMountain(ctx);
    drawSteps(ctx, light);
  },
  // It shines by itself: no hour makes it darker.
  behind: ({ stage }) =>
    stage.still('lake', '', (pen) => {
      fill(pen, disc(242, 392, 230, 78), outward(pen, 242, 392, 230, '#ffa63f', '#c93a2c', '#5f1a38'));
    }),
  // Where new blocks land among old ones, they make up numerals of their own.
  isRebuilt: true,
  step(beat, way) {
    if (way.kind === 'goes') {
      const melted = between(beat, 0, 0.45);
      return melted === 1 ? null : { size: 1 - melted, y: melted * 14 };
    }
    if (way.kind !== 'comes') return null;
    const from = way.height * 0.08 + way.column * 0.03;
    const share = between(beat, from, LANDING);
    const left = 1 - share;
    return share === 0
      ? null
      : {
          // Down beside the hours first, which can be read meanwhile.
          x: (CRATER[0] - way.x) * (1 - share ** 3),
          y: (CRATER[1] - way.y) * left - Math.sin(share * Math.PI) * 30,
          size: 0.75 + share * 0.25,
          turn: left * 5,
        };
  },
  dust(ctx, beat, way) {
    if (way.kind !== 'comes') return;
    const heat = swell(beat, LANDING - 0.1, LANDING + 1.3);
    if (heat > 0) glow(ctx, way.x, way.y, 30, '#fff0a0', heat * 0.8);
    scatter(way, beat, [LANDING, LANDING + 0.7], 5, (age, next) =>
      fill(
        ctx,
        disc(way.x + (next() - 0.5) * 90 * age, way.y - next() * 60 * age + age * age * 80, 3.4 * (1 - age)),
        '#ffb52e',
      ),
    );
  },
  live(show) {
    volcano(show);
    roast(show);
    const { ctx } = show.stage;
    const next = chance(6);
    for (let spark = 0; spark < 6; spark += 1) {
      const up = cycle(show.now, 4, next());
      const x = 18 + next() * 30 + swing(show.now, 2, next()) * 8;
      fill(ctx, disc(x, 400 - up * 160, 2.8 * (1 - up) + 0.8), clear('#ff9a2e', 1 - up));
    }
  },
};
