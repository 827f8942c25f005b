import { type ReactNode, useMemo } from 'react';
import { type Desk, DeskContext } from '../app/desk/DeskContext';
import { useRequireSignIn } from '../app/session/useRequireSignIn';
import { prepareProductDetail } from './placing/fetchProductDetail';
import { offerSource } from './placing/offerSource';
import { useProductAccess } from './placing/useProductAccess';

interface Props {
  /** The page that worlds are placed from. */
  readonly source: string;
  readonly children: ReactNode;
}

/** A guest signs in first. */
export function PlaceOnDesktopProvider({ source, children }: Props) {
  const requireSignIn = useRequireSignIn();
  const { handlePackClick } = useProductAccess(source, (run, { world, fullscreen }) =>
    requireSignIn(run, { reason: fullscreen ? 'fullscreen' : 'desktop', world }),
  );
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
