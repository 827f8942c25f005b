import { localLogger } from './log/localLogger';

/** A text that all windows keep in one place; null as well when the storage can't be read. */
export function readSharedText(key: string): string | null {
  try {
    return localStorage.getItem(key);
  } catch {
    return null;
  }
}

/** Null takes the text away. A failure leaves the former one. */
export function writeSharedText(key: string, text: string | null): void {
  try {
    if (text === null) localStorage.removeItem(key);
    else localStorage.setItem(key, text);
  } catch (error) {
    localLogger.warn('app', 'setting not stored', { key, error });
  }
}

/** Hears of writes in other windows. */
export function onSharedTextChange(key: string, listener: () => void): () => void {
  const onStorage = (event: StorageEvent) => {
    // A cleared storage names no key.
    if (event.key === key || event.key === null) listener();
  };
  window.addEventListener('storage', onStorage);
  return () => window.removeEventListener('storage', onStorage);
}
