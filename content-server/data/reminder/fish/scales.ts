/** Where a point lies on its scale: 0 in the middle, 1 at the free edge, which looks to the tail. */
export interface ScalePlace {
  readonly edge: number;
  /** 0 to 1: each scale is a little different. */
  readonly tone: number;
}

const REACH = 1.16;

const toneOf = (column: number, row: number): number => {
  const mixed = Math.sin(column * 127.1 + row * 311.7) * 43758.5453;
  return mixed - Math.floor(mixed);
};

/** Scales stand in rows, each set off against the last, and cover the next one towards the tail. */
export function scaleAt(x: number, y: number, size: number): ScalePlace {
  const [across, down] = [x / size, (y / size) * 1.7];
  const firstRow = Math.floor(down - 1);
  let [edge, tone, front] = [1, 0, Number.POSITIVE_INFINITY];
  for (let row = firstRow; row <= firstRow + 3; row++) {
    const shift = row % 2 === 0 ? 0 : 0.5;
    for (let column = Math.floor(across - shift) - 1; column <= across - shift + 1; column++) {
      const centre = column + shift;
      const reach = Math.hypot(across - centre, (down - row) * 0.62) / (REACH * 0.72);
      if (reach > 1 || centre >= front) continue;
      [edge, tone, front] = [reach, toneOf(column, row), centre];
    }
  }
  return { edge, tone };
}
