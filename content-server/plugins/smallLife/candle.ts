/*
 * Paints a candle that works as a clock: the height of its wax shows how much of the hour has
 * gone. waxTop turns the time into a y, and candle, rings, drop, mouse and flame are all placed
 * from that one number. For most of the hour the candle is a stored picture that is renewed when
 * its top or the light changes. Around the full hour it is drawn afresh in each frame, while the
 * flame goes out, new wax rises and the flame is lit again.
 */
import { beatOf, between, REST, swell } from '../kit/act';
import { clear, mix, under } from '../kit/colour';
import { dot, fill, line, outward, puffy, rod } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import { flame } from './flame';
import { type Ctx, firelit, type Life, type Light } from './life';
import { drawMouse, outAt, supperAt } from './mouse';

const FULL = 216;
const HOUR = 148;

/** An hour candle: the flame reaches a ring every quarter, and the last one when the hour is over. */
const RINGS = [1, 2, 3, 4].map((quarter) => (HOUR / 4) * quarter + 18);

/** Where it has burnt down to. After an hour there is a new one. */
function waxTop(now: Moment): number {
  // A larger y is lower: the top is at 216 when new, 290 at half past and 364 at the end. The
  // start of minute 0 brings it back up to 216 by beat 0.9. Rounding matters, because the result
  // is part of the picture's key; it changes only about every 24 seconds.
  const beat = beatOf(now);
  if (now.minute === 0 && beat < 1) return FULL + HOUR * (1 - between(beat, 0, 0.9));
  return Math.round(FULL + ((now.time % 3600) / 3600) * HOUR);
}

/** While the old candle goes out and the new one is lit. */
const isRelit = ({ minute, notice, settle }: Moment): boolean =>
  (minute === 59 && notice > 0) || (minute === 0 && settle < 1);

/** All of the candle that stands above the plate, however far it has burnt down. */
const above = shape('M0 0H480V414H322C322 438 158 438 158 414H0Z');

/**
 * top is where the wax ends now, foot is the height from which the rings are measured. The caller
 * may pass a picture's own context, so the parts must go to ctx and not to stage.ctx.
 */
function drawCandle(stage: Stage, ctx: Ctx, light: Light, top: number, foot: number): void {
  ctx.save();
  ctx.clip(above);
  at(ctx, 240, top + 118, () => {
    const wax = (still: Ctx) => {
      // The body is drawn in the place it has when new and shifted: its edge at 196 lands on top.
      // It keeps its full length, and the clip cuts off what would reach below the plate.
      still.translate(-240, -314);
      puffy(still, shape('M158 196C170 182 310 182 322 196V470H158Z'), '#fff0d2', 22, 0.3);
      firelit(still, light, 150, 20, 440);
    };
    stage.part('wax', light.key, 150, wax, ctx);
  });
  for (const ring of RINGS) {
    const y = foot + ring;
    // Rings too close to the rim have melted. The first lies at 216 + 55 = 271 and goes once top
    // passes 251, shortly before a quarter past.
    if (y < top + 20) continue;
    line(ctx, new Path2D(`M162 ${y}C176 ${y + 15} 304 ${y + 15} 318 ${y}`), under(light.flat, '#cf5a40'), 9, 'butt');
  }
  at(ctx, 240, top + 60, () => {
    const rim = (still: Ctx) => {
      still.translate(-240, -274);
      fill(still, disc(240, 214, 80, 17), outward(still, 240, 214, 80, '#ffcf70', '#ffe9b8', '#fff6e2'));
      for (const run of [
        'M158 216C158 238 162 262 172 262C184 262 182 240 192 236C204 234 200 252 212 252C222 250 218 236 230 232H158Z',
        'M322 216C324 244 316 276 304 276C290 276 296 250 284 246C276 242 276 236 276 232H322Z',
      ])
        puffy(still, shape(run), under(mix('#ffffff', '#ffdcae', light.dark), '#fff8e6'), 7, 0.2);
      line(still, shape('M240 214C238 200 244 190 242 178'), '#4a3028', 6);
    };
    stage.part('rim', light.key, 110, rim, ctx);
  });
  ctx.restore();
}

/** At the full minute one drop has gathered, runs over the rim and down. */
function drawDrop(stage: Stage, top: number, beat: number): void {
  const { ctx } = stage;
  // The exponent makes the drop start slowly: halfway through its time it has covered a third of
  // the way. It ends at y 426 however tall the candle is, since top cancels out.
  const down = between(beat, 0, 2.6);
  const y = top + 30 + (396 - top) * down ** 1.6;
  const size = between(beat, -1, 0);
  if (size < 0.1) return;
  line(ctx, new Path2D(`M252 ${top + 14}V${y}`), clear('#fffaf0', 0.8 * (1 - between(beat, 2, REST))), 9 * size);
  const paint = () => stage.part('drop', '', 20, (still) => puffy(still, disc(0, 0, 9, 12), '#fffaf0', 4, 0.3));
  at(ctx, 252, y, paint, 0, size);
}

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
    const supper = supperAt(now);
    // The mouse is drawn before the candle until outAt reaches 1, and after it from then on.
    const isBehind = supper > 0 && outAt(supper) < 1;
    if (isBehind) drawMouse(stage, supper, light, top - 150);
    // While the new candle rises, foot follows top, so its four rings travel up with it. At other
    // times foot stays at FULL and the wax sinks past them.
    if (isRelit(now)) drawCandle(stage, ctx, light, top, now.minute === 0 ? top : FULL);
    else stage.still('candle', `${light.key} ${top}`, (still) => drawCandle(stage, still, light, top, FULL));
    if (beat < REST && !isRelit(now)) {
      ctx.save();
      ctx.clip(above);
      drawDrop(stage, top, beat);
      ctx.restore();
    }
    if (supper > 0 && !isBehind) drawMouse(stage, supper, light, top - 150);
    drawFire(ctx, now, top, beat, light.dark);
  },
};

function drawFire(ctx: Ctx, now: Moment, top: number, beat: number, dark: number): void {
  // A draught comes through the room, the flame ducks and then stands taller than before. A new candle must be lit.
  const duck = swell(beat, -1.6, 0);
  // On the hour the flame dies before beat 0 and returns from 0.9, when the wax has stopped
  // rising.
  const power = isRelit(now)
    ? Math.max(0.02, beat < 0 ? 1 - between(beat, -1.2, -0.2) : between(beat, 0.9, 1.5))
    : 1 - duck * 0.5 + swell(beat, 0, 1.6) * 0.12;
  const draught = duck * 0.5 * Math.sin(beat * 5);
  at(ctx, 0, top - 214, () => {
    // The cap keeps the glow from outshining its usual strength when power goes above 1; only the
    // height of the flame overshoots.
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
    dot(ctx, 240, 150, glow, reach);
    // The tongues go from the widest to the narrowest, so the bright core stays visible. At power
    // 0.5 they keep 65% of their width but half of their height.
    for (const [y, wide, tall, colour] of [
      [196, 42, 156, '#ff9a2e'],
      [194, 29, 112, '#ffd04a'],
      [192, 16, 66, '#fffbe0'],
    ] as const)
      flame(ctx, now, 241, y, wide * Math.min(1, power * 1.3), tall * power, 0, colour, draught);
    if (power > 0.3) dot(ctx, 241, 188, 'rgba(90,140,255,.55)', 9, 7);
  });
}
