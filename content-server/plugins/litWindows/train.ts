import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, puffy } from '../kit/materials';
import { at, box, disc, polygon, shape } from '../kit/shapes';
import { EDGE } from '../kit/stage';
import { cycle, swing } from '../kit/time';
import type { Building, Ctx, Scene } from './building';

const wheels = [96, 150, 330, 384] as const;

/** The train runs to the left into a tunnel, and has left it a good second later. */
const [MOUTH, EXIT, PASSAGE] = [-0.75, 0.95, 0.8];

function tunnel(ctx: Ctx, { stage, beat, hour, switches }: Scene): void {
  if (switches.length === 0 || beat < MOUTH || beat > EXIT + PASSAGE) return;
  const from = ((beat - EXIT) / PASSAGE) * (EDGE + 60) - 30;
  const to = ((beat - MOUTH) / PASSAGE) * (EDGE + 60) - 30;
  ctx.save();
  // The light slants into the mouth of the tunnel.
  ctx.clip(polygon([from + 26, 0], [to + 26, 0], [to - 26, EDGE], [from - 26, EDGE]));
  stage.still('tunnel', hour, (pen) => {
    pen.drawImage(
      stage.picture('building', hour, () => {}),
      0,
      0,
      EDGE,
      EDGE,
    );
    pen.globalCompositeOperation = 'source-atop';
    fill(pen, box(0, 0, EDGE, EDGE), 'rgba(9,14,34,.74)');
  });
  ctx.restore();
}

function sparks(ctx: Ctx, beat: number): void {
  const power = swell(beat, -0.2, 1.3);
  if (power === 0) return;
  const flash = Math.abs(Math.sin(beat * 31)) * power;
  glow(ctx, 240, 16, 15, '#bfe6ff', flash);
  for (let spark = 0; spark < 6; spark += 1) {
    const way = (beat * 3 + spark / 6) % 1;
    fill(ctx, disc(246 + way * 62, 15 + way * way * 20 - (spark % 3) * 2, 2.4 * (1 - way)), clear('#ffc44a', power));
  }
}

export const train: Building = {
  numerals: [
    [98, 86],
    [282, 86],
    [98, 252],
    [282, 252],
  ],
  step: [50, 26],
  size: [46, 22],
  pane: (x, y, width, height) => box(x - width / 2, y - height / 2, width, height, 5),
  lamp: '#ffe391',
  dark: '#105743',
  visit: (x) => 0.1 + (x / EDGE) * 0.7,
  sway(ctx, { now, beat }) {
    const rattle = Math.sin(beat * 26) * 1.3 * swell(beat, -1.9, 2.8);
    const pull = between(beat, -1.6, 0) * (1 - between(beat, 1.2, 2.8));
    // The joints of the rails, twice a second.
    ctx.translate(-5 * pull, rattle - Math.max(0, swing(now, 0.5)) * 0.9);
  },
  shade: tunnel,
  back(ctx) {
    line(ctx, shape('M200 44L240 14L280 44M214 16H266'), '#2b3a44', 5);
    line(ctx, shape('M12 440H468'), '#8a94a0', 7);
    for (let x = 22; x < 460; x += 30) fill(ctx, box(x, 444, 16, 10, 2), '#7c5238');
    for (const x of wheels) {
      puffy(ctx, disc(x, 412, 25), '#39424e', 8);
      puffy(ctx, disc(x, 412, 10), '#f2b53c', 5, 0);
    }
    puffy(ctx, box(26, 44, 428, 356, [64, 64, 26, 26]), '#13644c', 16);
    fill(ctx, box(30, 216, 420, 17), '#f7efdc');
    fill(ctx, box(34, 372, 412, 10), '#f2b53c');
    puffy(ctx, disc(50, 352, 10), '#fff3b0', 5, 0);
    puffy(ctx, disc(430, 352, 10), '#e5533d', 5, 0);
  },
  lamps(ctx) {
    glow(ctx, 50, 352, 46, '#fff0b0', 0.9);
    fill(ctx, disc(50, 352, 9), '#fffbe2');
    glow(ctx, 430, 352, 36, '#ff4a36', 0.85);
    fill(ctx, disc(430, 352, 8), '#ff8a70');
    // Light from under the floor falls on the sleepers.
    ctx.save();
    ctx.globalCompositeOperation = 'source-atop';
    for (const x of [123, 240, 357]) at(ctx, x, 442, () => glow(ctx, 0, 0, 70, '#ffd98a', 0.75), 0, 1, 0.3);
    ctx.restore();
  },
  front(ctx, { now, beat, switches }) {
    const spokes = -cycle(now, 1) * Math.PI;
    for (const x of wheels) {
      at(ctx, x, 412, () => line(ctx, shape('M-20 0H20M0 -20V20'), 'rgba(242,181,60,.55)', 3), spokes);
    }
    if (switches.length > 0) sparks(ctx, beat);
  },
};
