import { beatOf, between, REST, swell } from '../kit/act';
import { clear, mix, under } from '../kit/colour';
import { fill, line, outward, puffy, rod } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import type { Moment } from '../kit/time';
import { flame } from './flame';
import { firelit, type Life } from './life';

const FULL = 196;
const HOUR = 120;

/** A candle lasts an hour; then there is a new one. */
function waxTop(now: Moment): number {
  const beat = beatOf(now);
  if (now.minute === 0 && beat < 1) return FULL + HOUR * (1 - between(beat, 0, 0.9));
  return FULL + ((now.time % 3600) / 3600) * HOUR;
}

/** While the old candle goes out and the new one is lit. */
const isRelit = ({ minute, notice, settle }: Moment): boolean =>
  (minute === 59 && notice > 0) || (minute === 0 && settle < 1);

/** All of the candle that stands above the plate, however far it has burnt down. */
const above = shape('M0 0H480V414H322C322 438 158 438 158 414H0Z');

/** A quarter of an hour burns from ring to ring. */
const RINGS = [1, 2, 3].map((quarter) => FULL + 18 + (HOUR / 4) * quarter);

export const candle: Life = {
  back(ctx, light) {
    puffy(ctx, disc(240, 430, 178, 38), '#3f6f8f', 14, 0.35);
    puffy(ctx, disc(240, 420, 140, 24), '#5a93b8', 8, 0);
    rod(ctx, disc(424, 414, 30, 26), '#3f6f8f', 15);
    firelit(ctx, light, 240, 340, 260);
  },
  live(stage, now, beat, light) {
    const { ctx } = stage;
    const top = waxTop(now);
    ctx.save();
    ctx.clip(above);
    at(ctx, 240, top + 118, () =>
      stage.part('wax', light.key, 150, (still) => {
        still.translate(-240, -314);
        puffy(still, shape('M158 196C170 182 310 182 322 196V470H158Z'), '#fff0d2', 22, 0.3);
        firelit(still, light, 150, 20, 440);
      }),
    );
    for (const ring of RINGS) {
      if (ring < top + 24) continue;
      line(ctx, new Path2D(`M161 ${ring}C176 ${ring + 13} 304 ${ring + 13} 319 ${ring}`), clear('#c9653f', 0.75), 5);
    }
    at(ctx, 240, top + 60, () =>
      stage.part('rim', light.key, 110, (still) => {
        still.translate(-240, -274);
        fill(still, disc(240, 214, 80, 17), outward(still, 240, 214, 80, '#ffcf70', '#ffe9b8', '#fff6e2'));
        for (const run of [
          'M158 216C158 250 162 286 174 286C188 286 184 244 194 240C206 238 202 268 214 268C224 266 220 236 232 232H158Z',
          'M322 216C324 252 316 300 304 300C290 300 296 258 284 252C276 246 276 236 276 232H322Z',
        ])
          puffy(still, shape(run), under(mix('#ffffff', '#ffdcae', light.dark), '#fff8e6'), 7, 0.2);
        line(still, shape('M240 214C238 200 244 190 242 178'), '#4a3028', 6);
      }),
    );
    // At the full minute one drop has gathered, runs over the rim and down.
    if (beat < REST && !isRelit(now)) {
      const down = between(beat, 0, 2.6);
      const y = top + 30 + (396 - top) * down ** 1.6;
      const round = 9 * between(beat, -1, 0);
      line(ctx, new Path2D(`M252 ${top + 14}V${y}`), clear('#fffaf0', 0.8 * (1 - between(beat, 2, REST))), round);
      if (round > 1) puffy(ctx, disc(252, y, round, round * 1.35), '#fffaf0', 4, 0.3);
    }
    ctx.restore();
    drawFire(ctx, now, top, beat, light.dark);
  },
};

function drawFire(ctx: CanvasRenderingContext2D, now: Moment, top: number, beat: number, dark: number): void {
  // A draught comes through the room, the flame ducks and then stands taller than before. A new candle must be lit.
  const duck = swell(beat, -1.6, 0);
  const power = isRelit(now)
    ? Math.max(0.02, beat < 0 ? 1 - between(beat, -1.2, -0.2) : between(beat, 0.9, 1.5))
    : 1 - duck * 0.5 + swell(beat, 0, 1.6) * 0.2;
  const draught = duck * 0.5 * Math.sin(beat * 5);
  at(ctx, 0, top - 214, () => {
    const bright = (0.26 + dark * 0.4) * Math.min(1, power);
    const reach = 128 + dark * 46;
    const glow = outward(
      ctx,
      240,
      150,
      reach,
      clear('#ffc45a', bright),
      clear('#ffaa46', bright * 0.36),
      clear('#ffa03c', 0),
    );
    fill(ctx, disc(240, 150, reach), glow);
    for (const [y, wide, tall, colour] of [
      [196, 42, 156, '#ff9a2e'],
      [194, 29, 112, '#ffd04a'],
      [192, 16, 66, '#fffbe0'],
    ] as const)
      flame(ctx, now, 241, y, wide * Math.min(1, power * 1.3), tall * power, 0, colour, draught);
    if (power > 0.3) fill(ctx, disc(241, 188, 9, 7), 'rgba(90,140,255,.55)');
  });
}
