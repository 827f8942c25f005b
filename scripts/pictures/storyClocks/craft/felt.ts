/*
 * Paints felt and the thread sewn on it. The coloured shape and its shaded edges come first, then
 * the fibres over them; a seam is one dashed line drawn twice, shadow before thread. The clip,
 * dashes and shifts are undone at the end, so a caller can go on drawing.
 */
import { chance } from '../../../../content-server/plugins/kit/chance';
import { clear, darker, lighter } from '../../../../content-server/plugins/kit/colour';
import { inside, lifted, line } from '../../../../content-server/plugins/kit/materials';
import type { Frame } from '../../../../content-server/plugins/kit/sculpt';

type Ctx = CanvasRenderingContext2D;

/** A piece of felt: soft at its edge, full of short fibres that lie every way. `frame` is where they are strewn. */
export function felt(ctx: Ctx, path: Path2D, colour: string, frame: Frame, height = 8): void {
  lifted(ctx, path, colour, height, 0.4);
  inside(ctx, path, clear(darker(colour, 0.6), 0.5), 14, -3, -6);
  inside(ctx, path, clear(lighter(colour, 0.6), 0.6), 9, 2, 4);
  // The seed comes from the frame alone: (-44, -73) with a width of 88 gives -439, whatever the
  // colour.
  const next = chance(Math.round(frame.left * 7 + frame.top * 3 + frame.width));
  ctx.save();
  // Fibres are strewn over the whole rectangle of the frame, so the clip cuts off what falls
  // outside the shape.
  ctx.clip(path);
  ctx.lineCap = 'round';
  // One fibre for 22 square units: a patch of 88 by 146 gets 584.
  const count = (frame.width * frame.height) / 22;
  for (let fibre = 0; fibre < count; fibre += 1) {
    const [x, y, angle] = [frame.left + next() * frame.width, frame.top + next() * frame.height, next() * 7];
    const long = 4 + next() * 9;
    const tone = next() > 0.5 ? lighter(colour, 0.7) : darker(colour, 0.5);
    ctx.strokeStyle = clear(tone, 0.1 + next() * 0.2);
    ctx.lineWidth = 0.5 + next() * 0.8;
    ctx.beginPath();
    ctx.moveTo(x, y);
    ctx.quadraticCurveTo(
      x + Math.cos(angle) * long * 0.5 + next() * 4 - 2,
      y + Math.sin(angle) * long * 0.5 + next() * 4 - 2,
      x + Math.cos(angle) * long,
      y + Math.sin(angle) * long,
    );
    ctx.stroke();
  }
  ctx.restore();
}

/** Thick thread that goes in and out along a line. */
export function stitches(ctx: Ctx, path: Path2D, colour: string, width = 3.4, long = 9): void {
  ctx.save();
  ctx.setLineDash([long, long * 0.85]);
  ctx.translate(0, 1.6);
  line(ctx, path, 'rgba(40,16,30,.34)', width);
  ctx.translate(0, -1.6);
  line(ctx, path, colour, width);
  ctx.restore();
}
