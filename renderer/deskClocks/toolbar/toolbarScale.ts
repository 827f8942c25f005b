/** Until it can be measured. */
const USUAL_WIDTH = 318;
/** Left free at the sides of the window. */
const ROOM = 16;

/** Makes the toolbar fit into a window of this width; it never grows. */
export const toolbarScale = (windowWidth: number, toolbarWidth = 0): number =>
  Math.min(1, Math.max(0, (windowWidth - ROOM) / (toolbarWidth || USUAL_WIDTH)));
