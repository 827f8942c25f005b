/*
 * Holds the light or dark look of the page. A preference is resolved against the system if need
 * be, kept in applied, written to the root element and then told to the listeners. A choice made
 * here, a change of the shared text and a change of the system all end in applyAppearance; the
 * last two are heard only after initAppearance.
 */
import { onSharedTextChange, readSharedText, writeSharedText } from '../sharedText';

export type AppearancePreference = 'system' | 'light' | 'dark';
export type ResolvedAppearance = 'light' | 'dark';

export const APPEARANCE_STORAGE_KEY = 'brisquel.appearance';

const DARK_QUERY = '(prefers-color-scheme: dark)';

/** What the page wears: the stored choice, or one that could not be stored. */
export interface AppliedAppearance {
  readonly preference: AppearancePreference;
  readonly resolved: ResolvedAppearance;
}

const listeners = new Set<() => void>();
let applied: AppliedAppearance | null = null;
let isFollowing = false;

export const isAppearancePreference = (value: unknown): value is AppearancePreference =>
  value === 'system' || value === 'light' || value === 'dark';

export function readAppearancePreference(): AppearancePreference {
  const stored = readSharedText(APPEARANCE_STORAGE_KEY);
  return isAppearancePreference(stored) ? stored : 'system';
}

function isSystemDark(): boolean {
  try {
    return window.matchMedia(DARK_QUERY).matches;
  } catch {
    return false;
  }
}

export function resolveAppearance(preference = readAppearancePreference()): ResolvedAppearance {
  if (preference !== 'system') return preference;
  return isSystemDark() ? 'dark' : 'light';
}

export function getAppliedAppearance(): AppliedAppearance {
  // Kept between calls: useSyncExternalStore compares snapshots by identity, and a fresh object
  // each time would make it render without end.
  applied ??= { preference: readAppearancePreference(), resolved: resolveAppearance() };
  return applied;
}

export function applyAppearance(preference = readAppearancePreference()): void {
  applied = { preference, resolved: resolveAppearance(preference) };
  const { classList, dataset } = document.documentElement;
  // The classes mark an explicit choice only. Following a dark system sets neither, and just
  // data-appearance says 'dark'.
  classList.toggle('dark', preference === 'dark');
  classList.toggle('light', preference === 'light');
  dataset.appearance = applied.resolved;
  // Last, so that a listener already reads the new state and page.
  for (const listener of listeners) listener();
}

/** This window shows what was chosen even when it could not be stored. */
export function setAppearancePreference(preference: AppearancePreference): void {
  if (!isAppearancePreference(preference)) return;
  // 'system' is stored as no entry, which reads back as 'system'.
  writeSharedText(APPEARANCE_STORAGE_KEY, preference === 'system' ? null : preference);
  applyAppearance(preference);
}

export function subscribeAppearance(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Dresses the page, and keeps it in step with the other windows and the system. */
export function initAppearance(): void {
  if (isFollowing) return;
  isFollowing = true;
  applyAppearance();
  onSharedTextChange(APPEARANCE_STORAGE_KEY, () => applyAppearance());
  window.matchMedia?.(DARK_QUERY).addEventListener('change', () => applyAppearance());
}
