import { createClock, variantOf } from './kit/clock';
import { mix } from './kit/colour';
import { daylightAt, lightHour, lowSun, tinted } from './kit/daylight';
import { fill, line, outward, puffy } from './kit/materials';
import { box, disc, shape } from './kit/shapes';
import { EDGE } from './kit/stage';
import { steppedMinute } from './kit/steppedMinute';
import { fish } from './suncatcher/fish';
import { around } from './suncatcher/glass';
import { moon } from './suncatcher/moon';
import { moth } from './suncatcher/moth';
import type { Pane, Scene } from './suncatcher/pane';
import { roseWindow } from './suncatcher/roseWindow';
import { sail } from './suncatcher/sail';
import { tulip } from './suncatcher/tulip';

type Ctx = CanvasRenderingContext2D;

const panes: Readonly<Record<string, Pane>> = { rose: roseWindow, moth, fish, tulip, moon, sail };

/** The middle of every dial; above it is room for the nail. */
const MIDDLE = [240, 252] as const;
const NAIL = -238;

function drawChain(ctx: Ctx, [[leftX, leftY], [rightX, rightY]]: Pane['hooks']): void {
  line(ctx, shape(`M${leftX} ${leftY}L0 ${NAIL}L${rightX} ${rightY}`), '#8d96a8', 3.4);
  puffy(ctx, disc(0, NAIL, 10), '#dfe6f0', 5, 0.3);
}

function drawMarks(ctx: Ctx, { radius, size = 1, quarter, hour }: NonNullable<Pane['marks']>): void {
  for (let mark = 0; mark < 12; mark += 1) {
    const bead = disc(...around(radius, mark / 12), (mark % 3 ? 7 : 11) * size);
    line(ctx, bead, '#26304a', 5);
    puffy(ctx, bead, mark % 3 ? hour : quarter, 5, 0);
  }
}

/** What a lamp in the room makes of white once it is lit. */
const lampLight = (dark: number) => mix('#ffffff', '#ffefcf', dark);

/** By day the sun stands behind the glass and wanders from left to right; by night a candle does, lower down. */
function shineThrough(ctx: Ctx, outline: Path2D, hour: number): void {
  const { tint, dark } = daylightAt(hour);
  const x = (1 - dark) * Math.max(-1, Math.min(1, (hour - 12.75) / 6)) * 150;
  const y = dark * 70 - (1 - dark) * 90;
  ctx.save();
  ctx.clip(outline);
  ctx.globalCompositeOperation = 'multiply';
  const far = mix(tint, '#ffffff', 0.4 - dark * 0.2);
  fill(ctx, outline, outward(ctx, x, y, 340, lampLight(dark), mix(far, '#ffffff', 0.2), far));
  // Glass lights up from behind: its colours grow stronger, not paler.
  ctx.globalCompositeOperation = 'color-dodge';
  fill(ctx, outline, outward(ctx, x, y, 230, dark > 0.5 ? '#6a4a26' : '#484436', '#000000'));
  ctx.restore();
}

/** A beam that runs over the glass with every new minute. */
function drawBeam(ctx: Ctx, way: number): void {
  const from = way * 900 - 480;
  const beam = ctx.createLinearGradient(from, 0, from + 110, 60);
  beam.addColorStop(0, 'rgba(255,255,255,0)');
  beam.addColorStop(0.5, 'rgba(255,255,255,.36)');
  beam.addColorStop(1, 'rgba(255,255,255,0)');
  ctx.globalCompositeOperation = 'source-atop';
  fill(ctx, box(-240, -252, 480, 480), beam);
}

export default createClock({
  id: 'suncatcher',
  name: 'Suncatcher',
  kind: 'analog',
  fps: 16,
  defaultParams: { pane: 'rose' },
  paint(stage, now, values) {
    const pane = variantOf(panes, values.pane);
    const hour = lightHour(now.time);
    const light = String(hour);
    const { dark, sky } = daylightAt(hour);
    const sceneOn = (ctx: Ctx): Scene => ({
      ctx,
      now,
      hour: ((now.hour * 60 + now.minute) / 360) * Math.PI,
      minute: steppedMinute(now),
      dark,
      // What tells the time hangs before the glass, where the lamp reaches it.
      figure(name, reach, paint) {
        const picture = stage.drawn(name, light, reach * 2, (part) => {
          part.translate(reach, reach);
          paint(part);
          tinted(part, lampLight(dark));
        });
        ctx.drawImage(picture, -reach, -reach, reach * 2, reach * 2);
      },
    });
    stage.still('settled', `${now.hour}:${now.minute}/${light}/${now.turn < 1}`, (still) => {
      const glass = stage.picture('glass', light, (ground) => {
        ground.translate(...MIDDLE);
        drawChain(ground, pane.hooks);
        pane.glass(ground, { dark, sky, low: lowSun(hour) });
        if (pane.outline) shineThrough(ground, pane.outline, hour);
      });
      still.drawImage(glass, 0, 0, EDGE, EDGE);
      still.translate(...MIDDLE);
      if (pane.marks) drawMarks(still, pane.marks);
      pane.settled?.(sceneOn(still));
    });
    const { ctx } = stage;
    ctx.save();
    ctx.translate(...MIDDLE);
    pane.live(sceneOn(ctx));
    if (now.settle < 1) drawBeam(ctx, (now.turn + now.settle * 2) / 3);
    ctx.restore();
  },
});
