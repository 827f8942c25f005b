/*
 * Keeps the chips that fly from struck blocks. `strike` adds five at a time, `tick` moves them and
 * drops those that have landed or left the scene, and `render` paints one pixel for each. How the
 * ground lies and which colour a block has come from the caller's functions.
 */
import type { Rectangle } from './rectangle';

interface Particle {
  x: number;
  y: number;
  vx: number;
  vy: number;
  readonly color: string;
  dead: boolean;
}

export interface RestDebris<Block> {
  /** The row on which a particle lands. */
  support: (x: number, y: number) => number;
  /**
   * `tick` and `reset` put a new array here, so read it afresh each time.
   */
  particles: Particle[];
  /** Chips fly off the top of a struck block, against `dir`, or to all sides without one. */
  strike(block: Block, dir?: number): void;
  tick(dt: number): void;
  render(ctx: CanvasRenderingContext2D): void;
  reset(): void;
}

/**
 * Sideways share and upward speed of each chip, paired by index; both lists need the same length.
 */
const FAN = [-1, -0.5, 0, 0.5, 1];
const LEAPS = [30, 40, 34, 38, 26];
const GRAVITY = 190;

export function createRestDebris<Block extends Pick<Rectangle, 'x' | 'y' | 'w'>>(
  width: number,
  height: number,
  support: (x: number, y: number) => number,
  colorOf: (block: Block) => string,
): RestDebris<Block> {
  const debris: RestDebris<Block> = {
    support,
    particles: [],
    strike(block, dir) {
      for (const [index, leap] of LEAPS.entries()) {
        debris.particles.push({
          x: block.x + block.w / 2,
          y: block.y + 1,
          vx: dir === 1 || dir === -1 ? -dir * (18 + 7 * index) : 32 * (FAN[index] ?? 0),
          vy: -leap,
          color: colorOf(block),
          dead: false,
        });
      }
    },
    tick(dt) {
      for (const particle of debris.particles) {
        const landing = debris.support(particle.x, particle.y);
        particle.x += particle.vx * dt;
        particle.y += particle.vy * dt;
        particle.vy += GRAVITY * dt;
        // A rising chip cannot land. It starts one row below the block's top, where the support
        // may already count as reached.
        particle.dead = particle.vy > 0 && particle.y >= landing;
      }
      // There is no limit at the top, so a chip that leaps above the scene can fall back in.
      debris.particles = debris.particles.filter(({ x, y, dead }) => !dead && y <= height && x >= 0 && x <= width);
    },
    render(ctx) {
      for (const { x, y, color } of debris.particles) {
        ctx.fillStyle = color;
        ctx.fillRect(Math.round(x), Math.round(y), 1, 1);
      }
    },
    reset() {
      debris.particles = [];
    },
  };
  return debris;
}
