/*
 * Shows the numerals as a garden hose on a lawn, running from a tap through all of them to a loose
 * end with a nozzle. The lawn and the links between the numerals are layers that rest, while the
 * loose end, the daisies, the fireflies and the water are drawn live. While a numeral is being
 * written, the pressure moves from the loose end to a second nozzle at the pen, and the daisies in
 * front get excited. At other moments the loose end can break free, and the same daisies react to
 * that.
 */
import { between, REST, swell } from '../kit/act';
import { chance } from '../kit/chance';
import { tinted } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { roomLight, sceneLight } from '../kit/heavens';
import { fill, line, puffy, rod } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, box, disc, shape } from '../kit/shapes';
import { swing } from '../kit/time';
import { drawDaisy, drawListener } from './daisy';
import { type Ctx, dashes, type Line, part, row, type Scene } from './line';
import { drawPipe, endOf, gladness, LOOSE, pressureAt, START } from './looseEnd';
import { drawNozzle } from './nozzle';
import { onRail, type Writing } from './writing';

const SIZE = 1.2;
const places = row(194, 93, 15.5);

const LAWN =
  'M40 110C70 60 150 70 200 54C270 34 350 50 402 84C452 112 470 190 460 250C452 330 450 396 388 420C310 446 250 428 178 438C100 448 36 420 24 340C14 270 12 170 40 110Z';

const LANTERNS = [
  [172, 88],
  [314, 82],
  [44, 330],
] as const;

const DAISIES = [
  [112, 86, 0.8],
  [240, 74, 0.9],
  [378, 90, 0.8],
] as const;

/** Where the water comes from. */
const TAP = [62, 94] as const;

/** Two of them keep the hours from the minutes. */
const COLON = [
  [240, 168],
  [240, 220],
] as const;

/** Those that get the shower, from left to right. */
const AUDIENCE = [
  [186, 352, 1.5],
  [248, 338, 1.75],
  [314, 354, 1.5],
  [370, 332, 1.3],
] as const;

/** Between two numerals the hose lies deep in the grass, so that only they are read. */
function drawBetween(ctx: Ctx, writings: readonly Writing[]): void {
  // Both ends of every numeral in coordinates of the picture: share 0 is where the hose enters it,
  // share 1 where it leaves.
  const ends = writings.map(({ digit }, index) => {
    const [x, y] = places[index] ?? [0, 0];
    return [0, 1].map((share) => {
      const [dx, dy] = onRail(digit, share);
      return [x + dx * SIZE, y + dy * SIZE] as const;
    });
  });
  // Tap, then in and out of every numeral, then the loose end. Taken in pairs these are the links:
  // with four numerals there are ten stops and five links, the first from the tap to the first
  // numeral.
  const stops = [[TAP[0] + 13, TAP[1] + 8] as const, ...ends.flat(), START];
  // Tap and loose end have no writing, so a missing one counts as laid.
  const isLaid = (index: number) => (writings[index]?.share ?? 1) === 1;
  for (let index = 0; index < stops.length; index += 2) {
    // A link shows when the numerals on both its sides are finished. This asks for no more than
    // finished or not, which is all that the key of the under layer tells.
    if (!isLaid(index / 2 - 1) || !isLaid(index / 2)) continue;
    const [[ax, ay], [bx, by]] = [stops[index] ?? TAP, stops[index + 1] ?? START];
    const way = new Path2D();
    way.moveTo(ax, ay);
    // Both control points lie halfway across, level with their own end, so the hose leaves and
    // arrives horizontally.
    way.bezierCurveTo(ax + (bx - ax) * 0.5, ay, ax + (bx - ax) * 0.5, by, bx, by);
    line(ctx, way, 'rgba(20,80,38,.34)', 14);
    line(ctx, way, 'rgba(196,132,50,.34)', 7);
  }
}

/** Somebody left it on. */
function drawTap(ctx: Ctx): void {
  at(ctx, TAP[0], TAP[1], () => {
    puffy(ctx, shape('M-9 -14H4C16 -14 20 -8 20 6V14H6V4H-9Z'), '#e9b93c', 5);
    puffy(ctx, box(-5, -28, 8, 16, 2), '#b98a2a', 3);
    puffy(ctx, box(-17, -36, 32, 11, 5), '#e8402f', 4);
  });
}

/** For a moment the spray hangs in the air and shows its colours. */
function drawRainbow(ctx: Ctx, strength: number): void {
  ctx.save();
  ctx.globalAlpha = strength;
  // From band to band the radius shrinks by 6, but the stroke is 6.4 wide; the small overlap
  // closes the seams.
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
    // The remainders scatter the flies without chance, so each has the same home in every frame:
    // fly 3 gets 70 + 61 = 131 and 300 + 21 = 321.
    const [x, y] = [70 + ((fly * 137) % 350), 300 + ((fly * 71) % 96)];
    // Cut off at 0, so a fly is dark for part of its round. The index shifts the phase and they
    // don't flash together.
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
  under(ctx, light, writings) {
    drawBetween(ctx, writings);
    drawTap(ctx);
    for (const [x, y] of COLON) at(ctx, x, y, () => drawDaisy(ctx, light), 0, 1);
    tinted(ctx, roomLight(light));
  },
  back(ctx, light) {
    const lawn = shape(LAWN);
    puffy(ctx, lawn, '#58ad4c', 15);
    ctx.save();
    // Blades start anywhere in the square; the clip leaves those on the lawn.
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
    // This tint comes before the lanterns, so it changes the lawn and its daisies but not them.
    // The room's tint at the end goes over everything.
    tinted(ctx, sceneLight(light));
    for (const [x, y] of LANTERNS) {
      if (light.dark > 0.1) {
        ctx.save();
        // The lantern's light falls on the grass and stops at its edge. It is painted before the
        // lantern, which then stands in front of it.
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
    // Fully visible from beat 1.3 to 1.8, and fainter the darker it is, so deep night has none.
    const rainbow = beat < REST ? between(beat, 0.5, 1.3) * (1 - between(beat, 1.8, 3)) * (1 - light.dark) : 0;
    if (rainbow) drawRainbow(stage.ctx, rainbow * 0.75);
  },
  live(scene) {
    const { stage, now, pen, beat, light } = scene;
    const { ctx } = stage;
    const time = sinceOf(now, 1158, LOOSE);
    const end = endOf(time);
    // A loose end moves and is drawn anew in each frame. Otherwise the pipe at time 0 serves as a
    // still that changes with the tint.
    if (time > 0) drawPipe(ctx, end, time, roomLight(light));
    else stage.still('pipe', light.tint, (still) => drawPipe(still, end, 0, roomLight(light)));
    for (const [index, [x, y, size]] of AUDIENCE.entries()) {
      // Two things can please a daisy, the loose end and the shower after a full minute; the
      // stronger counts. The shower reaches them from left to right, 0.12 apart.
      const glad = Math.max(gladness(time, index), pen ? swell(beat, 0.9 + index * 0.12, 1.7 + index * 0.12) : 0);
      const isGlad = glad > 0;
      const paint = () =>
        part(scene, `daisy ${isGlad}`, 26, (still) => {
          drawListener(still, light, isGlad);
        });
      at(ctx, x, y - glad * 9, paint, swing(now, 4, index * 0.3) * 0.08 + glad * 0.2, size * (1 + glad * 0.12));
    }
    drawFireflies(scene);
    // While the line writes, the water comes out there; afterwards all the pressure is back.
    const busy = pen?.near ?? 0;
    // A short extra push once the new numeral is written, gone again at beat 3.
    const surge = beat < REST ? between(beat, 1.2, 1.8) * (1 - between(beat, 2, 3)) * 0.2 : 0;
    const shakes = Math.sin(beat * 21) * busy * 0.08 + swing(now, 2) * 0.05;
    // With the pen fully there, 0.6 - 0.6 leaves nothing at the loose end; without a pen it runs
    // at 0.6.
    drawNozzle(scene, { ...end, turn: end.turn + shakes }, 0.6 - busy * 0.6 + surge + pressureAt(time));
    const place = pen && places[pen.index];
    if (!pen?.near || !place) return;
    const [x, y, turn] = onRail(pen.digit, pen.share);
    // Nothing splashes over a numeral that still counts.
    const flow = beat < 0 ? 0 : 0.2 * pen.near;
    // The pen's point is given in numeral units around the middle of the numeral, so it is scaled
    // and moved to its place. The nozzle stands at a right angle to the line and quivers.
    const writes = {
      x: place[0] + x * SIZE,
      y: place[1] + y * SIZE,
      turn: turn + Math.PI / 2 + Math.sin(beat * 17) * 0.16,
    };
    drawNozzle(scene, writes, flow, pen.near);
  },
};
