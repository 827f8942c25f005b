/*
 * Describes a desert at dusk under a dome, with a cactus that would like to walk away. The dunes
 * stand still, but the cactus is drawn in `live`, because it hops, leans and stretches. `ideasAt`
 * gives the state of its occasional flowering, or null, and `bloom` and `waterDrop` draw from
 * that. A change of digit takes precedence over the dance for the lean, and the numerals change by
 * losing and gaining sand.
 */
import { between, REST, swell } from '../kit/act';
import { chance } from '../kit/chance';
import { mix } from '../kit/colour';
import { bulbOf, glow } from '../kit/fairyLights';
import { dot, downward, fill, line, puffy } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { bloom, ideasAt, waterDrop } from './bloom';
import type { Vessel } from './vessel';

const dome = shape('M28 342C28 194 120 82 240 82C360 82 452 194 452 342Z');

/** Lights that somebody has hung on the cactus. */
const lights = [
  [176, 206],
  [194, 214],
  [213, 208],
  [176, 252],
  [194, 261],
  [213, 255],
  [124, 226],
  [262, 206],
] as const;

/**
 * Begins two beats before the change, is full from -0.4 to 1 and is over at 3.
 */
const stir = (beat: number): number => between(beat, -2, -0.4) * (1 - between(beat, 1, 3));

export const desert: Vessel = {
  glass: dome,
  shine: 'M54 306C62 234 98 168 150 130M50 322V320',
  time: { y: 448, size: 112, colour: '#ffe6bd' },
  // Always a minute past sunset; only how much of it is left follows the hour outside.
  sky(ctx, { dark }) {
    const colours = [
      ['#4b429a', '#17154a'],
      ['#d65f82', '#4c2c72'],
      ['#ffb35c', '#b24a6c'],
      ['#ffe3a0', '#f08a5c'],
    ].map(([day = '', night = '']) => mix(day, night, dark));
    fill(ctx, dome, downward(ctx, 84, 336, ...colours));
    // The sun sinks by 16 units as it gets dark, from 284 to 300.
    fill(ctx, disc(326, 284 + dark * 16, 46), mix('#fff1c0', '#ffc07a', dark));
  },
  things(ctx) {
    puffy(ctx, shape('M10 314C90 256 190 282 250 300C330 322 400 276 470 306V380H10Z'), '#d9763f', 8);
    puffy(ctx, shape('M10 332C110 296 180 326 270 322C350 318 410 326 470 322V390H10Z'), '#f0a35c', 8);
    puffy(ctx, disc(364, 334, 16, 20), '#57ab6c', 7);
    puffy(ctx, disc(390, 338, 11, 13), '#57ab6c', 5);
  },
  live(stage, now, beat, dark) {
    const { ctx } = stage;
    // Stars and sand share this one sequence. The twenty stars take four numbers each, so another
    // star would also move every grain.
    const next = chance(14);
    const shown = 0.45 + dark * 0.55;
    for (let star = 0; star < 20; star += 1) {
      // By day a star gets no brighter than 0.45, in full darkness it reaches 1.
      const shine = (0.5 + 0.5 * swing(now, 2, next())) * shown;
      dot(ctx, 90 + next() * 300, 100 + next() * 90, `rgba(255,240,210,${shine.toFixed(2)})`, 1 + next() * 1.4);
    }
    // It has somewhere to be: when the minute is over, it sets out, and thinks better of it.
    const step = swell(beat, -0.1, 0.45) + swell(beat, 0.5, 1);
    const ideas = ideasAt(now);
    const lean = beat < REST ? stir(beat) * Math.sin(beat * 7) * 0.07 : (ideas?.lean ?? 0);
    at(
      ctx,
      194,
      330 - step * 26,
      () => {
        // The pivot is at the foot, so leaning and stretching leave the cactus standing where it
        // is. This moves the origin up to its middle at 194, 240, which is what the flowers are
        // measured from.
        ctx.translate(0, -90);
        stage.part('cactus', dark.toFixed(2), 104, (still) => {
          at(still, -194, -240, () => {
            puffy(
              still,
              shape(
                'M172 330V180C172 148 216 148 216 180V330ZM178 266H148C122 266 112 250 112 230V212C112 194 136 194 136 212V228C136 238 140 242 150 242H178ZM210 242H236C246 242 250 238 250 226V198C250 180 274 180 274 198V228C274 252 262 266 238 266H210Z',
              ),
              mix('#3f9a63', '#2c6a62', dark),
              11,
            );
            for (let y = 176; y < 322; y += 17) line(still, shape(`M186 ${y}l4 -5M202 ${y + 7}l4 -5`), '#d8f0c0', 2.5);
            for (let petal = 0; petal < 5; petal += 1)
              at(still, 194, 154, () => puffy(still, disc(0, -9, 6, 10), '#ff6f91', 3, 0.15), -1.2 + petal * 0.6);
            fill(still, disc(184, 202, 3.2), '#17353a');
            fill(still, disc(204, 202, 3.2), '#17353a');
            // The cord and its bulbs only hang there when it is getting dark; body, flower and
            // eyes are already painted by then.
            if (dark <= 0) return;
            line(still, shape('M172 200C186 218 204 218 216 202M172 246C186 266 204 266 216 250'), '#1d3f3c', 1.6);
            for (const [index, [x, y]] of lights.entries()) {
              glow(still, x, y, 24, bulbOf(index), dark * 0.7);
              fill(still, disc(x, y, 3.8), bulbOf(index));
            }
          });
        });
        // While it has ideas, `bloom` draws the eyes. Otherwise it blinks during the last 0.2 of
        // every four seconds, with strokes in its own green across both eyes.
        if (ideas) bloom(stage, ideas, dark);
        else if (cycle(now, 4) > 0.95) line(ctx, shape('M-15 -38H-5M5 -38H15'), '#57ab6c', 9);
      },
      lean,
      1,
      1 + (ideas?.stretch ?? 0),
    );
    // Drawn outside the turn above, in the coordinates of the scene, so the drop falls straight
    // however the cactus leans.
    if (ideas) waterDrop(ctx, ideas);
    for (let grain = 0; grain < 16; grain += 1) {
      // The grains fade to nothing at both edges, which hides their return to the left.
      const across = cycle(now, 4, next());
      const shown = Math.sin(across * Math.PI).toFixed(2);
      dot(ctx, 20 + across * 440, 296 + next() * 30 - Math.sin(across * 6) * 8, `rgba(255,225,170,${shown})`, 1.6);
    }
    // Every twelve seconds a tumbleweed comes by.
    const way = cycle(now, 12, 0.3);
    at(
      ctx,
      -40 + way * 560,
      314 - Math.abs(Math.sin(way * 22)) * 26,
      () => {
        for (const turn of [0, 0.8, 1.6, 2.4]) line(ctx, disc(0, 0, 17, 9, turn), '#8a5a34', 2.6);
      },
      way * 26,
    );
  },
  front: (ctx) => puffy(ctx, box(18, 338, 444, 120, [18, 18, 50, 50]), '#a8452f', 13),
  // The numerals are full of sand: it runs out of the old one and up into the new.
  change(ctx, beat, { old, fresh, write }) {
    const isOld = beat < 0.5;
    // The old digit is empty at beat 0.5, which is when the new one takes over and fills until
    // 1.3.
    const full = isOld ? 1 - between(beat, 0, 0.5) : between(beat, 0.5, 1.3);
    // A faint digit stays visible as the empty vessel for the sand.
    ctx.globalAlpha = 0.2;
    write(isOld ? old : fresh);
    ctx.globalAlpha = 1;
    ctx.save();
    // The top edge of the clip is the level of the sand: -56 when full, 0 at half, 56 when empty.
    ctx.clip(box(-44, 56 - full * 112, 88, 120));
    write(isOld ? old : fresh);
    ctx.restore();
    const next = chance(61);
    if (beat < 0 || beat > 1.3) return;
    for (let grain = 0; grain < 22; grain += 1) {
      const fall = (beat * 1.7 + next() + 4) % 1;
      const x = (next() - 0.5) * (isOld ? 40 : 16);
      // Under the old digit the grains trickle out below it. Above the new one they fall from -56,
      // and ever less far as the level rises to meet them.
      dot(ctx, x, isOld ? 46 + fall * 18 : -56 + fall * 100 * (1 - full), '#ffd9a0', 1.8);
    }
  },
};
