import { type ReactNode, useMemo } from 'react';
import type { ClockSize, WorldCardRecord } from '../../shared/channels';
import { canFullscreen } from '../codeClock/clockTypes';
import { useRequireSignIn } from './account';
import { tellLater } from './tellLater';

export const DeskTrialPage = () => null;

export const ImageViewerPage = (_props: { readonly deskPlace: boolean }) => null;

interface PlaceOnDesktopProps {
  /** The page that worlds are placed from. */
  readonly source: string;
  readonly children: ReactNode;
}

export const PlaceOnDesktopProvider = ({ children }: PlaceOnDesktopProps) => children;

export const TrialRequests = () => null;

export interface PlaceRequest {
  readonly id: number;
  readonly world: WorldCardRecord;
  readonly size?: ClockSize;
  readonly fullscreen?: boolean;
  readonly onOpened?: () => void;
}

/** A guest signs in first. */
export function usePlaceOnDesktop(): (request: PlaceRequest) => void {
  const requireSignIn = useRequireSignIn();
  return useMemo(
    () =>
      ({ world, fullscreen }) =>
        requireSignIn(tellLater, { reason: fullscreen ? 'fullscreen' : 'desktop', world }),
    [requireSignIn],
  );
}

export interface WorldDeskActions {
  readonly fullscreen: (world: WorldCardRecord) => void;
  /** Raises the world's clocks. */
  readonly showOnDesk: (world: WorldCardRecord) => void;
}

export function useWorldDeskActions(): WorldDeskActions {
  const place = usePlaceOnDesktop();
  return useMemo(
    () => ({
      fullscreen(world) {
        if (canFullscreen(world.clockType)) place({ id: world.id, world, fullscreen: true });
      },
      showOnDesk: ({ id }) => globalThis.desktopBridge?.ipc.sendMessage('image-windows-focus', id),
    }),
    [place],
  );
}

const onDesk: { readonly deskIds: ReadonlySet<number> } = { deskIds: new Set() };

/** The worlds that have a clock on the desktop. */
export const useDeskWorldIds = (): typeof onDesk => onDesk;

/** Where the flight of a placed world starts. */
export function useDeskSource(_worldId: number | undefined): void {}

/** A guest's short look at a world on the desktop. */
export function openDeskTrial(world: WorldCardRecord): void {
  globalThis.desktopBridge?.ipc.sendMessage('trial-open', world);
  tellLater();
}
