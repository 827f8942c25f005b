import type { Rectangle } from '../../platform';

/** A web page that the system browser shows on this desktop. */
export interface BrowserWindow {
  readonly id: number;
  address: string;
  bounds: Rectangle;
  readonly levelNumber: 0;
}
