import type { ReactNode } from 'react';
import type { DisplayWorld } from '../worlds/displayWorld';
import './BedsideSurroundings.css';

interface Props {
  readonly isFullscreen: boolean;
  /** The world on show; in full screen the last one that was known. */
  readonly world: DisplayWorld | null;
  /** The clock. */
  readonly children: ReactNode;
}

/** What lies behind and over a clock that fills the screen. */
export const BedsideSurroundings = ({ isFullscreen, children }: Props) => (
  <>
    {isFullscreen && <div className="bq-bedside-ground" />}
    {children}
  </>
);
