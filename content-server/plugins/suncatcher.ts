import { beatOf } from './kit/act';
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
import { type Pane, RIM, type Scene } from './suncatcher/pane';
import { roseWindow } from './suncatcher/roseWindow';
import { sail } from './suncatcher/sail';
import { tulip } from './suncatcher/tulip';

type Ctx = CanvasRenderingContext2D;

const panes: Readonly<Record<string, Pane>> = { rose: roseWindow, moth, fish, tulip, moon, sail };

/** The middle of every dial; above it is room for the nail, below it for the light on the wall. */
const MIDDLE = [240, 229] as const;
const NAIL = -215;

function drawChain(ctx: Ctx, [[leftX, leftY], [rightX, rightY]]: Pane['hooks']): void {
  line(ctx, shape(`M${leftX} ${leftY}L0 ${NAIL}L${rightX} ${rightY}`), '#8d96a8', 3.4);
  puffy(ctx, disc(0, NAIL, 9), '#dfe6f0', 5, 0.3);
}

function drawMarks(ctx: Ctx, { radius, quarter, hour }: NonNullable<Pane['marks']>): void {
  for (let mark = 0; mark < 12; mark += 1) {
    const bead = disc(...around(radius, mark / 12), mark % 3 ? 6.5 : 10.5);
    line(ctx, bead, '#26304a', 5);
    puffy(ctx, bead, mark % 3 ? hour : quarter, 5, 0);
  }
}

/** What a lamp in the room makes of white once it is lit. */
const lampLight = (dark: number) => mix('#ffffff', '#ffefcf', dark);

/** Where the sun stands, from -1 in the morning on the left to 1 in the evening; by night a candle in the middle. */
const sunSide = (hour: number, dark: number) => (1 - dark) * Math.max(-1, Math.min(1, (hour - 12.75) / 6));

function shineThrough(ctx: Ctx, outline: Path2D, hour: number): void {
  const { tint, dark } = daylightAt(hour);
  const x = sunSide(hour, dark) * 140;
  const y = dark * 60 - (1 - dark) * 84;
  ctx.save();
  ctx.clip(outline);
  ctx.globalCompositeOperation = 'multiply';
  const far = mix(tint, '#ffffff', 0.4 - dark * 0.2);
  fill(ctx, outline, outward(ctx, x, y, 320, lampLight(dark), mix(far, '#ffffff', 0.2), far));
  // Glass lights up from behind: its colours grow stronger, not paler.
  ctx.globalCompositeOperation = 'color-dodge';
  fill(ctx, outline, outward(ctx, x, y, 216, dark > 0.5 ? '#6a4a26' : '#74694e', '#000000'));
  ctx.restore();
}

/** The colours that the light carries through the glass and lays on the wall, away from where it comes. */
function throwLight(ctx: Ctx, hour: number): void {
  const { dark } = daylightAt(hour);
  const { canvas } = ctx;
  const k = canvas.width / EDGE;
  ctx.save();
  ctx.setTransform(1, 0, 0, 1, 0, 0);
  ctx.globalCompositeOperation = 'destination-over';
  ctx.globalAlpha = 0.7 - dark * 0.2;
  ctx.filter = `blur(${(5 * k).toFixed(1)}px) saturate(1.6) brightness(1.7)`;
  ctx.drawImage(canvas, -sunSide(hour, dark) * 22 * k, 36 * k);
  ctx.restore();
}

/** A beam that runs over the glass with every new minute. */
function drawBeam(ctx: Ctx, way: number): void {
  const x = way * 640 - 320;
  const beam = ctx.createLinearGradient(x - 50, 0, x + 50, 0);
  beam.addColorStop(0, 'rgba(255,255,255,0)');
  beam.addColorStop(0.5, 'rgba(255,255,255,.32)');
  beam.addColorStop(1, 'rgba(255,255,255,0)');
  ctx.globalCompositeOperation = 'source-atop';
  fill(ctx, box(x - 50, -RIM, 100, RIM * 2), beam);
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
      figure(name, reach, paint, y = 0) {
        const picture = stage.drawn(name, light, reach * 2, (part) => {
          part.translate(reach, reach - y);
          paint(part);
          tinted(part, lampLight(dark));
        });
        ctx.drawImage(picture, -reach, y - reach, reach * 2, reach * 2);
      },
    });
    const isAtRest = now.notice === 0 && now.settle === 1;
    stage.still('settled', `${now.hour}:${now.minute}/${light}/${isAtRest}`, (still) => {
      const glass = stage.picture('glass', light, (ground) => {
        ground.translate(...MIDDLE);
        drawChain(ground, pane.hooks);
        pane.glass(ground, { dark, sky, low: lowSun(hour) });
        shineThrough(ground, pane.outline, hour);
        throwLight(ground, hour);
      });
      still.drawImage(glass, 0, 0, EDGE, EDGE);
      still.translate(...MIDDLE);
      if (pane.marks) drawMarks(still, pane.marks);
      pane.settled?.(sceneOn(still));
      if (isAtRest) pane.hands(sceneOn(still));
    });
    const { ctx } = stage;
    ctx.save();
    ctx.translate(...MIDDLE);
    if (!isAtRest) pane.hands(sceneOn(ctx));
    pane.live(sceneOn(ctx));
    const beam = beatOf(now) / 1.6;
    if (beam > 0 && beam < 1) drawBeam(ctx, beam);
    ctx.restore();
  },
});
