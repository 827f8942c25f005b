/*
 * Shows the numerals as piped icing on a cake with two candles. Cake, plate and decorations form
 * the back layer, painted for one tint at a time. The live part draws the taster, the flames and,
 * while a numeral is being written, the piping bag. The bag follows the same pen position up to
 * which the numeral is laid, so its nozzle stays at the end of the icing.
 */
import { between } from '../kit/act';
import { mix } from '../kit/colour';
import { tinted } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { roomLight } from '../kit/heavens';
import { downward, fill, line, outward, puffy, rod } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { swing } from '../kit/time';
import { dashes, type Line, row } from './line';
import { drawTaster } from './taster';
import { onRail } from './writing';

const SIZE = 1.06;
const places = row(308, 86, 12);

/** Middle of the piping bag, above its nozzle. */
const BAG = -76;

const CANDLES = [
  [212, '#5cc8e8'],
  [268, '#ffc83d'],
] as const;

export const icing: Line = {
  places,
  size: SIZE,
  draw(ctx, path) {
    rod(ctx, path, '#b81545', 18, { shine: 0.22 });
    // The nozzle leaves ridges.
    dashes(ctx, path, 'rgba(84,4,36,.4)', 17, [1.6, 6]);
  },
  back(ctx, light) {
    puffy(ctx, disc(240, 426, 226, 34), '#cfd8e6', 10);
    puffy(ctx, shape('M36 180V400C36 438 444 438 444 400V180Z'), '#fff1dc', 16);
    puffy(ctx, disc(240, 180, 204, 52), '#ffc2d4', 10, 0.15);
    puffy(
      ctx,
      shape(
        'M36 180C60 226 420 226 444 180C452 210 448 246 432 246C418 246 420 222 406 224C392 228 396 262 380 262C364 262 366 234 350 236C334 238 340 254 324 254C310 254 312 240 296 240C282 240 284 268 268 268C252 268 254 240 238 240C224 240 226 256 210 256C194 256 198 238 182 238C166 238 168 266 152 266C136 266 140 234 124 232C108 230 110 252 96 252C82 252 84 224 70 222C56 220 58 240 48 238C34 236 30 204 36 180Z',
      ),
      '#ffc2d4',
      9,
      0.2,
    );
    // The dots along the foot follow the round of the cake: the outer ones sit at 418, the middle
    // one at 418 + 13 = 431.
    for (let index = 0; index < 9; index += 1) {
      const x = 66 + index * 43.5;
      puffy(ctx, disc(x, 418 + Math.sin((index / 8) * Math.PI) * 13, 18, 15), '#ffb0c8', 7, 0.2);
    }
    for (const [x, y] of [
      [92, 168],
      [388, 168],
      [166, 200],
      [314, 200],
      [166, 146],
      [314, 146],
    ] as const) {
      puffy(ctx, disc(x, y, 21, 14), '#ffffff', 7, 0.2);
      puffy(ctx, disc(x, y - 14, 13), '#d3203f', 6, 0.2);
      line(ctx, shape(`M${x} ${y - 25}q4 -12 13 -15`), '#4f9d4a', 3);
    }
    for (const [x, colour] of CANDLES) {
      puffy(ctx, box(x - 6, 100, 12, 74, 4), colour, 5, 0.2);
      line(ctx, shape(`M${x - 6} 122l12 -8M${x - 6} 144l12 -8M${x - 6} 166l12 -8M${x} 100v-8`), '#ffffff', 3);
    }
    for (const y of [286, 330]) puffy(ctx, disc(240, y, 9.5), '#b81545', 6, 0.3);
    // At night the cake is lit by its own candles, and stays cream.
    tinted(ctx, mix(roomLight(light), '#fff0d4', light.dark * 0.75));
    // What follows is for the dark; by day the layer is finished here.
    if (light.dark < 0.1) return;
    ctx.save();
    // From here on paint lands only where the layer already has some, so shadow and candlelight
    // don't spill past cake and plate. This needs the layer to be on a picture of its own.
    ctx.globalCompositeOperation = 'source-atop';
    ctx.globalAlpha = light.dark;
    fill(ctx, box(0, 0, 480, 480), downward(ctx, 390, 470, 'rgba(90,40,90,0)', 'rgba(90,40,90,.3)'));
    fill(ctx, disc(240, 150, 230, 230), outward(ctx, 240, 150, 230, 'rgba(255,222,150,.26)', 'rgba(255,214,150,0)'));
    ctx.restore();
  },
  live(scene) {
    const { stage, now, light, pen, beat } = scene;
    const { ctx } = stage;
    drawTaster(scene);
    for (const [index, [x]] of CANDLES.entries()) {
      // The flames sway by themselves, and more wildly while the bag is at work near them. The tip
      // takes the whole lean, the inner flame half of it, and the foot stays on the wick.
      const lean = swing(now, 1, index * 0.4) * 4 + (pen ? Math.sin(beat * 9 + index) * 5 * pen.near : 0);
      const reach = 34 + light.dark * (30 + swing(now, 2, index * 0.3) * 3);
      const halo = () => stage.part('halo', '', 34, (still) => glow(still, 0, 0, 34, '#ffc850', 0.6));
      // The halo is painted once with a radius of 34 and scaled: by day to 1, in full darkness to
      // 64 / 34, about 1.9, with a slight flicker.
      at(ctx, x, 76, halo, 0, reach / 34);
      fill(
        ctx,
        new Path2D(`M${x} 92C${x - 13} 84 ${x - 7} 68 ${(x + lean).toFixed(0)} 52C${x + 9} 70 ${x + 13} 84 ${x} 92Z`),
        '#ff9a2e',
      );
      fill(
        ctx,
        new Path2D(
          `M${x} 91C${x - 6} 86 ${x - 4} 78 ${(x + lean * 0.5).toFixed(0)} 68C${x + 5} 79 ${x + 6} 86 ${x} 91Z`,
        ),
        '#fff0a0',
      );
    }
    const place = pen && places[pen.index];
    // Without a pen, or with one that is still entirely away, there is no bag.
    if (!pen?.near || !place) return;
    // The piping bag: its nozzle draws the old icing back in, then writes on.
    // Until the minute is full it waits above the numeral.
    const waits = 1 - between(beat, 0, 0.08);
    const [endX, endY] = onRail(pen.digit, pen.share);
    // Waiting fully, this gives 0, -62, above the middle of the numeral; not waiting at all, it
    // gives the end of the line. The short step between them happens right after the full minute.
    const [x, y] = [endX * (1 - waits), endY + (-62 - endY) * waits];
    // When far is 1 the bag hangs 90 higher, 10 to the right and more tilted; it arrives and
    // leaves along that line.
    const far = 1 - pen.near;
    // While it presses, the bag gets wider by as much as it gets shorter, at most 0.04 either way.
    const press = beat > 0 && beat < 1.2 ? Math.sin(beat * 26) * 0.04 : 0;
    ctx.save();
    // Halfway near it is already opaque, so it fades at a distance and not over the numeral.
    ctx.globalAlpha = Math.min(1, pen.near * 2);
    at(
      ctx,
      place[0] + x * SIZE + far * 10,
      place[1] + y * SIZE - far * 90,
      () => {
        // The part is centred on the middle of the bag, so its reach of 92 covers it from top to
        // nozzle. The shift back inside keeps the nozzle's tip near the origin, and the tilt and
        // the pressing pivot there.
        ctx.translate(0, BAG);
        stage.part('bag', light.tint, 92, (still) => {
          still.translate(0, -BAG);
          puffy(still, shape('M-5 -3L-13 -34H13L5 -3Z'), '#b9c3d2', 5);
          line(still, shape('M-7 -10L-3 -32M1 -8V-32M7 -10L6 -32'), '#8793a8', 1.6);
          puffy(still, shape('M-14 -32C-40 -74 -44 -104 -22 -122H22C44 -104 40 -74 14 -32Z'), '#fffaf2', 12);
          fill(
            still,
            shape('M-13 -36C-30 -64 -35 -80 -32 -92C-12 -84 12 -98 33 -88C34 -76 28 -62 13 -36Z'),
            'rgba(226,69,111,.62)',
          );
          puffy(
            still,
            shape('M-20 -120C-34 -140 -22 -150 -10 -142C-4 -154 8 -152 12 -142C26 -150 34 -136 20 -120Z'),
            '#fffaf2',
            6,
          );
          line(still, shape('M-20 -121H20'), '#5cc8e8', 6);
          tinted(still, roomLight(light));
        });
      },
      0.16 + far * 0.2,
      1 + press,
      1 - press,
    );
    ctx.restore();
  },
};
