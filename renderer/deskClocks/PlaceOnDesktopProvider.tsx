import { type ReactNode, useMemo } from 'react';
import { type Desk, DeskContext, type PlaceRequest } from '../app/desk/DeskContext';
import { useRequireSignIn } from '../app/session/useRequireSignIn';
import { prepareProductDetail } from './placing/fetchProductDetail';
import { offerSource } from './placing/offerSource';
import { useProductAccess } from './placing/useProductAccess';

interface Props {
  /** The page that worlds are placed from. */
  readonly source: string;
  readonly children: ReactNode;
}

/** The clocks of the last run may have waited for the session: the world that a guest has asked for may be among them. */
async function showOrPlace({ id, fullscreen, onOpened }: PlaceRequest, place: () => void): Promise<void> {
  const ipc = globalThis.desktopBridge?.ipc;
  const deskIds = fullscreen ? null : await ipc?.invoke('image-windows-list').catch(() => null);
  if (!deskIds?.includes(id)) {
    place();
    return;
  }
  ipc?.sendMessage('image-windows-focus', id);
  onOpened?.();
}

/** A guest signs in first. */
export function PlaceOnDesktopProvider({ source, children }: Props) {
  const requireSignIn = useRequireSignIn();
  const { handlePackClick } = useProductAccess(source, (run, request) => {
    const { world, fullscreen } = request;
    let isGuest = false;
    requireSignIn(() => (isGuest ? void showOrPlace(request, run) : run()), {
      reason: fullscreen ? 'fullscreen' : 'desktop',
      world,
    });
    isGuest = true;
  });
  const desk = useMemo<Desk>(
    () => ({
      place: handlePackClick,
      openTrial: (world) => globalThis.desktopBridge?.ipc.sendMessage('trial-open', world),
      offerSource(worldId, obstacle) {
        prepareProductDetail(worldId);
        return offerSource(worldId, obstacle);
      },
    }),
    [handlePackClick],
  );
  return <DeskContext value={desk}>{children}</DeskContext>;
}
