import { beatOf, changeOf, REST } from './kit/act';
import { createClock, variantOf } from './kit/clock';
import { clear, darker, lighter, mix } from './kit/colour';
import { lightHour } from './kit/daylight';
import { fill, line, neon, puffy, unit } from './kit/materials';
import { numeralLine } from './kit/numerals';
import { APART, occasionOf } from './kit/occasion';
import { at, disc, moved, shape } from './kit/shapes';
import type { Stage } from './kit/stage';
import { moonLight, sunlightAt, sunlit } from './kit/sunlight';
import { cycle, type Moment } from './kit/time';
import { cactus } from './neonSign/cactus';
import { cat } from './neonSign/cat';
import { cherries } from './neonSign/cherries';
import { cocktail } from './neonSign/cocktail';
import { moon } from './neonSign/moon';
import { noodles } from './neonSign/noodles';
import type { Bulbs, Ctx, Sign, Tube } from './neonSign/sign';
import { whale } from './neonSign/whale';

const signs: Readonly<Record<string, Sign>> = { noodles, cat, moon, cactus, cocktail, whale, cherries };

function powerOf({ beat }: Tube, now: Moment): number {
  if (!beat) return 1;
  const [turn, turns] = beat;
  return Math.floor(cycle(now, turns === 3 ? 2 : 1) * turns) === turn ? 1 : 0.08;
}

/** Where the four numerals of a sign stand. */
const PLACES = [-1.62, -0.62, 0.62, 1.62] as const;

function drawDigit(ctx: Ctx, { digits }: Sign, digit: number, power = 1): void {
  const { size, colour } = digits;
  neon(ctx, moved(numeralLine(digit), -30, -50), colour, 10.5 * Math.max(1, 0.62 / size), power);
}

/** Runs `paint` around the middle of a numeral, in its own measure. */
function atDigit(ctx: Ctx, { digits }: Sign, index: number, paint: () => void): void {
  const { x, y, size } = digits;
  at(ctx, x + (PLACES[index] ?? 0) * 76 * size, y + 50 * size, paint, 0, size);
}

function drawDigits(ctx: Ctx, sign: Sign, now: Moment): void {
  for (const [index, digit] of now.digits.entries()) {
    if (!changeOf(now, index)) atDigit(ctx, sign, index, () => drawDigit(ctx, sign, digit));
  }
  const { x, y, size, colour } = sign.digits;
  const power = now.second % 2 ? 0.4 : 1;
  for (const dot of [0.33, 0.68]) neon(ctx, disc(x, y + 100 * size * dot, 1.6), colour, 6 * size + 2, power);
}

/** How far a numeral and its glow go from their middle. */
const GLOW = 112;

function playChange(stage: Stage, sign: Sign, now: Moment): void {
  const { ctx } = stage;
  const { size } = sign.digits;
  for (const index of now.digits.keys()) {
    const change = changeOf(now, index);
    if (!change) continue;
    // The glow costs the most: a lit picture fades in over the dark tube.
    const draw = (name: 'old' | 'fresh', power = 1) => {
      if (power <= 0) return;
      if (power < 1) drawDigit(ctx, sign, change[name], 0);
      ctx.save();
      ctx.globalAlpha *= power;
      ctx.scale(1 / size, 1 / size);
      stage.part(`${name}${index}`, String(change[name]), GLOW * size, (still) => {
        still.scale(size, size);
        drawDigit(still, sign, change[name]);
      });
      ctx.restore();
    };
    atDigit(ctx, sign, index, () =>
      sign.change(ctx, beatOf(now), { old: (power) => draw('old', power), fresh: (power) => draw('fresh', power) }),
    );
  }
}

function drawBulbs(ctx: Ctx, { path, count, colour }: Bulbs, lit: number, isDim: boolean): void {
  const rail = document.createElementNS('http://www.w3.org/2000/svg', 'path');
  rail.setAttribute('d', path);
  const long = rail.getTotalLength();
  for (let index = 0; index < count; index += 1) {
    const { x, y } = rail.getPointAtLength(((index + 0.5) / count) * long);
    const on = !isDim && index % 3 !== lit;
    if (on) fill(ctx, disc(x, y, 12), clear(colour, 0.28));
    fill(ctx, disc(x, y, 6.4), on ? lighter(colour, 0.4) : darker(colour, 0.45));
  }
}

export default createClock({
  id: 'neonSign',
  name: 'Neon sign',
  kind: 'digital',
  fps: 12,
  defaultParams: { sign: 'noodles' },
  paint(stage, now, values) {
    const sign = variantOf(signs, values.sign);
    const beat = beatOf(now);
    const isActing = beat < REST;
    const { whim } = sign;
    const occasion = occasionOf(now, whim.seed, whim.seconds, APART);
    const second = occasion?.since ?? 0;
    const isAway = (tube: Tube) => (isActing && tube.act) || (occasion && tube.whim);
    const pattern = sign.tubes.map((tube) => powerOf(tube, now));
    const hour = lightHour(now.time);
    stage.still('board', String(hour), (ctx) => {
      const light = sunlightAt(hour, moonLight);
      // By day the sun shows the paint of the board, at night the tubes colour it.
      const paint = mix(sign.boardColour, sign.rim, 0.24 * (1 - light.dark));
      sign.behind?.(ctx);
      puffy(ctx, sign.board, paint, 14, 0.4);
      line(ctx, sign.board, lighter(sign.rim, 0.2 * (1 - light.dark)), 5);
      sunlit(ctx, light);
      ctx.save();
      ctx.clip(sign.board);
      ctx.globalAlpha = 0.1 + light.dark * 0.16;
      for (const tube of sign.tubes) {
        // One that goes out or away takes its light along.
        if (tube.beat || tube.whim) continue;
        ctx.shadowColor = tube.colour;
        ctx.shadowBlur = 60 * unit(ctx);
        line(ctx, shape(tube.path), tube.colour, 16);
      }
      ctx.restore();
    });
    const drawTube = (ctx: Ctx, tube: Tube, power = 1) =>
      neon(ctx, shape(tube.path), tube.colour, tube.width ?? 7, power);
    const drawTubes = (name: string, key: string, takes: (tube: Tube) => boolean) => {
      if (!sign.tubes.some(takes)) return;
      stage.still(name, `${key}/${isActing}/${occasion !== null}`, (ctx) => {
        for (const [index, tube] of sign.tubes.entries())
          if (takes(tube) && !isAway(tube)) drawTube(ctx, tube, pattern[index]);
      });
    };
    // Some take turns: the others are drawn once.
    drawTubes('tubes', '', ({ beat }) => !beat);
    drawTubes('restless', pattern.join(), ({ beat }) => beat !== undefined);
    // Each look of the colon keeps its picture: to draw neon anew every second costs too much.
    stage.still(`digits${now.second % 2}`, `${now.digits.join('')}/${isActing}`, (ctx) => drawDigits(ctx, sign, now));
    if (isActing) {
      const { ctx } = stage;
      for (const [index, tube] of sign.tubes.entries()) {
        if (!tube.act) continue;
        ctx.save();
        tube.act(ctx, beat);
        stage.still(`tube${index}`, '', (still) => drawTube(still, tube));
        ctx.restore();
      }
      ctx.save();
      ctx.clip(sign.board);
      playChange(stage, sign, now);
      ctx.restore();
    }
    const { bulbs } = sign;
    const lit = Math.floor(cycle(now, 1) * 3);
    const isDim = occasion !== null && whim.isDim?.(second) === true;
    if (bulbs) stage.still(`bulbs${lit}`, String(isDim), (ctx) => drawBulbs(ctx, bulbs, lit, isDim));
    if (occasion) whim.play(stage, second, occasion.luck, now);
    else sign.live?.(stage, now);
  },
});
