/*
 * Turns a choice made in the search into navigation. Worlds and categories open directly, while
 * wallpapers and the reminder go through requireSignIn first. The reminder also waits for a
 * command to the desktop before it changes the page.
 */
import { useNavigate } from 'react-router';
import type { WorldItem } from '../../app/api/worldCard';
import { useActionSource } from '../../app/contexts/ActionSource';
import { localLogger } from '../../app/log/localLogger';
import { PATHS } from '../../app/navigation/paths';
import { sessionAction } from '../../app/session/sessionAction';
import { useRequireSignIn } from '../../app/session/useRequireSignIn';
import { worldRouteState } from '../../app/session/worldRouteState';

interface SearchActions {
  /** With `place` the world's page puts it on the desktop. */
  readonly openWorld: (world: WorldItem, place: boolean) => void;
  readonly openCategory: (id: number) => void;
  readonly openWallpapers: () => void;
  readonly startReminder: () => void;
}

/** Where the search leads. */
export function useSearchActions(): SearchActions {
  const navigate = useNavigate();
  const requireSignIn = useRequireSignIn();
  const isCurrent = useActionSource();

  const startReminder = async () => {
    // Made before the wait and asked after it, so the page changes only if the action is still
    // wanted by then.
    const isWanted = sessionAction(isCurrent);
    try {
      // Without a bridge this yields undefined and the code goes on. A rejected command is logged,
      // and the reminder page can still open.
      await globalThis.desktopBridge?.ipc.invoke('fly-reminder-command', 'start');
    } catch (error) {
      localLogger.warn('interaction', 'start break reminder failed', error);
    }
    if (isWanted()) void navigate(PATHS.reminder);
  };

  return {
    openWorld: (world, place) => void navigate(PATHS.world(world.id), { state: { ...worldRouteState(world), place } }),
    openCategory: (id) => void navigate(PATHS.category(id)),
    openWallpapers: () => requireSignIn(() => void navigate(PATHS.wallpaper), { reason: 'titlebar' }),
    startReminder: () => requireSignIn(() => void startReminder(), { reason: 'reminder' }),
  };
}
