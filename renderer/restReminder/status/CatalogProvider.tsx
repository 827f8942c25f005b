import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import type { ReminderCatalog } from '../../../shared/channels';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';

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
    const ipc = globalThis.desktopBridge?.ipc;
    if (!ipc || !isActive) return;
    let isNewer = false;
    const stopListening = ipc.on('fly-catalog-changed', (pushed) => {
      isNewer = true;
      setCatalog(pushed);
    });
    // The application's own animations stand in for what can't be had.
    const ignore = () => {};
    // What is known shows at once: a silent server may take seconds. Its news come as an event.
    ipc.invoke('fly-catalog-read', false).then((known) => {
      if (!isNewer) setCatalog(known);
    }, ignore);
    if (refresh) ipc.invoke('fly-catalog-read', true).catch(ignore);
    return () => {
      isNewer = true;
      stopListening();
    };
  }, [refresh, isActive]);

  return <CatalogContext value={catalog}>{children}</CatalogContext>;
}
