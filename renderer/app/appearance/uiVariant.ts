import { useSyncExternalStore } from 'react';
import type { Messages, UIVariant } from '../../../shared/channels';
import { isUIVariant } from '../../../shared/uiVariant';
import { readSharedText } from '../sharedText';

export type { UIVariant };

export const UI_VARIANT_KEY = 'bq.uiVariant';
export const DEFAULT_HOME_VARIANT: UIVariant = 'control';
export const UI_VARIANT_CHANGED = 'bq-ui-variant-changed';

/** Flips when a variant is cleared that was never stored: otherwise the other windows would hear nothing. */
const RESET_KEY = 'bq.uiVariant.reset';

export type VariantSource = Parameters<Messages['analytics-change-ui-variant']>[2];

export function getUIVariant(): UIVariant {
  const stored = readSharedText(UI_VARIANT_KEY);
  return isUIVariant(stored) ? stored : DEFAULT_HOME_VARIANT;
}

export function applyUIVariantClass(): void {
  const variant = getUIVariant();
  const { classList } = document.documentElement;
  classList.toggle('ui-b', variant === 'b');
  classList.toggle('ui-c', variant === 'c');
}

const announce = () => window.dispatchEvent(new Event(UI_VARIANT_CHANGED));

/** Throws when the choice could not be stored or reported; the former one then stays. */
export function setUIVariant(variant: UIVariant, source?: VariantSource): void {
  const former = getUIVariant();
  if (variant === former) return;
  localStorage.setItem(UI_VARIANT_KEY, variant);
  if (source) {
    try {
      globalThis.desktopBridge?.ipc.sendMessage('analytics-change-ui-variant', former, variant, source);
    } catch (error) {
      localStorage.setItem(UI_VARIANT_KEY, former);
      throw error;
    }
  }
  announce();
}

/** Back to no choice at all, which leaves the home to the experiment again. */
export function clearUIVariant(): void {
  const wasAbsent = localStorage.getItem(UI_VARIANT_KEY) === null;
  localStorage.removeItem(UI_VARIANT_KEY);
  if (wasAbsent) localStorage.setItem(RESET_KEY, localStorage.getItem(RESET_KEY) === '1' ? '0' : '1');
  announce();
}

/** Hears of changes made in other windows. */
export function subscribeUIVariant(listener: () => void): () => void {
  const onStorage = ({ key, oldValue, newValue, storageArea }: StorageEvent) => {
    if (storageArea !== null && storageArea !== localStorage) return;
    // A cleared storage names neither key nor values.
    const hasChanged = key === null || ((key === UI_VARIANT_KEY || key === RESET_KEY) && oldValue !== newValue);
    if (hasChanged) listener();
  };
  window.addEventListener('storage', onStorage);
  return () => window.removeEventListener('storage', onStorage);
}

function subscribe(listener: () => void): () => void {
  const unsubscribe = subscribeUIVariant(listener);
  window.addEventListener(UI_VARIANT_CHANGED, listener);
  return () => {
    unsubscribe();
    window.removeEventListener(UI_VARIANT_CHANGED, listener);
  };
}

export const useUIVariant = (): readonly [UIVariant] => [useSyncExternalStore(subscribe, getUIVariant)];
