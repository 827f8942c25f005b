/*
 * Paints an analog clock from one of seven interchangeable paintings, picked by the subject
 * parameter. Each frame first asks for a still of mount, sheet, light and dial, then lets the
 * painting draw its moving parts, and puts the seal with the hour on top. A painting supplies
 * geometry and callbacks; the dial, the light and the seal are drawn here from that geometry, so
 * they fit whichever subject is chosen.
 */
import { bamboo } from './inkBrush/bamboo';
import { boat } from './inkBrush/boat';
import { carp } from './inkBrush/carp';
import { crab } from './inkBrush/crab';
import { heron } from './inkBrush/heron';
import { mountain } from './inkBrush/mountain';
import { type Ctx, INK, type Painting, RED, SERIF } from './inkBrush/painting';
import { plum } from './inkBrush/plum';
import { brush } from './kit/brush';
import { createClock, variantOf } from './kit/clock';
import { clear, mix } from './kit/colour';
import { daylightAt } from './kit/daylight';
import { fill, inside, outward, speckle } from './kit/materials';
import { at, box, disc } from './kit/shapes';
import { EDGE } from './kit/stage';

const paintings: Readonly<Record<string, Painting>> = { carp, bamboo, heron, boat, plum, mountain, crab };

/** Nobody presses a seal quite straight. */
const SLANT = -0.05;
/**
 * Indexed by hour % 12, so twelve comes first.
 */
const HOURS = ['十二', '一', '二', '三', '四', '五', '六', '七', '八', '九', '十', '十一'] as const;

/**
 * Each mark is drawn at the top and turned by 30 degrees per hour. Hours 0, 3, 6 and 9 get a brush
 * stroke, the others a dot.
 */
function drawDial(ctx: Ctx, { dial, ink = INK }: Painting): void {
  for (let hour = 0; hour < 12; hour += 1) {
    at(
      ctx,
      dial.x,
      dial.y,
      () => {
        if (hour % 3) fill(ctx, disc(0, -dial.radius, 4.6, 5.6), ink);
        else
          brush(
            ctx,
            [
              [-1, -dial.radius - 9],
              [1, -dial.radius],
              [0, -dial.radius + 13],
            ],
            { width: 11, colour: ink, dry: 0.3, seed: hour + 1 },
          );
      },
      (hour * Math.PI) / 6,
    );
  }
}

/**
 * Draws around the origin; the caller places and slants it. Two characters make the box 52 high
 * instead of 36 and move the first baseline from 9 up to -3, with the second 23 below.
 */
function drawSeal(ctx: Ctx, painting: Painting, hour: number): void {
  const onRed = painting === plum;
  const letters = Array.from(HOURS[hour % 12] ?? '');
  const half = letters.length > 1 ? 26 : 18;
  fill(ctx, box(-18, -half, 36, half * 2, 5), onRed ? '#f2c24a' : RED);
  ctx.fillStyle = onRed ? '#8a1a18' : '#fff6ea';
  ctx.textAlign = 'center';
  ctx.font = `700 25px ${SERIF}`;
  for (const [index, letter] of letters.entries()) ctx.fillText(letter, 0, (letters.length > 1 ? -3 : 9) + index * 23);
}

/** The painted scene has a day of its own: dusk soaks into the paper, and the moon keeps a bright place in it. */
function drawLight(ctx: Ctx, { sheet, lies = sheet, moon }: Painting, hour: number): void {
  // The light fills lies, which falls back to the sheet when a painting doesn't set it.
  const { tint, dark } = daylightAt(hour);
  const [x, y, radius] = moon;
  const dusk = mix('#ffffff', tint, 0.3 + dark * 0.2);
  ctx.save();
  ctx.clip(lies);
  // Multiplying by white changes nothing, so the paler centre of the gradient leaves the paper
  // around the moon brighter than the rest. The glow and the moon need source-over again, since a
  // multiplied pale disc could not lighten anything.
  ctx.globalCompositeOperation = 'multiply';
  fill(ctx, lies, outward(ctx, x, y, 330, mix(dusk, '#ffffff', dark * 0.7), dusk, dusk));
  ctx.globalCompositeOperation = 'source-over';
  fill(ctx, disc(x, y, radius * 3), outward(ctx, x, y, radius * 3, clear('#fffbe6', dark * 0.7), clear('#fffbe6', 0)));
  fill(ctx, disc(x, y, radius), clear('#fffbe6', dark));
  ctx.restore();
}

export default createClock({
  id: 'inkBrush',
  name: 'Ink and brush',
  kind: 'analog',
  fps: 16,
  defaultParams: { subject: 'carp' },
  paint(stage, now, values) {
    const painting = variantOf(paintings, values.subject);
    const { ctx } = stage;
    const [light, shade] = painting.tint;
    // Steps of five minutes, in hours: 10:17 is 37020 seconds, 123 whole steps, so 10.25. The key
    // of the lit still changes just as often.
    const hour = Math.floor(now.time / 300) / 12;
    stage.still('lit', String(hour), (lit) => {
      const sheet = stage.picture('sheet', '', (still) => {
        painting.mount(still);
        still.save();
        // The clip keeps washes and strokes from running over the edge of the sheet. The inner
        // shadow comes after the restore, outside the clip.
        still.clip(painting.sheet);
        fill(still, painting.sheet, outward(still, 210, 190, 300, light, light, shade));
        speckle(still, 800, 0.04);
        painting.paint(still);
        still.restore();
        inside(still, painting.sheet, 'rgba(60,40,30,.22)', 14, 0, 0);
      });
      lit.drawImage(sheet, 0, 0, EDGE, EDGE);
      // The dial follows the light, so dusk doesn't dim its marks.
      drawLight(lit, painting, hour);
      drawDial(lit, painting);
    });
    painting.live(stage, now);
    // On the hour the seal comes down anew.
    const lift = now.minute === 0 ? (1 - now.turn) ** 2 * 0.35 : 0;
    const [x, y] = painting.seal;
    const seal = () => stage.part('seal', String(now.hour), 30, (still) => drawSeal(still, painting, now.hour));
    // During minute 0 the seal starts 1.35 times as large and shrinks to its own size as turn goes
    // from 0 to 1; halfway it is at 1.0875. A painting may also shift it sideways through
    // sealStrays.
    at(ctx, x + (painting.sealStrays?.(now) ?? 0), y, seal, SLANT, 1 + lift);
  },
});
