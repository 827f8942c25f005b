import { type CSSProperties, useMemo } from 'react';
import type { WorldItem } from '../../app/api/worldCard';
import { useAppearance } from '../../app/appearance/useAppearance';
import { cn } from '../../app/kit/cn';
import { STAGE_W } from '../page/stageGeometry';
import { StagePoster } from '../posters/StagePoster';
import type { OnScreenWorlds } from './OnScreenWorlds';
import { STAGE_CONSTANTS } from './stageConstants';
import { useWallRotation } from './useWallRotation';
import { sparseCells, type WallCell, wallMaskAt } from './wallLayout';
import './PosterWall.css';

interface Props {
  readonly worlds: readonly WorldItem[];
  /** Middle of the dial. */
  readonly cx: number;
  readonly cy: number;
  readonly shift: number;
  readonly railLeft: number;
  readonly onScreen: OnScreenWorlds;
  readonly running: boolean;
}

function placeOf({ left, top, size, delay, tilt }: WallCell, opacity: number, width: number): CSSProperties {
  const bob = { '--d': `${delay}s`, '--r': `${tilt}deg`, '--cut': `${Math.max(-top, 0)}px` };
  // One faint layer for all would have to be put together anew for every frame.
  return { left, top, width: size, height: size, opacity: opacity * wallMaskAt((left + size / 2) / width), ...bob };
}

/** What else there is: a faint field of worlds behind the stage. */
export function PosterWall({ worlds, cx, cy, shift, railLeft, onScreen, running }: Props) {
  const { resolved } = useAppearance();
  const opacity = STAGE_CONSTANTS.wallOpacity[resolved];
  const width = STAGE_W + 2 * shift;
  const places = useMemo(() => sparseCells(cx, cy, undefined, shift, railLeft), [cx, cy, shift, railLeft]);
  const { cells, fading } = useWallRotation(worlds, places.length, onScreen, running);
  return (
    <div className={cn('bq-st-wall', resolved === 'dark' && 'bq-st-wall--dark')} aria-hidden="true">
      {places.map((place, index) => (
        <div
          // biome-ignore lint/suspicious/noArrayIndexKey: a cell keeps its element when its world changes
          key={index}
          className={cn('bq-st-wall__cell', place.top < 0 && 'is-cut', index === fading && 'is-out')}
          style={placeOf(place, opacity, width)}
        >
          <StagePoster world={cells[index] ?? null} />
        </div>
      ))}
    </div>
  );
}
