/*
 * Shows one world as a button that opens it. The button stays mounted with its accessible name,
 * while plate, poster and texts are rendered only as long as `isNear` holds. Wide tiles carry
 * today's date on top of the picture.
 */
import { memo } from 'react';
import type { WorldCardRecord } from '../../../shared/channels';
import { cn } from '../../app/kit/cn';
import { useNearView } from '../../app/motion/useNearView';
import { LibraryPoster } from '../LibraryPoster';
import { SeededPlate } from '../pictures/SeededPlate';
import { DateTile } from './DateTile';
import './DiscoverGridTile.css';

interface Props {
  readonly world: WorldCardRecord;
  readonly index: number;
  readonly wide: boolean;
  /**
   * Finished text for the corner of the picture, or null for none.
   */
  readonly badge: string | null;
  /** What kind of world it is. */
  readonly label: string;
  /**
   * Takes world and index as arguments, so that the grid can hand the same function to every tile.
   * A closure for each tile would be a new prop on each render and defeat `memo`.
   */
  readonly onOpen: (world: WorldCardRecord, index: number) => void;
}

/** Only a frame with its name until it comes near: a list may hold thousands. */
export const DiscoverGridTile = memo(function DiscoverGridTile({ world, index, wide, badge, label, onOpen }: Props) {
  // The ref sits on the button and not on its content, so there is still something to observe
  // while the tile is empty.
  const { place, isNear } = useNearView();
  return (
    <button
      ref={place}
      type="button"
      className={cn('bq-discover-tile', 'bq-no-drag', wide && 'is-wide')}
      aria-label={world.title}
      onClick={() => onOpen(world, index)}
    >
      {isNear && (
        <>
          <span className="bq-discover-picture">
            <SeededPlate seed={world.id} colors={[world.primaryColor]} variant={index} />
            <span className="bq-discover-poster">
              <LibraryPoster world={world} />
            </span>
            {wide && <DateTile />}
            {badge && <span className="bq-discover-badge">{badge}</span>}
          </span>
          <span className="bq-discover-name">
            <span>{world.title}</span> <small>{label}</small>
          </span>
        </>
      )}
    </button>
  );
});
