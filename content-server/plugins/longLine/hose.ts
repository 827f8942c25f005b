import { between, REST } from '../kit/act';
import { chance } from '../kit/chance';
import { tinted } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { roomLight, type SceneLight, sceneLight } from '../kit/heavens';
import { fill, lifted, line, puffy, rod } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { type Ctx, dashes, type Line, row, type Scene } from './line';
import { drawPipe, endOf, gladness, LOOSE, pressureAt } from './looseEnd';
import { onRail } from './writing';

const SIZE = 1.15;
const places = row(192, 94, 6);

const LAWN =
  'M40 110C70 60 150 70 200 54C270 34 350 50 402 84C452 112 470 190 460 250C452 330 450 396 388 420C310 446 250 428 178 438C100 448 36 420 24 340C14 270 12 170 40 110Z';

const LANTERNS = [
  [160, 92],
  [342, 88],
  [156, 410],
] as const;

const DAISIES = [
  [76, 120, 1],
  [410, 128, 1.1],
  [96, 404, 1.1],
  [246, 96, 0.9],
  [318, 410, 0.9],
  [430, 240, 0.8],
  [216, 398, 0.8],
] as const;

function drawDaisy(ctx: Ctx, light: SceneLight): void {
  // Daisies close for the night.
  const open = 1 - light.dark * 0.55;
  for (let petal = 0; petal < 9; petal += 1)
    at(ctx, 0, 0, () => lifted(ctx, disc(0, -11 * open, 4.4, 8 * open), '#ffffff', 2, 0.2), petal * 0.698);
  puffy(ctx, disc(0, 0, 7 * open), '#ffcf33', 4, 0.1);
}

/** The brass end with its water; the jet flies to the right of where the nozzle points. */
function drawNozzle({ stage, now }: Scene, power: number): void {
  const { ctx } = stage;
  for (let drop = 0; drop < 16; drop += 1) {
    const fly = cycle(now, 1, drop / 16);
    const x = (fly * 42 + (drop % 4) * 3 - 8) * power;
    fill(
      ctx,
      disc(x - 4, -28 - (Math.sin(fly * 2.6) * 66 - fly * 10) * power, 4.6 - fly * 2),
      `rgba(190,235,255,${((1 - fly * 0.7) * Math.min(1, power * 2)).toFixed(2)})`,
    );
  }
  stage.part('nozzle', '', 44, (still) => {
    puffy(still, shape('M-9 6L-7 -24H7L9 6Z'), '#3c4a5c', 5);
    puffy(still, box(-11, -32, 22, 11, 4), '#f2c230', 4);
  });
}

/** For a moment the spray hangs in the air and shows its colours. */
function drawRainbow(ctx: Ctx, strength: number): void {
  ctx.save();
  ctx.globalAlpha = strength;
  for (const [band, colour] of ['#ff6b6b', '#ffb03a', '#ffe95c', '#74e08a', '#6cc3ff', '#b79bff'].entries())
    line(
      ctx,
      shape(`M${78 + band * 6} 304A${162 - band * 6} ${106 - band * 6} 0 0 1 ${402 - band * 6} 304`),
      colour,
      6.4,
      'butt',
    );
  ctx.restore();
}

function drawFireflies({ stage, now, light }: Scene): void {
  const { ctx } = stage;
  if (light.dark < 0.5) return;
  for (let fly = 0; fly < 7; fly += 1) {
    const [x, y] = [70 + ((fly * 137) % 350), 300 + ((fly * 71) % 96)];
    const shine = Math.max(0, swing(now, 4, fly * 0.29)) * light.dark;
    ctx.globalAlpha = shine;
    at(ctx, x + swing(now, 4, fly * 0.4) * 14, y + swing(now, 2, fly * 0.17) * 6, () =>
      stage.part('firefly', '', 12, (still) => {
        glow(still, 0, 0, 12, '#e2ff6e', 0.9);
        fill(still, disc(0, 0, 2.4), '#fbffd0');
      }),
    );
  }
  ctx.globalAlpha = 1;
}

export const hose: Line = {
  places,
  size: SIZE,
  draw(ctx, path) {
    rod(ctx, path, '#ff8429', 17, { shine: 0.5 });
    dashes(ctx, path, 'rgba(255,240,200,.75)', 2.6, [400]);
  },
  back(ctx, light) {
    const lawn = shape(LAWN);
    puffy(ctx, lawn, '#58ad4c', 15);
    ctx.save();
    ctx.clip(lawn);
    const next = chance(12);
    for (let blade = 0; blade < 190; blade += 1) {
      const x = next() * 480;
      const y = next() * 480;
      line(
        ctx,
        shape(`M${x.toFixed(0)} ${y.toFixed(0)}l${(next() * 6 - 3).toFixed(1)} -9`),
        next() > 0.5 ? 'rgba(160,220,110,.7)' : 'rgba(30,110,50,.4)',
        2.4,
      );
    }
    ctx.restore();
    for (const [x, y, size] of DAISIES) at(ctx, x, y, () => drawDaisy(ctx, light), 0, size);
    tinted(ctx, sceneLight(light));
    for (const [x, y] of LANTERNS) {
      if (light.dark > 0.1) {
        ctx.save();
        ctx.clip(lawn);
        ctx.globalAlpha = light.dark;
        glow(ctx, x, y, 78, '#ffde78', 0.9);
        ctx.restore();
      }
      puffy(ctx, box(x - 3, y - 8, 6, 18, 2), '#4a5361', 3);
      puffy(ctx, box(x - 9, y - 26, 18, 19, 6), light.dark > 0.4 ? '#ffe9a0' : '#dfe7ec', light.dark > 0.4 ? 2 : 5);
      puffy(ctx, box(x - 12, y - 31, 24, 7, 3), '#4a5361', 3);
    }
    tinted(ctx, roomLight(light));
  },
  behind({ stage, beat, light }) {
    const rainbow = beat < REST ? between(beat, 0.5, 1.3) * (1 - between(beat, 1.8, 3)) * (1 - light.dark) : 0;
    if (rainbow) drawRainbow(stage.ctx, rainbow * 0.75);
  },
  live(scene) {
    const { stage, now, pen, beat, light } = scene;
    const { ctx } = stage;
    const loose = occasionOf(now, 1158, LOOSE);
    const time = loose ? loose.share * LOOSE : 0;
    const end = endOf(time);
    if (loose) drawPipe(ctx, end, time, roomLight(light));
    else stage.still('pipe', light.tint, (still) => drawPipe(still, end, 0, roomLight(light)));
    drawFireflies(scene);
    for (const [index, [x, y, size]] of DAISIES.entries()) {
      const glad = gladness(time, index);
      const daisy = (still: Ctx) => {
        drawDaisy(still, light);
        tinted(still, sceneLight(light));
      };
      // Those at the numerals keep still.
      if (glad && y > 300)
        at(ctx, x, y - glad * 5, () => stage.part('daisy', light.tint, 26, daisy), glad * 0.3, size * (1 + glad * 0.3));
    }
    // While the line writes, the water comes out there; afterwards all the pressure is back.
    const busy = pen?.near ?? 0;
    const surge = beat < REST ? between(beat, 1.2, 1.8) * (1 - between(beat, 2, 3)) * 0.35 : 0;
    const power = 0.62 - busy * 0.55 + surge + pressureAt(time);
    at(ctx, end.x, end.y, () => drawNozzle(scene, power), end.turn + Math.sin(beat * 21) * busy * 0.08);
    const place = pen && places[pen.index];
    if (!pen?.near || !place) return;
    const [x, y, turn] = onRail(pen.digit, pen.share);
    // Nothing splashes over a numeral that still counts.
    const flow = beat < 0 ? 0 : 0.75 * pen.near;
    at(
      ctx,
      place[0] + x * SIZE,
      place[1] + y * SIZE,
      () => drawNozzle(scene, flow),
      turn + Math.PI / 2 + Math.sin(beat * 17) * 0.16,
      pen.near,
    );
  },
};
