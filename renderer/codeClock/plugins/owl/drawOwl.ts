import { palette } from './design';
import type { Pose } from './motion';

/** Where the owl sits on the sill, in the pictures' units. */
const SEAT = { x: 815, y: 592 };
/** The middle of her lower edge. */
const FOOT = { x: 160, y: 441 };
const EYES = [102.5, 215];
const EYE_LEVEL = 130.5;

function clipToWindow(context: CanvasRenderingContext2D): void {
  context.beginPath();
  context.moveTo(731, 590);
  context.arc(815.5, 349, 84.5, Math.PI, 0);
  context.lineTo(900, 590);
  context.clip();
}

function closeEye(context: CanvasRenderingContext2D, x: number): void {
  context.fillStyle = palette.eyelid;
  context.beginPath();
  context.arc(x, EYE_LEVEL, 21, 0, 2 * Math.PI);
  context.fill();
  context.strokeStyle = palette.ink;
  context.lineWidth = 6;
  context.lineCap = 'round';
  context.beginPath();
  context.arc(x, EYE_LEVEL - 6, 16, Math.PI / 9, (8 * Math.PI) / 9);
  context.stroke();
}

/** The owl in her window; the context's unit is that of the pictures. */
export function drawOwl(
  context: CanvasRenderingContext2D,
  owl: CanvasImageSource,
  { sway, isBlinking }: Pick<Pose, 'sway' | 'isBlinking'>,
): void {
  context.save();
  clipToWindow(context);
  context.translate(SEAT.x, SEAT.y);
  context.rotate(sway);
  context.scale(0.5, 0.5);
  context.translate(-FOOT.x, -FOOT.y);
  context.drawImage(owl, 0, 0);
  if (isBlinking) for (const x of EYES) closeEye(context, x);
  context.restore();
}
