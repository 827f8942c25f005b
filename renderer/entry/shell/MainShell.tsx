import { type ReactNode, useLayoutEffect, useMemo, useState } from 'react';
import { useLocation } from 'react-router';
import { BrowserReturn } from '../../account/BrowserReturn';
import { ActionSource } from '../../app/contexts/ActionSource';
import { type OverlayActions, OverlayActionsContext } from '../../app/contexts/OverlayActionsContext';
import { type OverlaySource, type OverlayState, OverlayStateContext } from '../../app/contexts/OverlayStateContext';
import { useContentKey } from '../../app/http/useContentKey';
import { useLatest } from '../../app/motion/useLatest';
import { OverlayHost } from './OverlayHost';

/** One source a view: it goes out with the page, and with the language or market of its content. */
function useOverlaySource(): OverlaySource {
  const { pathname } = useLocation();
  const content = useContentKey();
  // biome-ignore lint/correctness/useExhaustiveDependencies: another view, another source
  const source = useMemo<OverlaySource>(() => ({ active: false }), [pathname, content]);
  useLayoutEffect(() => {
    source.active = true;
    return () => {
      source.active = false;
    };
  }, [source]);
  return source;
}

/** Holds the one overlay that may cover the main window's pages, and tells late actions whether their view is gone. */
export function MainShell({ children }: { readonly children: ReactNode }) {
  const source = useOverlaySource();
  const latestSource = useLatest(source);
  const [stored, setStored] = useState<OverlayState | null>(null);
  const overlay = stored?.source === source ? stored : null;

  const isCurrent = useMemo(() => () => source.active, [source]);
  const actions = useMemo<OverlayActions>(
    () => ({
      openSignIn: (request = {}) => setStored({ source: latestSource.current, kind: 'signIn', request }),
      openSearch: () => setStored({ source: latestSource.current, kind: 'search' }),
      close: () => setStored(null),
    }),
    [latestSource],
  );
  const closeShown = () => setStored((current) => (current === overlay ? null : current));

  return (
    <ActionSource.Provider value={isCurrent}>
      <OverlayActionsContext.Provider value={actions}>
        <OverlayStateContext.Provider value={overlay}>
          {children}
          <OverlayHost overlay={overlay} onClose={closeShown} />
          {overlay?.kind !== 'signIn' && <BrowserReturn />}
        </OverlayStateContext.Provider>
      </OverlayActionsContext.Provider>
    </ActionSource.Provider>
  );
}
