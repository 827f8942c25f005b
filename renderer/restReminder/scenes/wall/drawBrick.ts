import { pixelRect } from '../pixelRect';
import type { Brick } from './bricks';

const MORTAR = '#151313';
const FACES = ['#2a2422', '#211e20', '#25222a', '#1f1b1a'];
const ORES = [
  { glow: '#e8622a', core: '#ffd9a0' },
  { glow: '#eda52c', core: '#fff3c4' },
];

/** Just laid, a brick hops twice before it lies. */
const isHopping = (since: number) => since < 0.045 || (since > 0.075 && since < 0.1);

/** `sinceLaid`: seconds, in a wall that is being built. */
export function drawBrick(ctx: CanvasRenderingContext2D, brick: Brick, isSealed: boolean, sinceLaid = 1): void {
  const { w, h, seed } = brick;
  const x = Math.round(brick.x + brick.dx);
  const y = Math.round(brick.y + brick.drop) - (brick.drop === 0 && isHopping(sinceLaid) ? 1 : 0);
  const fill = (color: string, left: number, top: number, width: number, height: number) =>
    pixelRect(ctx, color, x + left, y + top, width, height);

  if (isSealed) fill(MORTAR, 0, 0, w, h);
  fill(FACES[seed % 4] ?? MORTAR, 1, 1, w - 1, 14);
  fill('#171415', 1, 13, w - 1, 2);
  fill('#3a322f', 1, 2, 1, 11);
  fill('#191617', w - 1, 2, 1, 11);
  fill('#54483f', 1, 1, w - 1, 1);
  fill('#453b36', 3 + (seed % Math.max(1, w - 6)), 5, 2, 1);
  const ore = w > 12 && seed % 13 === 0 ? ORES[seed % 2] : undefined;
  if (!ore) return;
  fill(ore.glow, 9, 7, 4, 3);
  fill(ore.core, 10, 8, 2, 1);
}
