import { glow } from '../kit/fairyLights';
import { fill, line, puffy } from '../kit/materials';
import { at, blob, box, disc, polygon, shape, together } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { type Building, type Ctx, type Scene, stacked } from './building';

const hive = blob(240, 258, 10, (index) => [222, 208, 186, 196, 226, 214, 226, 196, 186, 208][index] ?? 200);

function bee(ctx: Ctx, { stage, now, hour }: Scene, x: number, y: number, faces: -1 | 1, phase: number): void {
  at(
    ctx,
    x,
    y,
    () => {
      const wing = 8 + swing(now, 0.25, phase) * 3;
      fill(ctx, together(disc(3, -11, 6, wing, 0.4), disc(-6, -11, 6, wing, -0.4)), 'rgba(225,240,255,.9)');
      stage.part('bee', hour, 26, (pen) => {
        puffy(pen, disc(0, 0, 15, 10), '#ffc928', 5, 0.2);
        line(pen, shape('M-4 -8V8M4 -8V8'), '#3b2412', 4);
        fill(pen, disc(13, -1, 5), '#3b2412');
      });
    },
    0,
    faces,
    1,
  );
}

/** Bees come from outside, turn the lamps, and fly on to the other side. On the hour one sees to several. */
function errands(ctx: Ctx, scene: Scene): void {
  const share = Math.ceil(scene.switches.length / 9);
  for (const [index, { x, y, at: time }] of scene.switches.entries()) {
    const way = (scene.beat - time) / 1.4;
    if (index % share > 0 || Math.abs(way) > 1) continue;
    const side = index % 2 ? 1 : -1;
    const far = Math.abs(way) ** 1.5;
    // The last stretch is out of sight: they grow out of the distance and vanish into it.
    const size = Math.min(1, (1 - Math.abs(way)) * 4);
    const goal = (way < 0 ? side : -side) * (250 + (index % 3) * 20);
    const flyX = x + (240 + goal - x) * far;
    const flyY = y + Math.sin(far * 4 + index) * 46 * far - 120 * far * (1 - far);
    at(ctx, flyX, flyY, () => bee(ctx, scene, 0, 0, side === 1 ? -1 : 1, index / 5), 0, size * 0.95);
  }
}

export const beehive: Building = {
  ...stacked(240, 262, 37, 29),
  size: [42, 33],
  pane: (x, y, width, height) =>
    polygon(
      [x - width / 2, y],
      [x - width / 4, y - height / 2],
      [x + width / 4, y - height / 2],
      [x + width / 2, y],
      [x + width / 4, y + height / 2],
      [x - width / 4, y + height / 2],
    ),
  lamp: '#fff2a6',
  dark: '#8f560a',
  visit: (_x, _y, order) => order * 0.8,
  back(ctx) {
    line(ctx, shape('M60 34C140 6 340 8 432 40'), '#7a4a22', 15);
    for (const [x, y, turn] of [
      [70, 28, -0.5],
      [402, 20, 0.5],
      [436, 52, 1],
    ] as const) {
      at(ctx, x, y, () => puffy(ctx, disc(0, 0, 26, 12), '#62a845', 6), turn);
    }
    puffy(ctx, hive, '#a8680c', 18);
    ctx.save();
    ctx.clip(hive);
    for (let y = 52; y < 470; y += 31)
      line(ctx, shape(`M10 ${y}C120 ${y + 18} 360 ${y + 18} 470 ${y}`), 'rgba(150,80,5,.22)', 4);
    ctx.restore();
    line(ctx, shape('M58 36V58'), '#5b3a1e', 3);
    puffy(ctx, box(44, 58, 28, 34, 8), '#c98a2a', 5);
    fill(ctx, box(49, 64, 18, 22, 5), '#f3dca0');
  },
  lamps(ctx) {
    ctx.save();
    ctx.globalCompositeOperation = 'source-atop';
    glow(ctx, 240, 262, 230, '#ffab2e', 0.34);
    ctx.restore();
    glow(ctx, 58, 75, 54, '#ffd36b', 0.75);
    fill(ctx, box(49, 64, 18, 22, 5), '#fff3bd');
  },
  front(ctx, scene) {
    const { stage, now, light, hour } = scene;
    for (let index = 0; index < 4; index += 1) {
      const turn = (cycle(now, 4, index / 4) + index * 0.07) * Math.PI * 2;
      const x = 240 + Math.cos(turn) * 205;
      const y = 250 + Math.sin(turn * 2 + index) * 60 + (index - 1.5) * 90;
      // At night each carries a light.
      if (light.dark > 0)
        at(ctx, x, y, () => stage.part('gleam', hour, 34, (pen) => glow(pen, 0, 0, 34, '#ffe27a', 0.8 * light.dark)));
      bee(ctx, scene, x, y, Math.sin(turn) > 0 ? -1 : 1, index / 4);
    }
    errands(ctx, scene);
  },
};
