/*
 * Gathers the hooks that the window needs once, whatever it shows, so that Shell has a single call
 * to make. The page view alone depends on the path, which reaches it as a page name.
 */
import { useEffect } from 'react';
import { usePageView } from '../../analytics/usePageView';
import { useOverlay } from '../../app/contexts/useOverlay';
import { useLatest } from '../../app/motion/useLatest';
import { pageNameOf } from '../../app/navigation/paths';
import { useSignedOutReset } from '../../app/session/useSignedOutReset';
import { useSessionSync } from './useSessionSync';

/** Command-K or Control-K, wherever the focus is. */
function useSearchShortcut(): void {
  // The overlay is read through latest at each press, so the listener needn't be replaced whenever
  // the overlay changes.
  const latest = useLatest(useOverlay());
  useEffect(() => {
    const press = (event: KeyboardEvent) => {
      // Lower case lets the shortcut work with Shift or Caps Lock, too.
      if (!(event.metaKey || event.ctrlKey) || event.key.toLowerCase() !== 'k') return;
      // Comes before the overlay test, so the browser's own use of the keys is held back even
      // while signing in blocks the search.
      event.preventDefault();
      const { overlay, openSearch } = latest.current;
      if (overlay?.kind !== 'signIn') openSearch();
    };
    window.addEventListener('keydown', press);
    return () => window.removeEventListener('keydown', press);
  }, [latest]);
}

/** What the main window does as a whole, whatever its page. */
export function useShellEffects(path: string): void {
  useSessionSync();
  useSignedOutReset();
  useSearchShortcut();
  usePageView(pageNameOf(path));
}
