import { between, REST } from '../kit/act';
import { downward, fill, inside, line, outward, puffy } from '../kit/materials';
import { disc, moved, shape } from '../kit/shapes';
import { sunlit } from '../kit/sunlight';
import { cycle, swing } from '../kit/time';
import type { Life } from './life';

const glass = shape('M188 92L166 250C156 300 176 338 196 352H284C304 338 324 300 314 250L292 92Z');

/** Size and way of each blob, and the side to which it draws back when two others have something to settle. */
const BLOBS = [
  [0, 232, 31, 376],
  [0.35, 256, 24, 76],
  [0.62, 222, 19, 376],
  [0.82, 250, 27, 76],
] as const;

/** Where the two envoys meet. */
const TABLE = 208;

/** One comes from above, one from below; at the full minute they become a heart, and then part as friends. */
function envoys(beat: number): Path2D {
  const met = between(beat, -1.9, -0.2) - between(beat, 1.9, REST);
  const agreed = between(beat, -0.2, 0.5) - between(beat, 1.5, 2.1);
  const beating = 1 + Math.max(0, Math.sin(beat * Math.PI * 2)) * 0.1 * agreed;
  const heart = new Path2D();
  for (const [side, home] of [
    [-1, 376],
    [1, 62],
  ] as const)
    heart.addPath(disc(side * 22, (home - TABLE) * (1 - met), 26));
  if (agreed > 0)
    heart.addPath(moved(shape('M45 10C34 38 12 50 0 66C-12 50 -34 38 -45 10L0 -14Z'), 0, 0, 0, 1, agreed));
  return moved(heart, 240, TABLE, 0, beating);
}

export const lavaLamp: Life = {
  back(ctx, light) {
    puffy(ctx, shape('M196 352H284L318 458C320 466 314 470 306 470H174C166 470 160 466 162 458Z'), '#8d96ae', 15, 0.4);
    puffy(ctx, shape('M204 14H276L294 96H186Z'), '#8d96ae', 12, 0.3);
    sunlit(ctx, light);
    // Metal next to the glass catches its colour once the room is dark.
    ctx.save();
    ctx.globalCompositeOperation = 'source-atop';
    const warm = `rgba(255,120,70,${(0.2 + light.dark * 0.5).toFixed(2)})`;
    fill(ctx, disc(240, 350, 130, 70), outward(ctx, 240, 350, 110, warm, 'rgba(255,120,70,0)'));
    fill(ctx, disc(240, 96, 130, 60), outward(ctx, 240, 96, 90, warm, 'rgba(255,120,70,0)'));
    ctx.globalCompositeOperation = 'destination-over';
    const glow = 0.16 + light.dark * 0.4;
    fill(
      ctx,
      disc(240, 240, 226),
      outward(
        ctx,
        240,
        240,
        226,
        `rgba(255,120,60,${glow.toFixed(2)})`,
        `rgba(255,90,90,${(glow * 0.36).toFixed(2)})`,
        'rgba(255,90,90,0)',
      ),
    );
    ctx.restore();
    fill(ctx, glass, downward(ctx, 90, 350, '#5a1f7a', '#a82a7c', '#ff6a4a'));
  },
  live({ ctx }, now, beat) {
    ctx.save();
    ctx.clip(glass);
    const k = ctx.getTransform().a;
    // Blurred and then cut by contrast, blobs that come close run together.
    ctx.shadowColor = 'rgba(255,190,80,.8)';
    ctx.shadowBlur = 14 * k;
    const wax = new Path2D();
    wax.addPath(shape('M150 372C160 320 200 336 240 326C280 316 320 330 330 372Z'));
    wax.addPath(shape('M176 76H304C296 112 270 104 240 112C212 118 186 106 176 76Z'));
    const away = between(beat, -2, -0.8) - between(beat, 1.9, REST);
    for (const [phase, x, size, home] of BLOBS) {
      const rise = cycle(now, 4, phase);
      const y = 360 - (0.5 - 0.5 * Math.cos(rise * Math.PI * 2)) * 264;
      const stretch = 1 + Math.sin(rise * Math.PI * 4) * 0.16;
      wax.addPath(disc(x + swing(now, 4, phase * 2) * 16, y + (home - y) * away, size / stretch, size * stretch));
    }
    if (beat < REST) wax.addPath(envoys(beat));
    fill(ctx, wax, downward(ctx, 90, 350, '#ff8a5c', '#ffb347', '#ffe27a'));
    ctx.restore();
  },
  front(ctx) {
    inside(ctx, glass, 'rgba(60,10,70,.6)', 22, -4, 0);
    line(ctx, shape('M206 110L186 250C182 274 184 292 188 304'), 'rgba(255,255,255,.75)', 8);
  },
};
