/*
 * Turns a selection into a ResolvedSelection, the selection together with the data a player needs.
 * A wanted selection is first normalised and checked by prepareSelection; resolveSelection then
 * uses the script that the selection carries, or loads the background and wraps its bytes. Nothing
 * is kept between calls, so a load is called off through the caller's signal alone.
 */
import type { DesktopWallpaperRenderData, DesktopWallpaperSelection } from '../../../shared/channels';
import { ownBytes } from '../../core/bytes';
import { loadDynamicBackground } from '../cache/loadDynamicBackground';
import { validateLockScreenSelection } from '../lockScreen/nativeLockScreen';
import { SELECTION_LIMITS } from '../selection/desktopWallpaperSelection';
import { normalizeDesktopWallpaperSelection, type ScopedSelection } from '../selection/displayScope';

/** A selection with all that it takes to play it. */
export interface ResolvedSelection {
  readonly selection: ScopedSelection;
  readonly renderData: DesktopWallpaperRenderData;
}

/**
 * The limit counts UTF-8 bytes, not characters: 中 counts as three. A source of exactly the limit
 * still passes.
 */
function assertBuiltin({ resourceType, url }: DesktopWallpaperSelection, source: string): void {
  const isSound = resourceType === 'script' && url.startsWith('builtin://');
  if (!isSound || Buffer.byteLength(source) > SELECTION_LIMITS.builtinSource) throw new Error('内置动态背景无效');
}

/** Throws with the reason why it can't be had on this system. */
export function prepareSelection(wanted: DesktopWallpaperSelection): ScopedSelection {
  const selection = normalizeDesktopWallpaperSelection(wanted);
  validateLockScreenSelection(selection);
  return selection;
}

const backgroundOf = ({ animationId, name, revision, defaultParams }: DesktopWallpaperSelection) => ({
  animationId,
  name,
  revision,
  defaultParams,
});

async function loadBackground(selection: ScopedSelection, signal: AbortSignal): Promise<ResolvedSelection> {
  const { animationId: id, revision, sha256, url, resourceType } = selection;
  const { buffer } = await loadDynamicBackground({ id, revision, sha256, url, resourceType }, signal);
  const background = backgroundOf(selection);
  // A video stays bytes. Anything else becomes text, and malformed UTF-8 in it turns into
  // replacement characters instead of a failure.
  const renderData: DesktopWallpaperRenderData =
    resourceType === 'video'
      ? { ...background, resourceType, bytes: ownBytes(buffer) }
      : { ...background, resourceType, source: new TextDecoder().decode(buffer) };
  return { selection, renderData };
}

/** At once where the background is built in. Any other has to be loaded, which may take minutes: not to be queued. */
export function resolveSelection(
  selection: ScopedSelection,
  signal: AbortSignal,
): ResolvedSelection | Promise<ResolvedSelection> {
  const { builtinSource } = selection;
  // Only undefined leads to a load. For a built-in source the check below throws directly instead
  // of rejecting a promise, so a caller has to be ready for both.
  if (builtinSource === undefined) return loadBackground(selection, signal);
  assertBuiltin(selection, builtinSource);
  return { selection, renderData: { ...backgroundOf(selection), resourceType: 'script', source: builtinSource } };
}
