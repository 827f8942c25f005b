import { clear } from '../kit/colour';
import { fill, outward } from '../kit/materials';
import { SettledSize } from '../kit/settledSize';
import { at, disc } from '../kit/shapes';
import { EDGE } from '../kit/stage';
import type { Moment } from '../kit/time';
import { type HourLight, lightAt, type Rgb } from './hours';
import { bitesAt, MOON_RADIUS, paintMoon } from './moon';
import { type Casts, castBowl, glazeBowl } from './pottery';
import { DIAL, FOOT } from './shapeOfBowl';
import { SKY, Sky } from './sky';
import { POOL, Water } from './water';

type Ctx = CanvasRenderingContext2D;

/** How far from the middle the moon goes round. */
const ORBIT = { across: 106, down: 75 };

/** More pixels than these can't be told apart in water and glaze. */
const MOST = { bowl: 960, water: 1.4 };
/** Fewer leave steps along the bowl's outline. */
const LEAST = 240;
const LIGHT_SECONDS = 300;

/** The moon stands where the hour hand would. */
export function moonPlace({ hourHand }: Moment): readonly [x: number, y: number] {
  return [DIAL.x + Math.sin(hourHand) * ORBIT.across, DIAL.y - Math.cos(hourHand) * ORBIT.down];
}

/** Towards what lights the bowl: the sun goes over from left to right, at night it is the moon. */
function lightFrom({ time, hourHand }: Moment, night: number): Rgb {
  const way = ((time / 3600 - 6) / 12) * Math.PI;
  const sun = [-Math.cos(way) * 0.8, -0.3, 0.5 + Math.max(0, Math.sin(way)) * 0.35];
  const moon = [Math.sin(hourHand) * 0.6, -0.3, 0.8];
  return sun.map((part, index) => part + ((moon[index] as number) - part) * night) as unknown as Rgb;
}

function pictureOf(image: ImageData): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = image.width;
  canvas.height = image.height;
  canvas.getContext('2d')?.putImageData(image, 0, 0);
  return canvas;
}

/** The bowl with all that stands still in it; each part is made anew only when its light or size changes. */
export class Bowl {
  readonly water = new Water();
  light: HourLight = lightAt(12);
  private casts: Casts | null = null;
  private clay = document.createElement('canvas');
  private mirrored = document.createElement('canvas');
  private readonly sky = new Sky();
  private readonly scale = new SettledSize();
  private size = 0;
  private hour = -1;
  private lit = '';
  private filled = '';

  /** Prepares the bowl for a moment. `scale` is how many pixels a unit has. */
  prepare(now: Moment, scale: number): void {
    const size = Math.min(MOST.bowl, Math.round(EDGE * this.scale.follow(scale)));
    if (size !== this.size) {
      this.casts = castBowl(Math.max(LEAST, size));
      this.size = size;
    }
    const hour = Math.floor(now.time / LIGHT_SECONDS);
    if (hour !== this.hour) {
      this.hour = hour;
      this.light = lightAt(now.time / 3600);
      this.sky.paint(this.light, Math.floor(now.date.getTime() / 86_400_000));
    }
    const lit = `${this.size}/${hour}`;
    if (this.casts && lit !== this.lit) {
      this.lit = lit;
      const from = lightFrom(now, this.light.night);
      this.clay = standing(pictureOf(glazeBowl(this.casts.direct, this.light, from)), from[0], this.size);
      this.mirrored = pictureOf(glazeBowl(this.casts.mirrored, this.light, from));
    }
    const waterScale = Math.min(MOST.water, Math.max(LEAST / EDGE, scale));
    // The clouds go on by a pixel at a time.
    const drift = Math.round(((now.time * 0.2) % SKY.width) * waterScale) / waterScale;
    const filled = `${lit}/${waterScale}/${drift}`;
    if (filled === this.filled) return;
    this.filled = filled;
    this.water.fill(waterScale, (ctx) => this.paintScene(ctx, now, drift));
  }

  private paintScene(ctx: Ctx, now: Moment, drift: number): void {
    const { light } = this;
    for (const left of [POOL.left - drift, POOL.left - drift + SKY.width])
      if (left < POOL.left + POOL.width) ctx.drawImage(this.sky.canvas, left, POOL.top, SKY.width, SKY.height);
    ctx.globalAlpha = 0.62;
    ctx.drawImage(this.mirrored, 0, 0, EDGE, EDGE);
    ctx.globalAlpha = 1;
    const [x, y] = moonPlace(now);
    const glow = MOON_RADIUS * (2 + light.night);
    fill(
      ctx,
      disc(x, y, glow),
      outward(ctx, x, y, glow, clear('#fff2cc', 0.35 + light.night * 0.35), clear('#ffe9b8', 0.1), clear('#ffe9b8', 0)),
    );
    at(ctx, x, y, () => ctx.drawImage(this.moon(now), -50, -50, 100, 100), now.hourHand + Math.PI / 2);
    const shade = ctx.createRadialGradient(0, 0, 0.76, 0, 0, 1);
    shade.addColorStop(0, 'rgba(10,24,70,0)');
    shade.addColorStop(1, 'rgba(10,24,70,.5)');
    at(ctx, DIAL.x, DIAL.y + 4, () => fill(ctx, disc(0, 0, 1.2), shade), 0, 182, 132);
  }

  private moon({ date }: Moment): HTMLCanvasElement {
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = 200;
    const ctx = canvas.getContext('2d');
    if (ctx) {
      ctx.setTransform(2, 0, 0, 2, 100, 100);
      paintMoon(ctx, bitesAt(date.getTime()), this.light.night);
    }
    return canvas;
  }

  /** Everything of the bowl that the water doesn't hide. */
  drawClay(ctx: Ctx): void {
    ctx.drawImage(this.clay, 0, 0, EDGE, EDGE);
  }
}

/** The bowl on its shadow, with a hole where the water is. */
function standing(bowl: HTMLCanvasElement, lean: number, size: number): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = size;
  const ctx = canvas.getContext('2d');
  if (!ctx) return bowl;
  ctx.imageSmoothingQuality = 'high';
  ctx.scale(size / EDGE, size / EDGE);
  for (const [wide, high, away, strength] of [
    [206, 66, 26, 0.3],
    [150, 40, 6, 0.5],
  ] as const) {
    const shade = outward(
      ctx,
      0,
      0,
      1,
      clear('#1c1438', strength),
      clear('#1c1438', strength / 2),
      clear('#1c1438', 0),
    );
    at(ctx, EDGE / 2 - lean * away, FOOT.y + 46, () => fill(ctx, disc(0, 0, 1), shade), 0, wide, high);
  }
  ctx.globalCompositeOperation = 'destination-out';
  fill(ctx, disc(DIAL.x, DIAL.y, 180, 130), '#000000');
  ctx.globalCompositeOperation = 'source-over';
  ctx.drawImage(bowl, 0, 0, EDGE, EDGE);
  return canvas;
}
