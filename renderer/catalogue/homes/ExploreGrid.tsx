/*
 * Holds the id of the one hovered world for all cells, so at most one of them plays. Cells report
 * through `onHover`, and each gets back only whether it is the one.
 */
import { useEffect, useRef, useState } from 'react';
import type { WorldCardRecord } from '../../../shared/channels';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';
import { ExploreGridCell } from './ExploreGridCell';
import { useCellWidth } from './useCellWidth';
import './ExploreGrid.css';

/** The picture's share of its cell. */
const PICTURE = 0.84;

/** Pictures edge to edge; the one under the pointer plays. */
export function ExploreGrid({ worlds }: { readonly worlds: readonly WorldCardRecord[] }) {
  const grid = useRef<HTMLDivElement>(null);
  const [hoveredId, setHoveredId] = useState<number | null>(null);
  // A cell 200 pixels wide gives 168. The width starts at 0 until the first cell has been
  // measured.
  const displayPx = PICTURE * useCellWidth(grid, worlds.length);
  const routeActive = useRouteActive();
  // A page can become inactive while the pointer rests on a cell; clearing the id stops that cell
  // from playing on.
  useEffect(() => {
    if (!routeActive) setHoveredId(null);
  }, [routeActive]);
  return (
    <div ref={grid} className="bq-explore-grid" onPointerLeave={() => setHoveredId(null)}>
      {worlds.map((world, position) => (
        <ExploreGridCell
          key={world.id}
          world={world}
          position={position}
          hovered={world.id === hoveredId}
          displayPx={displayPx}
          onHover={setHoveredId}
        />
      ))}
    </div>
  );
}
