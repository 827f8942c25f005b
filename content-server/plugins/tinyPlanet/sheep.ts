/*
 * Paints a sheep that looks right, scaled by `size` about its zero. The legs come first and the
 * head last, so the wool hides the tops of the legs and the head lies on the wool.
 */
import { fill, puffy } from '../kit/materials';
import { at, blob, box, disc, together } from '../kit/shapes';

export function sheep(ctx: CanvasRenderingContext2D, size: number): void {
  at(
    ctx,
    0,
    0,
    () => {
      fill(ctx, together(box(-12, -8, 5, 12, 2), box(7, -8, 5, 12, 2)), '#3a2f38');
      puffy(
        ctx,
        blob(0, -18, 14, (index) => (index % 2 ? 15 : 20)),
        '#fffaf0',
        7,
        0.25,
      );
      puffy(ctx, disc(18, -22, 8.5, 10), '#4a3d48', 5, 0.2);
      fill(ctx, together(disc(20, -25, 2), disc(15, -25, 2)), '#ffffff');
    },
    0,
    size,
  );
}
