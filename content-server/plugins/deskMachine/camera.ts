/*
 * Draws an instant camera whose newest print shows the time over a landscape at the current hour.
 * At the full minute the old print drops out of the slot and a new one slides down and develops.
 * Prints are painted first, so that the housing covers their upper edge, and then come lens,
 * shutter, button and lamps. While a birdie show is on, its shutter and flash values replace those
 * that the minute would give.
 */
import { between, REST, swell } from '../kit/act';
import { clear, under } from '../kit/colour';
import { heavens, lightOf, sceneLight, stars } from '../kit/heavens';
import { fill, line, outward, paper, puffy, unit } from '../kit/materials';
import { printTime } from '../kit/printedTime';
import { at, box, disc, polygon, shape } from '../kit/shapes';
import { cycle, type Moment } from '../kit/time';
import { birdie, birdieAt } from './birdie';
import { type Ctx, type Machine, type Scene, shine } from './scene';

const LENS = [240, 126] as const;
const SLOT = 230;
/** How far a print hangs out of the slot. */
const LONG = 226;

function drawHousing(ctx: Ctx): void {
  const front =
    'M46 92C48 44 68 24 106 22H374C412 24 432 44 434 92L448 210C450 236 438 248 412 248H68C42 248 30 236 32 210Z';
  puffy(ctx, shape(front), '#f6f2e8', 20, 0.4);
  const band = ['#e2493f', '#f2a33c', '#f7d04a', '#4fae6a', '#3d86c6'];
  // Five bands of 7.4 make 37, and starting at 221.5 centres them on 240.
  for (const [index, colour] of band.entries()) fill(ctx, box(221.5 + index * 7.4, 23, 7.4, 224), colour);
  fill(ctx, box(56, 222, 368, 14, 7), '#3a4452');
  puffy(ctx, disc(...LENS, 77), '#3a4452', 14, 0.4);
  puffy(ctx, disc(...LENS, 55), '#22303f', 10, 0);
  fill(ctx, disc(...LENS, 38), outward(ctx, 226, 112, 52, '#9fd0ff', '#3d6fb8', '#141f3a'));
  fill(ctx, disc(224, 108, 11, 8, -0.6), 'rgba(255,255,255,.85)');
  puffy(ctx, box(324, 44, 76, 48, 11), '#22303f', 6, 0.2);
  fill(ctx, polygon([336, 52], [360, 52], [344, 84], [332, 84]), 'rgba(255,255,255,.4)');
  puffy(ctx, disc(370, 142, 13), '#5a3a1a', 6, 0.2);
}

/** The view at this hour, with the time in it. */
function drawPrint(ctx: Ctx, now: Moment, digits: Moment['digits'], room: string): void {
  const light = lightOf(now);
  const land = sceneLight(light);
  // Puts the origin at the middle of the hanging length, so that the print turns and shrinks about
  // it when it falls.
  ctx.translate(0, -LONG / 2);
  paper(ctx, box(-162, 0, 324, 218, 5), under(room, '#fbf8f0'), 7);
  const view = box(-146, 18, 292, 160);
  ctx.save();
  ctx.clip(view);
  fill(ctx, view, heavens(ctx, light, [18, 150], ['#2f6fc0', '#5aa0d8', '#a9d3e6'], ['#131c4c', '#263674', '#54508f']));
  stars(ctx, light.dark, 7, [-146, 18, 292, 90]);
  const hour = now.time / 3600;
  const isDay = hour >= 6.5 && hour < 19;
  // Runs from 0 to 1 from 6:30 to 19:00 for the sun, and from 19:00 to 6:30 for the moon. Adding 5
  // hours brings the night past midnight: 0:45 becomes 5.75 of 11.5, which is halfway.
  const way = isDay ? (hour - 6.5) / 12.5 : ((hour + 5) % 24) / 11.5;
  // Soon up above the numerals: behind them one would lose itself in the other.
  const high = Math.sin(way * Math.PI);
  // The height is nearly all gained once the sine reaches 0.2, about a fifteenth of the way; at
  // the middle this gives x 0 and y 36.
  const [x, y] = [way * 250 - 125, 122 - Math.min(1, high * 5) * 78 - high * 8];
  shine(ctx, x, y, 52, isDay ? '#fff0b8' : '#cfd8ff', 0.6);
  fill(ctx, disc(x, y, 12), isDay ? '#fff3c8' : '#eef0ff');
  fill(ctx, shape('M-146 128C-90 92 -40 118 0 128C50 140 100 104 146 122V178H-146Z'), under(land, '#3f8a86'));
  fill(ctx, shape('M-146 158C-80 136 -20 160 30 156C80 150 110 140 146 148V178H-146Z'), under(land, '#1f5a62'));
  // A house somebody is at home in.
  fill(ctx, shape('M92 150V132L104 122L116 132V150Z'), under(land, '#e8d9c0'));
  fill(ctx, box(100, 136, 8, 8), light.dark > 0.4 ? '#ffd76a' : '#4a5a6a');
  ctx.restore();
  // Canvas shadows ignore the transformation, so blur and offset have to be scaled by hand.
  const k = unit(ctx);
  ctx.shadowColor = 'rgba(10,24,54,.75)';
  ctx.shadowBlur = 9 * k;
  ctx.shadowOffsetY = 2 * k;
  const all = { ...now, digits };
  // The second coat lays the shadow down again, which makes it darker behind the white numerals.
  for (let coat = 0; coat < 2; coat += 1) printTime(ctx, all, { x: 0, y: 150, size: 112, colour: '#ffffff' });
  ctx.shadowColor = 'transparent';
  line(ctx, shape('M-60 200C-40 192 -30 208 -10 199C8 192 20 207 40 199'), 'rgba(60,70,110,.5)', 3.4);
}

/** The last print falls away, the new one comes out and gets its colours. */
function drawPrints({ stage, ctx, now, beat, light }: Scene): void {
  const print = (name: string, digits: Moment['digits']) =>
    stage.part(name, `${digits.join('')}/${light}`, 170, (still) => drawPrint(still, now, digits, light));
  ctx.save();
  // Nothing shows above the slot, so a print that is still inside stays hidden there.
  ctx.clip(box(0, SLOT, 480, 250));
  if (beat >= 0 && beat < 0.45) {
    ctx.globalAlpha = 1 - between(beat, 0.2, 0.45);
    const fall = (beat / 0.45) ** 2;
    at(ctx, 240, SLOT + LONG / 2 + fall * 50, () => print('old', now.before), fall * 0.3, 1 - fall * 0.6);
    ctx.globalAlpha = 1;
  }
  const out = beat < 0 ? 1 : between(beat, 0.2, 0.95);
  // At 0 the print's middle is at 109 and its lower edge at 214, above the slot; at 1 the middle
  // is at 343.
  if (out > 0)
    at(ctx, 240, SLOT + LONG / 2 - (1 - out) * (LONG + 8), () => {
      print('print', now.digits);
      const dull = beat < 0 ? 0 : 1 - between(beat, 0.9, REST);
      if (dull === 0) return;
      ctx.globalAlpha = dull * 0.8;
      // The shift in drawPrint() applies to the pen of the part alone, so half the length is taken
      // off here by hand.
      fill(ctx, box(-146, 18 - LONG / 2, 292, 160), under(light, '#5a4638'));
      // The numerals are there from the first moment.
      ctx.globalAlpha = Math.min(1, dull * 6);
      // This copy stays at full strength until dull falls below a sixth. By then the brown veil is
      // at most 0.13 strong and the print's own numerals can take over.
      printTime(ctx, now, { x: 0, y: 150 - LONG / 2, size: 112, colour: '#ffffff' });
      ctx.globalAlpha = 1;
    });
  ctx.restore();
}

export const camera: Machine = (scene) => {
  const { ctx, now, beat, housing, piece } = scene;
  drawPrints(scene);
  housing('front', drawHousing, (still) => {
    shine(still, 370, 142, 130, '#ffd9a0', 0.9);
    shine(still, ...LENS, 130, '#e8e4ff', 0.7);
  });
  const show = birdieAt(now);
  if (show) at(ctx, ...LENS, () => birdie(scene, show, 38));
  // The shutter closes to a slit and looks very closely.
  const close = show ? show.shutter * 1.56 : between(beat, -1.6, -0.3) - between(beat, 0.1, 0.4);
  // The inner ellipse runs the other way round and so leaves a hole. At the minute it narrows to a
  // radius of 14; in a show 1.56 times 25 brings it to exactly 0, and anything more would make the
  // radius negative, which ellipse() rejects with an error.
  if (close > 0) {
    const lid = new Path2D();
    lid.ellipse(...LENS, 40, 40, 0, 0, Math.PI * 2);
    lid.ellipse(...LENS, 39 - close * 25, 39 - close * 25, 0, 0, Math.PI * 2, true);
    fill(ctx, lid, '#141c28');
  }
  const press = swell(beat, -0.25, 0.3) * 5;
  at(ctx, 112, 74 + press, () => piece('button', '', 36, (still) => puffy(still, disc(0, 0, 25), '#e2493f', 9, 0.3)));
  // The self-timer blinks, and hurries in the last ten seconds.
  if (cycle(now, now.second < 50 ? 2 : 0.5) < 0.5) {
    shine(ctx, 370, 142, 30, '#ffaa32', 0.7);
    fill(ctx, disc(370, 142, 10), '#ffc04a');
  }
  // A show's flash of 0 has to count, which is why this tests for a missing show and not for a
  // falsy value.
  const flash = show?.flash ?? (beat < 0 ? 0 : 1 - between(beat, 0, 0.4));
  if (flash > 0) {
    fill(ctx, box(328, 48, 68, 40, 8), clear('#ffffff', flash));
    shine(ctx, 362, 68, 68, '#ffffff', flash);
  }
};
