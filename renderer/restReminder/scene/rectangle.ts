/**
 * A read-only box; users take `y` as its top edge.
 */
export interface Rectangle {
  readonly x: number;
  readonly y: number;
  readonly w: number;
  readonly h: number;
}
