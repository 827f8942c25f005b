/*
 * Paints clouds and, at night, stars onto a canvas of its own, coloured by the light of the hour.
 * The day's number seeds a map of how thick the clouds are, which is kept until another day comes.
 * Each painting mixes cloud into air by that map, pixel by pixel, and at night reads it again to
 * leave out the stars behind clouds.
 */
import { chance } from '../kit/chance';
import { grain, soft } from './grain';
import type { HourLight } from './hours';

/** The sky's picture repeats after its width; it is wide enough that nobody notices in the bowl. */
export const SKY = { width: 640, height: 270 };
const PIXELS = 0.5;

function cloudAt(x: number, y: number, shift: number): number {
  // Far clouds lie close together, as they do above a horizon.
  const depth = 1 / (0.34 + y / SKY.height);
  const across = x / 120;
  const away = depth * 3.1 + shift;
  const turn = grain(across * 1.5 + 40, away * 1.5) * 0.9;
  // The weights add up to 1, which keeps the sum within the range of `grain`.
  return (
    grain(across + turn, away + turn * 0.5) * 0.54 +
    grain(across * 2.3, away * 2.3 + 17) * 0.27 +
    grain(across * 5.1, away * 5.1 + 5) * 0.13 +
    grain(across * 11, away * 11) * 0.06
  );
}

/**
 * Has to come out whole, here 320, as it sizes the map and counts its rows.
 */
const WIDTH = SKY.width * PIXELS;
const HEIGHT = Math.round(SKY.height * PIXELS);

/** How thick the clouds of a day are; both ends of the picture fit together. */
function cloudsOf(day: number): Float32Array {
  const next = chance(day + 70);
  const cover = 0.14 + 0.12 * next();
  const [right, down] = [next() * 200, next() * 200];
  const thick = new Float32Array(WIDTH * HEIGHT);
  for (let y = 0; y < HEIGHT; y += 1) {
    for (let x = 0; x < WIDTH; x += 1) {
      const share = soft(0.8, 1, x / WIDTH);
      const own = cloudAt(x / PIXELS + right, y / PIXELS, down);
      // At x = WIDTH the second cloud would be that of column 0, so fading into it hides the seam.
      const value = share ? own + (cloudAt(x / PIXELS - SKY.width + right, y / PIXELS, down) - own) * share : own;
      // With a cover of 0.2 clouds begin at 0.46 and are full at 0.66; more cover lowers both.
      thick[y * WIDTH + x] = soft(0.66 - cover, 0.86 - cover, value);
    }
  }
  return thick;
}

/** The picture of the sky that the water mirrors. */
export class Sky {
  readonly canvas = document.createElement('canvas');
  /**
   * Equals no day, not even itself, so the first `paint` builds the map.
   */
  private day = Number.NaN;
  private thick: Float32Array = new Float32Array(0);

  constructor() {
    this.canvas.width = WIDTH;
    this.canvas.height = HEIGHT;
  }

  paint(light: HourLight, day: number): void {
    const ctx = this.canvas.getContext('2d');
    if (!ctx) return;
    if (day !== this.day) {
      this.day = day;
      this.thick = cloudsOf(day);
    }
    const image = ctx.createImageData(WIDTH, HEIGHT);
    const { data } = image;
    const { far, near, cloud, shade } = light;
    for (let y = 0; y < HEIGHT; y += 1) {
      const down = soft(0, 1, (y / HEIGHT) * 1.08 - 0.06);
      const below = Math.min(HEIGHT - 1, y + 9) * WIDTH;
      for (let x = 0; x < WIDTH; x += 1) {
        const at = y * WIDTH + x;
        const thick = this.thick[at] as number;
        // Compares with the cloud 9 rows down and 7 columns right: thicker here means brighter.
        // Columns wrap round, rows stop at the last.
        const lit = thick - (this.thick[below + ((x + 7) % WIDTH)] as number);
        const bright = Math.min(1, Math.max(0, 0.62 + lit * 0.7));
        const cover = thick * (0.94 - light.night * 0.5);
        for (let part = 0; part < 3; part += 1) {
          const air = (far[part] as number) + ((near[part] as number) - (far[part] as number)) * down;
          const own = (shade[part] as number) + ((cloud[part] as number) - (shade[part] as number)) * bright;
          data[at * 4 + part] = 255 * Math.sqrt(air + (own - air) * cover);
        }
        data[at * 4 + 3] = 255;
      }
    }
    ctx.putImageData(image, 0, 0);
    // Comes last, as `putImageData` replaces pixels and would wipe the stars.
    if (light.night) this.paintStars(ctx, light.night);
  }

  private paintStars(ctx: CanvasRenderingContext2D, night: number): void {
    const next = chance(8);
    for (let star = 0; star < 150; star += 1) {
      // All four numbers are drawn before a star can be skipped, so clouds never shift the stars
      // after it.
      const [x, y, size, tone] = [next() * WIDTH, next() * HEIGHT, next() ** 4, next()];
      if ((this.thick[Math.floor(y) * WIDTH + Math.floor(x)] as number) > 0.3) continue;
      ctx.fillStyle = `rgba(${tone > 0.6 ? '255,226,190' : '214,228,255'},${night * (0.4 + size * 0.6)})`;
      ctx.beginPath();
      ctx.arc(x, y, 0.5 + size * 0.9, 0, Math.PI * 2);
      ctx.fill();
    }
  }
}
