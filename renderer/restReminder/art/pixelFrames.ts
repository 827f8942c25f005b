/** Rows of pixels by the name of the pose, top row first; each letter stands for a colour, "." for none. */
export const PixelFrames: Record<string, readonly string[]> = {};

const ROWS = 14;
const COLUMNS = 16;

/** `rows`: the miner's 14 rows, separated by spaces. */
export function defineFrame(name: string, rows: string): void {
  const frame = rows.split(' ');
  if (frame.length !== ROWS || frame.some((row) => row.length !== COLUMNS)) {
    throw new Error(`Invalid miner frame: ${name}`);
  }
  PixelFrames[name] = frame;
}
