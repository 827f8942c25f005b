import { between, swell } from '../kit/act';
import { chance } from '../kit/chance';
import { clear } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, outward, puffy } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { spot, TERRACE } from './ground';
import { actor, type Island, type Show, scatter } from './island';
import { roast } from './salamander';

/** Mouth of the volcano. */
const CRATER = [408, 246] as const;

const STREAMS = 'M-8 4C-16 40 0 56 -10 92C-16 112 -30 124 -32 146M10 4C8 32 22 44 20 74';

function volcano(show: Show): void {
  const { stage, now, beat, light } = show;
  const { ctx } = stage;
  const power = beat < 3 ? between(beat, -2, 0) - between(beat, 1, 3) : 0;
  const shake = Math.sin(now.time * 60) * power * 1.8;
  for (let puff = 0; puff < 4; puff += 1) {
    const up = cycle(now, 4, puff / 4);
    const size = 9 + up * 17 + power * 6;
    const x = CRATER[0] + Math.sin(up * 4 + puff) * 7;
    fill(
      ctx,
      disc(x, CRATER[1] - 8 - up * 110, size),
      clear(light.dark > 0.5 ? '#8d7f9c' : '#b9aebb', 0.62 * (1 - up)),
    );
  }
  at(ctx, CRATER[0] + shake, CRATER[1], () => {
    const fire = 0.35 + light.dark * 0.3 + power * 0.35;
    ctx.globalAlpha = fire;
    at(ctx, 0, 0, () => stage.part('fire', '', 42, (pen) => glow(pen, 0, 0, 42, '#ff8a2e', 1)), 0, 1 + power / 2);
    ctx.globalAlpha = 1;
    // Painted around its own middle.
    at(ctx, 0, 80, () => {
      actor(show, 'volcano', 96, (pen) =>
        at(pen, 0, -80, () =>
          puffy(
            pen,
            shape('M-23 0C-28 52 -42 108 -64 150C-36 166 36 166 64 150C42 108 28 52 23 0C10 7 -10 7 -23 0Z'),
            '#5b4654',
            12,
          ),
        ),
      );
      stage.part('lava', String(power > 0), 96, (pen) =>
        at(pen, 0, -80, () => {
          fill(pen, disc(0, 0, 23, 8), outward(pen, 0, 0, 23, '#fff3b0', '#ffab2e', '#f2512b'));
          line(pen, shape(STREAMS), '#ff6a1e', power > 0 ? 11 : 8);
          line(pen, shape(STREAMS), '#ffd45e', 3);
        }),
      );
    });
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

export const lava: Island = {
  brick: {
    colour: '#ff5a1f',
    front(ctx, next) {
      ctx.strokeStyle = 'rgba(255,206,84,.75)';
      ctx.lineWidth = 0.07;
      ctx.lineJoin = 'round';
      ctx.beginPath();
      ctx.moveTo(next() * 0.5, 0.04);
      ctx.lineTo(0.3 + next() * 0.4, 0.4);
      ctx.lineTo(0.2 + next() * 0.5, 0.66);
      ctx.stroke();
    },
    top: (ctx, x, y) => fill(ctx, disc(x, y, 11, 5), outward(ctx, x, y, 12, '#fff0a0', '#ffab2e', '#ff7a3a')),
  },
  ground: ['#372a3c', '#5b4757'],
  lamp: '#d8402a',
  // It shines by itself: no hour makes it darker.
  behind: ({ stage }) =>
    stage.still('lake', '', (pen) => {
      fill(pen, disc(242, 392, 230, 78), outward(pen, 242, 392, 230, '#ffc24a', '#d9442c', '#8f2138'));
      line(pen, disc(242, 392, 204, 62), 'rgba(255,200,110,.55)', 4);
    }),
  props(ctx) {
    const [x, y] = spot(8.5, 4.6, TERRACE);
    line(ctx, shape(`M${x} ${y}C${x + 4} ${y - 24} ${x + 2} ${y - 34} ${x + 10} ${y - 50}`), '#8a5a3a', 6);
    for (let leaf = 0; leaf < 5; leaf += 1)
      at(
        ctx,
        x + 10,
        y - 50,
        () => puffy(ctx, shape('M0 0C9 -14 24 -14 32 5C22 1 12 4 0 0Z'), '#4fae5a', 4, 0.2),
        -2.7 + leaf * 0.72,
      );
  },
  step(beat, way) {
    if (way.kind === 'goes') {
      const melted = between(beat, 0, 0.45);
      return melted === 1 ? null : { size: 1 - melted, y: melted * 14 };
    }
    if (way.kind !== 'comes') return null;
    const from = way.height * 0.08 + way.column * 0.03;
    const share = between(beat, from, from + 0.6);
    const left = 1 - share;
    return share === 0
      ? null
      : {
          x: (CRATER[0] - way.x) * left,
          y: (CRATER[1] - way.y) * left - Math.sin(share * Math.PI) * 110,
          size: 0.75 + share * 0.25,
          turn: left * 5,
        };
  },
  dust(ctx, beat, way) {
    if (way.kind !== 'comes') return;
    const landed = way.height * 0.08 + way.column * 0.03 + 0.55;
    const heat = swell(beat, landed - 0.1, landed + 1.3);
    if (heat > 0) glow(ctx, way.x, way.y, 30, '#fff0a0', heat * 0.8);
    scatter(way, beat, [landed, landed + 0.7], 5, (age, next) =>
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
    for (let spark = 0; spark < 12; spark += 1) {
      const up = cycle(show.now, 4, next());
      const x = (spark % 2 ? 22 : 340) + next() * 40 + swing(show.now, 2, next()) * 8;
      fill(ctx, disc(x, 400 - up * 220, 2.8 * (1 - up) + 0.8), clear('#ff9a2e', 1 - up));
    }
  },
};
