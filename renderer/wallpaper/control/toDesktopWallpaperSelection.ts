import type { DesktopWallpaperScope, DesktopWallpaperSelection } from '../../../shared/channels';
import type { DynamicBackgroundItem } from '../dynamicBackgroundItem';
import { getBuiltinBackgroundSource } from '../solidBackgrounds';

/** What the main process is asked to play, and where; it checks all of it. */
export function toDesktopWallpaperSelection(
  item: DynamicBackgroundItem,
  scope: DesktopWallpaperScope,
): DesktopWallpaperSelection {
  const { animationId, name, revision, sha256, resourceType, defaultParams, file } = item;
  const builtinSource = getBuiltinBackgroundSource(item);
  return {
    animationId,
    name,
    revision,
    sha256,
    url: file.path,
    resourceType,
    defaultParams,
    ...(builtinSource !== null && { builtinSource }),
    scope,
  };
}
