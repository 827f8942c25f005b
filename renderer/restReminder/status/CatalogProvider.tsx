import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import type { ReminderCatalog } from '../../../shared/channels';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';
import { followMain } from '../../app/followMain';

const CatalogContext = createContext<ReminderCatalog | null>(null);

/** What the content server offers besides the application's own animations; null while nothing is known. */
export const useCatalog = (): ReminderCatalog | null => useContext(CatalogContext);

interface CatalogProviderProps {
  readonly children: ReactNode;
  /** Asks the content server anew; only the main window may. */
  readonly refresh?: boolean;
}

export function CatalogProvider({ children, refresh = false }: CatalogProviderProps) {
  const [catalog, setCatalog] = useState<ReminderCatalog | null>(null);
  const isActive = useRouteActive();

  useEffect(() => {
    if (!isActive) return;
    // The application's own animations stand in for what can't be had.
    const ignore = () => {};
    // What is known shows at once: a silent server may take seconds. Its news come as an event.
    const stop = followMain('fly-catalog-changed', (ipc) => ipc.invoke('fly-catalog-read', false), setCatalog);
    if (refresh) globalThis.desktopBridge?.ipc.invoke('fly-catalog-read', true).catch(ignore);
    return stop;
  }, [refresh, isActive]);

  return <CatalogContext value={catalog}>{children}</CatalogContext>;
}
