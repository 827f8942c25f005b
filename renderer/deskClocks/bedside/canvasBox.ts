import type { CSSProperties } from 'react';
import type { BedsideStage } from './canvas';

/** Puts a `.bq-bedside-canvas` where the canvas sits in the window. */
export const canvasBox = ({ scale, originX, originY }: BedsideStage): CSSProperties => ({
  transform: `translate(${originX}px, ${originY}px) scale(${scale})`,
});
