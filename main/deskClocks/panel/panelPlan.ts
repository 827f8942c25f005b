import type { ClockPanelPlan, ToolbarEdge } from '../../../shared/channels';
import { clockFace } from '../../../shared/faceGeometry';
import type { Area } from '../../../shared/rectangles';

const PANEL = { width: 340, height: 470 };
/** The panel shrinks with the clock, down to what can still be read. */
const FULL_SCALE_WIDTH = 300;
const SMALLEST_SCALE = 0.85;
const GAP = 12;
const LEAST_WIDTH = 200;

/** The window with room for a panel beside its clock, which stays where it is; null when neither side has that room. */
export function planClockPanel(window: Area, workArea: Area, edge: ToolbarEdge = 'bottom'): ClockPanelPlan | null {
  const scale = Math.min(1, Math.max(SMALLEST_SCALE, window.width / FULL_SCALE_WIDTH));
  const wanted = Math.round(PANEL.width * scale);
  const roomRight = workArea.x + workArea.width - (window.x + window.width) - GAP;
  const roomLeft = window.x - workArea.x - GAP;
  const isLeft = roomRight < wanted && roomLeft > roomRight;
  const width = Math.min(wanted, isLeft ? roomLeft : roomRight);
  if (width < LEAST_WIDTH) return null;

  const height = Math.min(workArea.height, Math.round(PANEL.height * scale));
  const face = clockFace(window, edge);
  const besideFace = Math.round(face.y + face.height / 2 - height / 2);
  const top = Math.max(workArea.y, Math.min(besideFace, workArea.y + workArea.height - height));
  const x = isLeft ? window.x - width - GAP : window.x;
  const y = Math.min(window.y, top);
  return {
    bounds: {
      x,
      y,
      width: window.width + GAP + width,
      height: Math.max(window.y + window.height, top + height) - y,
    },
    clock: { x: window.x - x, y: window.y - y, width: window.width, height: window.height },
    panel: { x: isLeft ? 0 : window.width + GAP, y: top - y, width, height },
  };
}
