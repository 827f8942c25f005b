/*
 * Shows one world as a button whose still poster gives way to a live one, with the title, while
 * `hovered` is set. Pointer and keyboard focus both report to the grid, which decides and passes
 * the result back down. Focus counts only where it is visible.
 */
import { memo } from 'react';
import type { WorldCardRecord } from '../../../shared/channels';
import { useNearView } from '../../app/motion/useNearView';
import { LibraryPoster } from '../LibraryPoster';
import { LivePoster } from '../pictures/LivePoster';
import { SeededPlate } from '../pictures/SeededPlate';
import { useOpenWorld } from '../useOpenWorld';
import './ExploreGridCell.css';

interface Props {
  readonly world: WorldCardRecord;
  readonly position: number;
  /**
   * Comes from the grid's single id, so moving the pointer changes this prop for just the cell
   * left and the cell entered.
   */
  readonly hovered: boolean;
  /** The picture's height on screen. */
  readonly displayPx: number;
  /**
   * Gets the id on entering and null on leaving or blur. As the id is an argument, all cells can
   * share one setter and `memo` keeps working.
   */
  readonly onHover: (id: number | null) => void;
}

/** Empty until it comes near: a list may hold thousands. */
export const ExploreGridCell = memo(function ExploreGridCell({ world, position, hovered, displayPx, onHover }: Props) {
  const { place, isNear } = useNearView();
  const open = useOpenWorld('grid');
  return (
    <button
      ref={place}
      type="button"
      className="bq-explore-cell bq-no-drag"
      aria-label={world.title}
      onPointerOver={() => onHover(world.id)}
      onPointerLeave={() => onHover(null)}
      onFocus={({ currentTarget }) => currentTarget.matches(':focus-visible') && onHover(world.id)}
      onBlur={() => onHover(null)}
      onClick={() => open(world, position)}
    >
      {isNear && (
        <>
          <SeededPlate seed={world.id} colors={[world.primaryColor]} />
          <span className="bq-explore-picture">
            {hovered ? <LivePoster world={world} displayPx={displayPx} /> : <LibraryPoster world={world} />}
          </span>
          {hovered && <span className="bq-explore-name">{world.title}</span>}
        </>
      )}
    </button>
  );
});
