import { line } from '../kit/materials';
import { at, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { TRACK } from './meadow';

const WIDE = 22;
const TURN = 16;

const strand = shape(`M0 0V${-TRACK}`);
const twist = new Path2D();
for (let y = 10 - TRACK; y < -20; y += TURN) {
  twist.moveTo(-5.2, y + 4.5);
  twist.lineTo(5.2, y - 4.5);
}

/** From the tree to the goat, `long` being the way between them; what isn't needed lies in narrower turns. */
export function paintRope(stage: Stage, angle: number, long: number): void {
  const picture = stage.drawn('rope', '', TRACK, (ctx) => {
    ctx.translate(WIDE / 2, TRACK);
    line(ctx, strand, '#5a1c18', 17);
    line(ctx, strand, '#fff6e2', 13);
    line(ctx, twist, '#e2452f', 7);
  });
  const width = (picture.width * WIDE) / TRACK;
  const draw = () => stage.ctx.drawImage(picture, 0, 0, width, picture.height, -WIDE / 2, -long, WIDE, long);
  at(stage.ctx, 0, 0, draw, angle);
}
