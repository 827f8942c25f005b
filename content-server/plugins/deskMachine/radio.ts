/*
 * Draws a radio that tells the time with falling cards and dances when it has found its song. On
 * most frames `beat` leads: the needle searches before the full minute, the cards fall just after
 * it, and the whole radio sways. While `weatherAt` gives a weather, that takes over the needle,
 * the dancing and the notes, with a sun behind the radio and a cloud in front.
 */
import { between, changeOf, swell } from '../kit/act';
import { POSTER_FACE } from '../kit/fonts';
import { fill, line, puffy, unit } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { cycle, swing } from '../kit/time';
import { type Ctx, type Machine, type Scene, shine } from './scene';
import { cloud, sun, type Weather, weatherAt } from './weather';

/**
 * Middles of the cards, counted from x = 240. The inner pair leaves a gap from 230 to 250 for the
 * two dots; the outer gaps are only 5 wide.
 */
const CARDS = [-132, -49, 49, 132] as const;
const [WIDE, TALL] = [78, 112];
const MIDDLE = 266;

function drawBody(ctx: Ctx): void {
  line(ctx, shape('M386 128L444 24'), '#9aa3ad', 6);
  puffy(ctx, disc(444, 24, 8), '#d7dde4', 4);
  line(ctx, shape('M92 126C92 58 348 58 348 126'), '#7a4a2f', 17);
  puffy(ctx, box(20, 116, 440, 326, 46), '#d24b3f', 20, 0.35);
  puffy(ctx, box(40, 136, 400, 286, 28), '#f4e3c4', 10, 0.1);
  puffy(ctx, box(56, 150, 368, 40, 10), '#5a3a30', 5, 0.1);
  for (let mark = 0; mark < 25; mark += 1)
    line(ctx, shape(`M${74 + mark * 13.8} ${mark % 4 ? 172 : 163}V181`), '#f4d9a0', 2.4);
  puffy(ctx, box(56, 200, 368, 132, 14), '#2a2024', 8, 0.1);
  const speaker = box(56, 342, 210, 66, 18);
  puffy(ctx, speaker, '#5a3a30', 8, 0.2);
  ctx.save();
  ctx.clip(speaker);
  // Every other row is shifted by half a step: y = 354 gives an offset of 1, y = 365 one of 6.5.
  for (let y = 354; y < 402; y += 11)
    for (let x = 70; x < 256; x += 11) fill(ctx, disc(x + ((y / 11) % 2) * 5.5, y, 3), '#c99a6a');
  ctx.restore();
  for (const x of [302, 408]) puffy(ctx, disc(x, 375, 18), '#5a3a30', 8, 0.35);
  puffy(ctx, disc(355, 375, 30), '#d24b3f', 9, 0.35);
  for (const x of [70, 362]) puffy(ctx, box(x, 438, 48, 20, 7), '#5a3a30', 5);
}

/** One of the cards that fall over: its upper or lower half, or both. */
function drawCard(stage: Stage, ctx: Ctx, digit: number, half: 'upper' | 'lower' | 'both', tall = 1): void {
  ctx.save();
  // Squeezes towards y = 0, the line on which the card folds. Scaling comes before the clip, so
  // the half that is cut out shrinks along with the card.
  ctx.scale(1, tall);
  if (half !== 'both') ctx.clip(box(-WIDE / 2, half === 'upper' ? -TALL / 2 : 0, WIDE, TALL / 2));
  const paint = (still: Ctx) => {
    fill(still, box(-WIDE / 2, -TALL / 2, WIDE, TALL, 8), '#3d2f33');
    still.font = `114px ${POSTER_FACE}`;
    still.textAlign = 'center';
    still.fillStyle = '#ffd58a';
    still.fillText(String(digit), 0, 49);
    line(still, shape(`M${-WIDE / 2} 0H${WIDE / 2}`), 'rgba(20,12,16,.75)', 2.4, 'butt');
  };
  // The whole card is painted under one name for its digit; clip and scale above make the halves
  // out of it.
  stage.part(`card${digit}`, '', 60, paint, ctx);
  ctx.restore();
}

function drawTime({ stage, ctx, now, beat }: Scene): void {
  const fall = between(beat, 0.1, 0.7);
  const isFalling = fall > 0 && fall < 1;
  // `fall` is 0 before the full minute as well, when `now.digits` is still right; the test on
  // `beat` keeps the old numerals to the short wait after it.
  const shown = beat >= 0 && fall === 0 ? now.before : now.digits;
  // A falling card leaves an empty place here. `join` turns null into nothing, so the key changes
  // as the fall begins and again as it ends.
  const standing = CARDS.map((_, index) => (isFalling && changeOf(now, index) ? null : shown[index]));
  stage.still('time', standing.join(), (still) => {
    for (const [index, digit] of standing.entries())
      if (typeof digit === 'number')
        at(still, 240 + (CARDS[index] ?? 0), MIDDLE, () => drawCard(stage, still, digit, 'both'));
    for (const y of [MIDDLE - 22, MIDDLE + 22]) fill(still, disc(240, y, 6), '#ffd58a');
  });
  if (!isFalling) return;
  const edge = Math.cos(fall * Math.PI);
  for (const [index, x] of CARDS.entries()) {
    const change = changeOf(now, index);
    if (!change) continue;
    at(ctx, 240 + x, MIDDLE, () => {
      // What the flap uncovers and what it will cover go first, the flap itself on top. `edge`
      // runs from 1 to -1: at a quarter of the fall the old upper half stands at 0.71 of its
      // height, at three quarters the new lower half does. The 0.02 keeps the scale from reaching
      // 0.
      drawCard(stage, ctx, change.fresh, 'upper');
      drawCard(stage, ctx, change.old, 'lower');
      if (edge > 0) drawCard(stage, ctx, change.old, 'upper', Math.max(0.02, edge));
      else drawCard(stage, ctx, change.fresh, 'lower', Math.max(0.02, -edge));
    });
  }
}

/** It looks for a better station before the minute is full. */
function needleAt({ now, beat }: Scene, weather: Weather | null): number {
  const idle = swing(now, 4) * 58;
  if (weather) return idle * weather.own + weather.needle * (1 - weather.own);
  const search = between(beat, -2, -1.5) - between(beat, 1, 2);
  // At full search the idle swing cancels out and the needle sweeps 150 to either side, from 90 to
  // 390, which stays on the dial.
  return search > 0 ? idle + (Math.sin((beat + 2) * 4.6) * 150 - idle) * search : idle;
}

export const radio: Machine = (scene) => {
  const { ctx, now, beat, housing } = scene;
  const weather = weatherAt(now);
  const joy = weather?.fine ?? swell(beat, 0.6, 3);
  if (weather) sun(scene, weather);
  ctx.save();
  // Once the song is found, it can't keep still. Hops of whole pixels cost less than turns.
  const k = unit(ctx);
  // Rounded in canvas pixels and divided back: with k = 1.3 a hop of 8 is 10.4 pixels, becomes 10,
  // and is drawn as 7.69.
  if (weather) ctx.translate(0, -Math.round(Math.abs(Math.sin(now.time * 7)) * joy * 8 * k) / k);
  else {
    // Turns around a point between the feet, so that the radio rocks where it stands.
    ctx.translate(240, 452);
    ctx.rotate(Math.sin(beat * 8) * joy * 0.022);
    ctx.translate(-240, -452);
  }
  housing('body', drawBody, (still) => {
    shine(still, 240, 210, 250, '#ffdc9c', 0.95);
    fill(still, box(58, 152, 364, 36, 9), '#fff0d0');
  });
  drawTime(scene);
  const needle = needleAt(scene, weather);
  at(ctx, 240 + needle, 170, () => line(ctx, shape('M0 -16V16'), '#ff5b3f', 5));
  at(ctx, 355, 375, () => line(ctx, shape('M0 -6V-22'), '#f4e3c4', 6), needle / 60);
  // Ends the hop or the tilt: cloud and notes don't dance along.
  ctx.restore();
  if (weather) cloud(scene, weather);
  const notes = joy > 0 ? 6 : 3;
  for (let note = 0; note < notes; note += 1) {
    const up = cycle(now, 4, note / 3 + (note > 2 ? 0.17 : 0));
    const x = note > 2 ? 250 + (note - 3) * 36 : 116 + note * 34;
    // The first three notes fade as the weather turns bad; the other three, which rise in between
    // them, are as strong as the joy.
    ctx.globalAlpha = Math.sin(up * Math.PI) * (note > 2 ? joy : 1 - (weather?.bad ?? 0));
    at(ctx, x + Math.sin(up * 7) * 10, 112 - up * 76, () => {
      fill(ctx, disc(0, 0, 9, 7, -0.4), '#e2574a');
      line(ctx, shape('M8 -2V-28C12 -20 20 -20 20 -12'), '#e2574a', 4);
    });
  }
  ctx.globalAlpha = 1;
};
