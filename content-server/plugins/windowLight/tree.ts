/*
 * Paints the blurred shadow of a tree in one flat colour, with as many leaves as the month allows.
 * A recursive walk from two points at the right adds branches to one path and leaves to another.
 * Nothing is drawn until both are complete, so the whole tree takes two paint calls.
 */
import { chance } from '../kit/chance';
import { fill, line } from '../kit/materials';
import { moved, shape } from '../kit/shapes';

type Ctx = CanvasRenderingContext2D;

const leaf = shape('M0 0C6 -10 20 -12 34 0C20 10 6 9 0 0Z');

/** How many of its leaves the tree in front of the window has, by month. */
const LEAVES = [0, 0, 0.05, 0.35, 0.9, 1, 1, 1, 0.95, 0.6, 0.15, 0] as const;

/** Its shadow: out of focus, since it stands across the street. */
export function paintBranches(ctx: Ctx, month: number, colour: string): void {
  const leaves = LEAVES[Math.floor(month)] ?? 1;
  const next = chance(15);
  // A canvas filter ignores the transform, so the radius is scaled by hand: at scale 2 it is
  // 7.2px.
  ctx.filter = `blur(${(3.6 * ctx.getTransform().a).toFixed(1)}px)`;
  const wood = new Path2D();
  const green = new Path2D();
  const grow = (x: number, y: number, way: number, long: number, order: number): void => {
    const [toX, toY] = [x + Math.cos(way) * long, y + Math.sin(way) * long];
    wood.moveTo(x, y);
    wood.lineTo(toX, toY);
    if (order > 1) {
      for (let index = 0; index < 4; index += 1) {
        const share = next();
        const turn = way + (next() - 0.5) * 3;
        if (next() < leaves)
          green.addPath(moved(leaf, x + (toX - x) * share, y + (toY - y) * share, turn, 0.7 + next() * 0.5));
      }
    }
    // Ends the recursion: a start at order 0 yields 31 branches, one at order 2 yields 7.
    if (order === 4) return;
    grow(toX, toY, way + 0.25 + next() * 0.4, long * 0.8, order + 1);
    grow(toX, toY, way - 0.25 - next() * 0.4, long * 0.76, order + 1);
  };
  grow(505, 130, Math.PI * 0.95, 100, 0);
  grow(505, 330, Math.PI * 1.02, 70, 2);
  line(ctx, wood, colour, 7);
  fill(ctx, green, colour);
  ctx.filter = 'none';
}
