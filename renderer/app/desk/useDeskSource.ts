import { useContext, useEffect } from 'react';
import { DeskContext } from './DeskContext';

/** Where the flight of a placed world starts: the page that shows it. */
export function useDeskSource(worldId: number | undefined): void {
  const { offerSource } = useContext(DeskContext);
  useEffect(() => (worldId === undefined ? undefined : offerSource(worldId)), [worldId, offerSource]);
}
