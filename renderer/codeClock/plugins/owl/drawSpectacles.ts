import { ARTWORK, palette } from './design';
import { type Pose, ROPE } from './motion';

const ROPES = [458.6, 565.4] as const;
const KNOTS = 790;
/** Where the left rope is tied to the picture, and the size it is drawn at. */
const TIE = { x: 137, y: 1 };
const SIZE = 0.36;

/** The spectacles on their two ropes; the context's unit is that of the pictures. */
export function drawSpectacles(
  context: CanvasRenderingContext2D,
  glasses: CanvasImageSource,
  { x, y }: Pose['swing'],
): void {
  context.save();
  context.strokeStyle = palette.ink;
  context.lineWidth = 4 / ARTWORK;
  context.lineCap = 'round';
  context.beginPath();
  for (const rope of ROPES) {
    context.moveTo(rope, KNOTS);
    context.lineTo(rope + x, KNOTS + ROPE + y);
  }
  context.stroke();
  context.translate(ROPES[0] + x, KNOTS + ROPE + y);
  context.scale(SIZE, SIZE);
  context.drawImage(glasses, -TIE.x, -TIE.y);
  context.restore();
}
