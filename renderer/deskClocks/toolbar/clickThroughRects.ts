import type { Rect, ToolbarEdge } from '../../../shared/channels';
import { clockContentRect } from '../../../shared/faceGeometry';
import type { Area } from '../../../shared/rectangles';
import { decorHitRect } from '../view/decorHitRect';
import type { DisplayWorld } from '../worlds/displayWorld';

export interface PointerSituation {
  readonly viewport: Pick<Area, 'width' | 'height'>;
  readonly edge: ToolbarEdge;
  /** Where the toolbar and the resize handles show. */
  readonly controls: readonly Rect[];
  readonly clickThrough: boolean;
  readonly altHeld: boolean;
  /** A decoration takes clicks on its art alone. */
  readonly decorWorld: DisplayWorld | null;
}

/** Where the window takes clicks. Null for its face alone, which the main process knows by itself. */
export function clickThroughRects(situation: PointerSituation): Rect[] | null {
  const { viewport, edge, controls, clickThrough, altHeld, decorWorld } = situation;
  const { width, height } = viewport;
  if (altHeld) return [{ x: 0, y: 0, width, height }];
  if (clickThrough) return [...controls];
  if (decorWorld) return [decorHitRect(viewport, decorWorld, edge), ...controls];
  return controls.length > 0 ? [clockContentRect(width, height, edge), ...controls] : null;
}
