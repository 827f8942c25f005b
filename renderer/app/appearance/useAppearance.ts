/*
 * Gives a component the applied appearance together with its setter, and renders it again when
 * applyAppearance tells its listeners of a new one.
 */
import { useSyncExternalStore } from 'react';
import {
  type AppearancePreference,
  type AppliedAppearance,
  getAppliedAppearance,
  setAppearancePreference,
  subscribeAppearance,
} from './appearance';

interface Appearance extends AppliedAppearance {
  readonly setPreference: (preference: AppearancePreference) => void;
}

export function useAppearance(): Appearance {
  const applied = useSyncExternalStore(subscribeAppearance, getAppliedAppearance);
  return { ...applied, setPreference: setAppearancePreference };
}
