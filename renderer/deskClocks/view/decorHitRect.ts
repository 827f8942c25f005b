import type { Rect, ToolbarEdge } from '../../../shared/channels';
import { clockContentRect } from '../../../shared/faceGeometry';
import type { Area } from '../../../shared/rectangles';
import type { BedsideFrame, DisplayWorld } from '../worlds/displayWorld';

/** Around the art, in parts of its square. */
const MARGIN = 0.06;

/** Where the art stands in its square, in fractions. */
function artBox({ frame, fit }: Pick<DisplayWorld, 'frame' | 'fit'>): BedsideFrame['box'] | null {
  if (frame || !fit) return frame?.box ?? null;
  const [width, height] = [fit.aspect / fit.scale, 1 / fit.scale];
  return [(1 - width) / 2, (1 - height) / 2 - fit.offsetY / fit.scale, width, height];
}

/** The part of a decoration's window that takes clicks: its art, or the whole face when nobody knows where that is. */
export function decorHitRect(
  window: Pick<Area, 'width' | 'height'>,
  world: Pick<DisplayWorld, 'frame' | 'fit'>,
  edge?: ToolbarEdge,
): Rect {
  const face = clockContentRect(window.width, window.height, edge);
  const box = artBox(world);
  if (!box) return face;
  const square = Math.min(face.width, face.height);
  const x = (face.width - square) / 2 + box[0] * square;
  const y = (face.height - square) / 2 + box[1] * square;
  const margin = MARGIN * square;
  const left = Math.max(0, x - margin);
  const top = Math.max(0, y - margin);
  const right = Math.min(face.width, x + box[2] * square + margin);
  const bottom = Math.min(face.height, y + box[3] * square + margin);
  return right > left && bottom > top ? { x: left, y: face.y + top, width: right - left, height: bottom - top } : face;
}
