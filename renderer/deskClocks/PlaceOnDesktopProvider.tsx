import { type ReactNode, useMemo } from 'react';
import { type Desk, DeskContext } from '../app/desk/DeskContext';
import { useRequireSignIn } from '../app/session/useRequireSignIn';
import { tellLater } from '../later/tellLater';

interface Props {
  /** The page that worlds are placed from. */
  readonly source: string;
  readonly children: ReactNode;
}

/** A guest signs in first. */
export function PlaceOnDesktopProvider({ children }: Props) {
  const requireSignIn = useRequireSignIn();
  const desk = useMemo<Desk>(
    () => ({
      place: ({ world, fullscreen }) =>
        requireSignIn(tellLater, { reason: fullscreen ? 'fullscreen' : 'desktop', world }),
      openTrial(world) {
        globalThis.desktopBridge?.ipc.sendMessage('trial-open', world);
        tellLater();
      },
      offerSource: () => () => {},
    }),
    [requireSignIn],
  );
  return <DeskContext value={desk}>{children}</DeskContext>;
}
