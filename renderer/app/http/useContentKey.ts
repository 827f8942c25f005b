import i18next from 'i18next';
import { useSyncExternalStore } from 'react';
import { contentKey } from './contentContext';

function subscribe(changed: () => void): () => void {
  i18next.on('languageChanged', changed);
  window.addEventListener('languagechange', changed);
  return () => {
    i18next.off('languageChanged', changed);
    window.removeEventListener('languagechange', changed);
  };
}

/** The language and the market that this window's content is read for. */
export const useContentKey = (): string => useSyncExternalStore(subscribe, contentKey);
