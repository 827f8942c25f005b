import type { DesktopWallpaperRenderData, DesktopWallpaperSelection } from '../../../shared/channels';
import { ownBytes } from '../../core/bytes';
import { loadDynamicBackground } from '../cache/loadDynamicBackground';
import { SELECTION_LIMITS } from '../selection/desktopWallpaperSelection';
import type { ScopedSelection } from '../selection/displayScope';

/** A selection with all that it takes to play it. */
export interface ResolvedSelection {
  readonly selection: ScopedSelection;
  readonly renderData: DesktopWallpaperRenderData;
}

function assertBuiltin({ resourceType, url }: DesktopWallpaperSelection, source: string): void {
  const isSound = resourceType === 'script' && url.startsWith('builtin://');
  if (!isSound || Buffer.byteLength(source) > SELECTION_LIMITS.builtinSource) throw new Error('内置动态背景无效');
}

async function resolveDesktopWallpaperResource(
  selection: DesktopWallpaperSelection,
): Promise<DesktopWallpaperRenderData> {
  const { animationId, name, revision, defaultParams, sha256, url, resourceType, builtinSource } = selection;
  const background = { animationId, name, revision, defaultParams };
  if (builtinSource !== undefined) {
    assertBuiltin(selection, builtinSource);
    return { ...background, resourceType: 'script', source: builtinSource };
  }
  const { buffer } = await loadDynamicBackground({ id: animationId, revision, sha256, url, resourceType });
  return resourceType === 'video'
    ? { ...background, resourceType, bytes: ownBytes(buffer) }
    : { ...background, resourceType, source: new TextDecoder().decode(buffer) };
}

/** Loads the background where it isn't built in. */
export const resolveSelection = async (selection: ScopedSelection): Promise<ResolvedSelection> => ({
  selection,
  renderData: await resolveDesktopWallpaperResource(selection),
});
