/*
 * Draws a seaside stamp whose sun follows the real hour and gives way to a moon at night. `paint`
 * prints the sky, sea and stars; `live` places the sun by the time of day, turns its rays, lets it
 * yawn now and then, and adds glitter and a boat. Since `live` draws over the finished sea,
 * everything in the sky is clipped to `air`, and the clip is lifted before the water is touched.
 */
import { swell } from '../kit/act';
import { fill } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, box, disc, moved, polygon, shape, together } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { type Issue, rectangle } from './issue';
import { drawYawn, YAWN } from './yawn';

const SHORE = 268;
const RAYS = 18;
const picture = box(84, 40, 312, 400);
const sea = box(84, SHORE, 312, 172);
const air = box(84, 40, 312, SHORE - 40);
const ray = polygon([-7, -112], [7, -112], [18, -330], [-18, -330]);
const rays = together(...Array.from({ length: RAYS }, (_, index) => moved(ray, 0, 0, (index / RAYS) * Math.PI * 2)));

/** How far above the shore the sun stands, and from evening to morning the moon. */
function heightAt(hour: number): number {
  // Day runs from 6.5 to 19 and night fills the other 11.5 hours, so `share` goes from 0 to 1 in
  // each: at 19 the night gives (19 + 5) % 24 = 0, and at 6.5 it gives 11.5 / 11.5 = 1.
  const isDay = hour > 6.5 && hour < 19;
  const share = isDay ? (hour - 6.5) / 12.5 : ((hour + 5) % 24) / 11.5;
  // Runs from -95 to 85. At -95 the disc of radius 92 is below the shore, which hides the change
  // between sun and moon. The factor 1.35 with its cap holds the top height through the middle of
  // the span.
  return Math.min(1, Math.sin(share * Math.PI) * 1.35) * 180 - 95;
}

/** By night it's the moon. */
function drawSun(ctx: CanvasRenderingContext2D, colour: string, dark: number): void {
  fill(ctx, disc(0, 0, 92), colour);
  if (dark > 0.5)
    fill(ctx, together(disc(-30, -24, 15), disc(26, 22, 19), disc(34, -32, 9), disc(-18, 36, 8)), '#d8d3c8');
}

export const sunrise: Issue = {
  corners: rectangle(62, 18, 356, 444),
  tilt: -0.03,
  ground: '#fdf4e0',
  picture,
  price: { x: 240, y: 418, size: 112, colour: '#fdf4e0' },
  postmark: [396, 74],
  paint(ctx, { sky, dark }) {
    fill(ctx, picture, sky('#ffc45a', '#ff9a3d', '#232a6c'));
    for (const [radius, day, low, night] of [
      [230, '#ffb347', '#ff7f3a', '#2b3480'],
      [188, '#ffa03c', '#f9633c', '#343f94'],
      [146, '#ff8d3a', '#ee4a45', '#3f4ca8'],
    ] as const)
      fill(ctx, disc(240, SHORE, radius), sky(day, low, night));
    fill(ctx, sea, sky('#22487e', '#22376e', '#151b4a'));
    if (dark < 0.5) return;
    for (const [x, y, size] of [
      [112, 92, 3],
      [150, 168, 2],
      [196, 74, 2],
      [318, 66, 3],
      [366, 150, 2],
      [350, 214, 3],
      [108, 226, 2],
    ] as const)
      fill(ctx, disc(x, y, size), '#fff3d0');
  },
  live(stage, now, { sky, dark, key }) {
    const { ctx } = stage;
    const y = SHORE - heightAt(now.time / 3600) - swing(now, 4) * 3;
    // With the new minute the rays go one further.
    const push = (1 - now.turn) ** 2;
    ctx.save();
    ctx.clip(air);
    at(
      ctx,
      240,
      y,
      () => fill(ctx, rays, `rgba(255,240,190,${0.36 - dark * 0.3})`),
      ((cycle(now, 4) - push * 2) / RAYS) * Math.PI * 2,
    );
    at(ctx, 240, y, () =>
      stage.part('sun', key, 94, (part) => drawSun(part, sky('#fff1c4', '#ffe7a6', '#f4efd8'), dark)),
    );
    const time = sinceOf(now, 113, YAWN);
    if (time > 0) {
      // Low over the sea there is only room for its eyes.
      const face = Math.min(y, (y - 92 + SHORE) / 2 + 8);
      // Makes the face up to 5% narrower and taller while it stretches.
      const stretch = swell(time, 0.8, 2.8) * 0.05;
      // Down to a `y` of 192 the face sits in the middle of the disc. Lower, it moves to 8 below
      // the middle of what still shows: at 250 that is 158 to 268, so the face goes to 221.
      at(ctx, 240, face, () => drawYawn(ctx, time, dark > 0.5), 0, 1 - stretch, 1 + stretch);
    }
    ctx.restore();
    const glitter = new Path2D();
    for (let wave = 0; wave < 3; wave += 1) {
      // The strips get narrower towards the viewer, 150, 116 and 82, and swell by turns.
      const wide = 150 - wave * 34 + swing(now, 2, wave / 3) * 13;
      glitter.roundRect(240 - wide / 2, SHORE + 9 + wave * 13, wide, 6, 3);
    }
    fill(ctx, glitter, sky('#ffe29a', '#ffc56a', '#c9cdf2'));
    // A boat crosses in a minute.
    at(ctx, 112 + ((now.time % 60) / 60) * 256, SHORE + 1 + swing(now, 2) * 1.5, () => {
      fill(ctx, shape('M-13 0H13L8 7H-8Z'), '#fdf4e0');
      fill(ctx, shape('M0 -26L12 -3H0ZM-2 -20V-3H-10Z'), sky('#e2493f', '#fff4e0', '#ffd88a'));
    });
  },
};
