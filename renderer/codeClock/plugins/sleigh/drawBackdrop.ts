import type { Sprites } from './Sprites';

const SHADOWS = [
  { x: 215, y: 902, width: 175, height: 14 },
  { x: 440, y: 927, width: 50, height: 8 },
  { x: 790, y: 917, width: 200, height: 16 },
] as const;

/** One long drift that everybody stands on. */
const DRIFT =
  'M12 930C16 898 70 878 150 884C252 892 330 872 440 880C546 888 624 868 720 876C836 886 984 874 988 926C992 966 896 960 800 966C690 972 620 962 500 970C380 978 322 962 206 968C98 974 8 968 12 930Z';

function drawGround(context: CanvasRenderingContext2D, density: number): void {
  const drift = new Path2D(DRIFT);
  context.fillStyle = '#fffdf9';
  context.fill(drift);
  // Light from above leaves the lower edge in a blue shade: the shadow of everything around the drift falls into it.
  const around = new Path2D(`M-500 500H1500V1500H-500Z${DRIFT}`);
  context.save();
  context.clip(drift);
  context.fillStyle = '#e9eff6';
  for (const [blur, rise, colour] of [
    [60, 22, 'rgba(120,152,196,0.5)'],
    [16, 5, 'rgba(120,140,180,0.42)'],
  ] as const) {
    context.shadowColor = colour;
    context.shadowBlur = blur * density;
    context.shadowOffsetY = -rise * density;
    context.fill(around, 'evenodd');
  }
  context.restore();
  for (const { x, y, width, height } of SHADOWS) {
    context.save();
    context.translate(x, y);
    context.scale(width, height);
    const shadow = context.createRadialGradient(0, 0, 0, 0, 0, 1);
    shadow.addColorStop(0, 'rgba(90,60,50,0.12)');
    shadow.addColorStop(1, 'rgba(90,60,50,0)');
    context.fillStyle = shadow;
    context.fillRect(-1, -1, 2, 2);
    context.restore();
  }
}

/** What stands behind the board. */
export const BACK_TREE = { x: 88, y: 770, size: 175 };

/** The snow with everything that stands behind the board. Nothing of it moves. */
export function drawBackdrop(context: CanvasRenderingContext2D, sprites: Sprites): void {
  drawGround(context, sprites.density);
  sprites.draw(context, 'props l', { x: 504, y: 908, size: 290 });
  sprites.draw(context, 'cast g', BACK_TREE);
}
