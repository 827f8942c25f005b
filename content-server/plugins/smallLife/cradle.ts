import { REST } from '../kit/act';
import { mix } from '../kit/colour';
import { fill, line, outward, puffy, rod } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { sunlit } from '../kit/sunlight';
import { cycle } from '../kit/time';
import { type Ctx, type Life, type Light, litPart } from './life';

const BALLS = 5;

/** How many swing together. Around the full minute more and more join in, and on it the whole office goes out. */
function swingers(beat: number): number {
  if (beat >= REST) return 1;
  // A ball only ever joins or leaves while all hang straight.
  const half = Math.floor(beat + 0.36);
  return Math.max(1, BALLS - Math.abs(half) * 2);
}

/** Steel shows the room around it: the window by day, the lamp by night. */
function steel(ctx: Ctx, { dark, side }: Light): void {
  puffy(ctx, disc(0, 0, 22), '#9aa6b8', 12, 0.35);
  const sky = mix('#ffffff', '#aab4dc', dark);
  fill(ctx, disc(0, 0, 22), outward(ctx, -7, -9, 33, sky, '#c3ccd9', '#6d788a', '#47505f'));
  const shine = mix('#ffffff', '#ffc061', dark);
  at(ctx, -2 - side * 7, -10, () => fill(ctx, disc(0, 0, 6 + dark * 2, 4.4 + dark), shine), -0.6 * side);
  line(ctx, shape('M-14 12C-6 18 6 18 14 12'), 'rgba(255,170,110,.6)', 4);
}

export const cradle: Life = {
  back(ctx, light) {
    puffy(ctx, box(40, 408, 400, 48, 14), '#7a4a32', 14, 0.35);
    fill(ctx, box(60, 414, 360, 7, 3), 'rgba(255,220,180,.35)');
    for (const x of [84, 396]) rod(ctx, shape(`M${x} 412V70`), '#b3bcc9', 13, { shine: 0.8 });
    rod(ctx, shape('M84 66H396'), '#c9d1dc', 15, { shine: 0.8 });
    sunlit(ctx, light);
  },
  live(stage, now, beat, light) {
    const { ctx } = stage;
    const way = cycle(now, 2, 0.18);
    const swingBy = Math.sin(way * Math.PI * 2) * 0.5;
    const many = swingers(beat);
    for (let ball = 0; ball < BALLS; ball += 1) {
      const isOut = swingBy < 0 ? ball < many : ball >= BALLS - many;
      const angle = isOut ? swingBy : 0;
      const hook = 240 + (ball - 2) * 44;
      const x = hook + Math.sin(angle) * 258;
      const y = 68 + Math.cos(angle) * 258;
      const thread = new Path2D(`M${hook - 9} 68L${x.toFixed(1)} ${(y - 19).toFixed(1)}L${hook + 9} 68`);
      line(ctx, thread, mix('#8d96a8', '#a9a3c4', light.dark), 2);
      at(ctx, x, y, () => litPart(stage, 'ball', light, 42, (still) => steel(still, light)));
    }
    // Click.
    const since = (way % 0.5) * 2;
    if (since > 0.24 || many === BALLS) return;
    const struck = way < 0.5 ? 240 - 88 : 240 + 88;
    ctx.save();
    ctx.globalAlpha = 1 - since / 0.24;
    at(ctx, struck, 326, () => line(ctx, shape('M0 -32V-46M-17 -28L-25 -40M17 -28L25 -40'), '#f5a13a', 4));
    ctx.restore();
  },
};
