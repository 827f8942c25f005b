import { useCallback, useEffect, useMemo, useState } from 'react';
import type { DynamicBackgroundItem } from '../dynamicBackgroundItem';
import { type WallpaperControl, wallpaperControlsOf } from './wallpaperControlsOf';

/** Each new item starts the preview anew: a slider on its way must not. */
export const PREVIEW_SETTLE_MS = 250;

type Params = DynamicBackgroundItem['defaultParams'];

export interface WallpaperTuning {
  readonly controls: readonly WallpaperControl[];
  readonly params: Params;
  readonly changed: boolean;
  /** What would be applied now. */
  readonly tunedItem: DynamicBackgroundItem;
  /** The same, once it has come to rest. */
  readonly previewItem: DynamicBackgroundItem;
  readonly set: (key: string, value: unknown) => void;
  readonly reset: () => void;
}

const NONE: Params = {};

/** What has been tuned before, among the parameters that the item still has. */
function changesIn(applied: Params, item: DynamicBackgroundItem): Params {
  const { defaultParams } = item;
  // Switches, sliders and choices need no default.
  const known = new Set([...Object.keys(defaultParams), ...wallpaperControlsOf(item).map(({ key }) => key)]);
  return Object.fromEntries(
    Object.entries(applied).filter(
      ([key, value]) => known.has(key) && JSON.stringify(value) !== JSON.stringify(defaultParams[key]),
    ),
  );
}

/** The values of one background while it is previewed. `applied` are those with which it plays already. */
export function useWallpaperTuning(item: DynamicBackgroundItem, applied: Params = NONE): WallpaperTuning {
  const [overrides, setOverrides] = useState(() => changesIn(applied, item));
  const controls = useMemo(() => wallpaperControlsOf(item), [item]);
  const tuned = useMemo(() => {
    const params = { ...item.defaultParams, ...overrides };
    const changed = Object.keys(overrides).length > 0;
    return { params, changed, tunedItem: changed ? { ...item, defaultParams: params } : item };
  }, [item, overrides]);
  const { tunedItem } = tuned;

  const [previewItem, setPreviewItem] = useState(tunedItem);
  useEffect(() => {
    const timer = setTimeout(() => setPreviewItem(tunedItem), PREVIEW_SETTLE_MS);
    return () => clearTimeout(timer);
  }, [tunedItem]);

  const set = useCallback((key: string, value: unknown) => setOverrides((all) => ({ ...all, [key]: value })), []);
  const reset = useCallback(() => setOverrides(NONE), []);
  return { controls, ...tuned, previewItem, set, reset };
}
