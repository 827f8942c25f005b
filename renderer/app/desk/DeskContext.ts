import { createContext, useContext } from 'react';
import type { ClockSize, PlacementReason, WorldCardRecord } from '../../../shared/channels';

export interface PlaceRequest {
  readonly id: number;
  readonly world: WorldCardRecord;
  readonly size?: ClockSize;
  readonly fullscreen?: boolean;
  /** Once the world stands on the desktop. */
  readonly onOpened?: () => void;
}

/** What pages ask of the desktop. The desk clocks fill it. */
export interface Desk {
  /** Puts a world on the desktop, after the sign-in that it may need. */
  readonly place: (request: PlaceRequest) => void;
  /** A guest's short look at a world on the desktop. */
  readonly openTrial: (world: WorldCardRecord) => void;
  /**
   * The page's world may fly from here to the desktop until the returned function is called. With an obstacle it can't,
   * and the log says why.
   */
  readonly offerSource: (worldId: number, obstacle?: PlacementReason) => () => void;
}

/** Outside the main window's shell nothing can be placed. */
const NO_DESK: Desk = { place: () => {}, openTrial: () => {}, offerSource: () => () => {} };

export const DeskContext = createContext<Desk>(NO_DESK);

export const usePlaceOnDesktop = (): Desk['place'] => useContext(DeskContext).place;

export const useOpenDeskTrial = (): Desk['openTrial'] => useContext(DeskContext).openTrial;
