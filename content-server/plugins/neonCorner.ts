/*
 * Paints a house on a corner whose two neon signs show the time, with its image in the water and
 * walkers, a boat and rain around it. Each frame first works out the power of signs and lamps and
 * builds the house from them, because the ground needs it for the image before it is drawn itself.
 * Pictures are asked for by name and key, so a key has to name everything that its picture depends
 * on.
 */
import { createClock } from './kit/clock';
import { fill, line } from './kit/materials';
import { disc, polygon } from './kit/shapes';
import { EDGE, type Stage } from './kit/stage';
import { cycle, type Moment } from './kit/time';
import type { Ctx, Side } from './neonCorner/corner';
import { paintLead, paintPowerCut, paintRoof, paintWalls } from './neonCorner/house';
import { lampsOf, type Minute, powerOf, readMinute, sparkOf } from './neonCorner/minute';
import { paintLight, paintTubes } from './neonCorner/signs';
import {
  drawBoat,
  drawImageInWater,
  drawRain,
  drawSplash,
  paintImage,
  paintStreet,
  paintWater,
} from './neonCorner/street';
import { drawWalkers } from './neonCorner/walkers';

interface Sign {
  readonly side: Side;
  readonly digits: readonly number[];
  readonly power: number;
}

const whole = (ctx: Ctx, picture: HTMLCanvasElement) => ctx.drawImage(picture, 0, 0, EDGE, EDGE);

/** Names all that the look of the house depends on. */
const lookOf = (signs: readonly Sign[], lamps: number): string =>
  [...signs.map(({ digits, power }) => `${digits.join('')} ${power}`), lamps].join();

/** The house in its present light as one picture, so that a frame without a flicker draws only that. */
function litHouse(stage: Stage, signs: readonly Sign[], lamps: number): HTMLCanvasElement {
  return stage.picture('house', lookOf(signs, lamps), (ctx) => {
    const walls = stage.picture('walls', '', (layer) => {
      paintRoof(layer);
      paintWalls(layer);
    });
    whole(ctx, walls);
    paintPowerCut(ctx, lamps);
    for (const { side, digits, power } of signs) {
      // At a power of 0.4 the unlit tubes go down first and the lit picture over them at 40 per
      // cent. The power is not in the light's key, so a flicker needs no new picture of the light.
      if (power < 1) paintTubes(ctx, side, digits, false);
      ctx.globalAlpha = power;
      whole(
        ctx,
        stage.picture(`light ${side}`, digits.join(''), (layer) => paintLight(layer, side, digits)),
      );
      // Back to full, or the tubes of the next sign would be painted faint.
      ctx.globalAlpha = 1;
    }
  });
}

/** The street with the house's image in it. Calm water moves so slowly that every second frame can keep it. */
function drawGround(stage: Stage, now: Moment, house: HTMLCanvasElement, look: string, stir: number): void {
  // At 12 frames a second a pace of 6 gives two frames one key: 10 and 10.08 both become 10. The
  // water is drawn at the rounded time too, so that picture and key agree.
  const pace = stir > 0 ? 12 : 6;
  const time = Math.floor(now.time * pace) / pace;
  stage.still('ground', `${look} ${time}`, (ctx) => {
    const image = stage.picture('image', look, (layer) =>
      paintImage(layer, house, stage.picture('water', '', paintWater)),
    );
    whole(ctx, stage.picture('street', '', paintStreet));
    drawImageInWater(ctx, image, { ...now, time }, stir);
  });
}

function drawSpark(ctx: Ctx, up: number): void {
  const y = 334 - up * 72;
  const x = 242 + Math.sin(up * 7) * 7;
  // Seven rays 0.9 radians apart make 6.3, about a full circle.
  for (let ray = 0; ray < 7; ray += 1) {
    const angle = ray * 0.9 + up * 9;
    const long = ray % 2 ? 17 : 9;
    line(ctx, polygon([x, y], [x + Math.cos(angle) * long, y + Math.sin(angle) * long]), '#fff6b0', 2);
  }
  fill(ctx, disc(x, y, 4.5), '#ffffff');
}

function drawRoofLife(ctx: Ctx, now: Moment): void {
  const blades = new Path2D();
  for (let blade = 0; blade < 3; blade += 1) {
    const angle = (cycle(now, 1) + blade / 3) * Math.PI * 2;
    blades.moveTo(306, 58);
    blades.lineTo(306 + Math.cos(angle) * 15, 58 + Math.sin(angle) * 3.6);
  }
  line(ctx, blades, '#6f8cc8', 2.4);
  if (cycle(now, 2) < 0.5) fill(ctx, disc(158, 7, 6.5), 'rgba(255,60,80,.32)');
  fill(ctx, disc(158, 7, 2.8), cycle(now, 2) < 0.5 ? '#ff5a6a' : '#6a2038');
}

function drawBoatInSeason(ctx: Ctx, now: Moment): void {
  // Minutes 12, 27, 42 and 57; the last argument runs from 0 to 1 over that minute.
  if (now.minute % 15 === 12) drawBoat(ctx, now, (now.time % 60) / 60);
}

function stirOf({ sinceSplash }: Minute): number {
  // Down to a quarter after one second and to 0.004 after four, so the cut to 0 does not show.
  return sinceSplash > 0 && sinceSplash < 4 ? Math.exp(-sinceSplash * 1.4) : 0;
}

export default createClock({
  id: 'neonCorner',
  name: 'Neon corner',
  kind: 'digital',
  fps: 12,
  defaultParams: {},
  paint(stage, now) {
    const { ctx } = stage;
    const minute = readMinute(now);
    const [a, b, c, d] = now.digits;
    const signs: readonly Sign[] = [
      { side: 'left', digits: [a, b], power: powerOf(minute, 'left') },
      { side: 'right', digits: [c, d], power: powerOf(minute, 'right') },
    ];
    const lamps = lampsOf(minute);
    const house = litHouse(stage, signs, lamps);
    const look = lookOf(signs, lamps);
    drawGround(stage, now, house, look, stirOf(minute));
    drawBoatInSeason(ctx, now);
    // These walkers go before the house, which can cover them; the later call with false puts the
    // others in front of it.
    drawWalkers(stage, now, minute, true);
    stage.still('house and lead', look, (layer) => {
      whole(layer, house);
      paintLead(layer);
    });
    drawRoofLife(ctx, now);
    drawSplash(ctx, minute.sinceSplash);
    drawWalkers(stage, now, minute, false);
    const spark = sparkOf(minute);
    // 0 is a valid height, the lowest, so only null means that there is no spark.
    if (spark !== null) drawSpark(ctx, spark);
    drawRain(ctx, now);
  },
});
