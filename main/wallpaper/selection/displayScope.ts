import type { DesktopWallpaperScope, DesktopWallpaperSelection } from '../../../shared/channels';
import type { Display } from '../../platform/platform';

/** A selection that says where it applies. */
export type ScopedSelection = DesktopWallpaperSelection & { readonly scope: DesktopWallpaperScope };

export function normalizeDesktopWallpaperScope(scope?: DesktopWallpaperScope): DesktopWallpaperScope {
  const displayIds = Array.isArray(scope?.displayIds) ? [...new Set(scope.displayIds.filter(Number.isInteger))] : null;
  if (scope?.dynamicLockScreen === true) return { displayIds, dynamicLockScreen: true };
  return { displayIds: displayIds?.length ? displayIds : null };
}

export const normalizeDesktopWallpaperSelection = (selection: DesktopWallpaperSelection): ScopedSelection => ({
  ...selection,
  scope: normalizeDesktopWallpaperScope(selection.scope),
});

/** It goes to the system's lock screen and leaves the desktop as it is. */
export const isLockScreenPick = ({ scope }: DesktopWallpaperSelection): boolean => scope?.dynamicLockScreen === true;

/** Displays that aren't there now are passed over. */
export function selectDesktopWallpaperDisplays(
  displays: readonly Display[],
  selection: DesktopWallpaperSelection,
): readonly Display[] {
  const { displayIds } = normalizeDesktopWallpaperScope(selection.scope);
  return displayIds ? displays.filter(({ id }) => displayIds.includes(id)) : displays;
}
