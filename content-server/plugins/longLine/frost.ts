import { between, during, swell } from '../kit/act';
import { tinted } from '../kit/daylight';
import { sceneLight } from '../kit/heavens';
import { dot, fill, line, puffy } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, box, disc, shape, together } from '../kit/shapes';
import { type Ctx, type Place, part, type Scene } from './line';
import { cornerOf } from './writing';

/** When the tongue comes loose. */
const LOOSE = 4.1;
/** Where it looks out of the snow, beside the numerals. */
const [HOLE, SNOW] = [82, 425] as const;

/** From the front and a little from the side, looking to the right; its mouth is at 16, 8. */
function drawMouse(ctx: Ctx, stuck: boolean): void {
  puffy(ctx, shape('M-20 50C-24 24 -16 12 0 12C16 12 24 24 20 50Z'), '#9a9fb6', 7, 0.25);
  puffy(ctx, together(disc(-17, -16, 13), disc(11, -19, 13)), '#a5a9bd', 5, 0.3);
  fill(ctx, together(disc(-16, -15, 7), disc(12, -18, 7)), '#f0b3bd');
  puffy(ctx, disc(0, 0, 22, 19), '#b4b8ca', 8, 0.3);
  // Somebody knitted it a scarf.
  line(ctx, shape('M-16 17Q2 27 18 16M-9 21L-14 37'), '#3f9d5c', 8);
  fill(ctx, disc(21, 1, 4.6), '#e2748a');
  if (stuck) {
    fill(ctx, together(disc(-3, -5, 6), disc(11, -6, 6)), '#ffffff');
    fill(ctx, together(disc(-1, -5, 2.6), disc(13, -6, 2.6)), '#22151f');
  } else fill(ctx, together(disc(-1, -5, 3.4), disc(12, -6, 3.4)), '#22151f');
}

/** Somebody asks for candy after all. In frost like this a tongue sticks to it. */
export function drawLicker(scene: Scene, [left, top]: Place, size: number): void {
  const { stage, now, light } = scene;
  const time = sinceOf(now, 3223, 6);
  if (time === 0) return;
  const { ctx } = stage;
  const [x, y] = cornerOf(now.digits[2]);
  const [candyX, candyY] = [left + x * size - 9, top + y * size];
  const up = during(time, 0.1, 5.8, 0.5);
  const stuck = time > 1.6 && time < LOOSE + 0.5;
  // Three times it pulls, each time harder; then it sits down in the snow.
  const pull = time > 1.7 && time < LOOSE ? Math.abs(Math.sin((time - 1.7) * 3.93)) * between(time, 1.4, 3.4) : 0;
  const falls = swell(time, LOOSE, LOOSE + 0.9);
  const [mouseX, mouseY] = [HOLE - pull * 20 - falls * 12, SNOW - 34 + (1 - up) * 66 + falls * 8];
  if (time > 1.1 && time < LOOSE) {
    const tongue = new Path2D();
    tongue.moveTo(mouseX + 14, mouseY + 9);
    const reach = between(time, 1.1, 1.4);
    tongue.quadraticCurveTo(
      (mouseX + candyX) / 2 + 8,
      (mouseY + candyY) / 2 + 12 * (1 - pull) + 4,
      mouseX + 14 + (candyX - mouseX - 14) * reach,
      mouseY + 9 + (candyY - mouseY - 9) * reach,
    );
    line(ctx, tongue, '#c9405a', 8 - pull * 2);
    line(ctx, tongue, '#f2808e', 5 - pull);
  }
  ctx.save();
  ctx.clip(box(0, 0, 480, SNOW));
  at(
    ctx,
    mouseX,
    mouseY,
    () =>
      part(scene, `mouse ${stuck}`, 54, (still) => {
        drawMouse(still, stuck);
      }),
    pull * -0.22 - falls * 0.4,
  );
  ctx.restore();
  // The hole that it looks out of.
  at(
    ctx,
    HOLE - 4,
    SNOW,
    () =>
      stage.part('hole', light.tint, 50, (still) => {
        puffy(still, shape('M-42 4C-38 -8 -20 -10 -10 -5C2 -11 24 -11 40 4C30 14 -30 14 -42 4Z'), '#ffffff', 7, 0.2);
        tinted(still, sceneLight(light));
      }),
    0,
    up,
  );
  if (!falls) return;
  for (let flake = 0; flake < 8; flake += 1)
    dot(ctx, mouseX - 30 + flake * 9, SNOW - falls * (14 + ((flake * 7) % 5) * 8), '#ffffff', 4.5);
}
