import { createContext, useCallback, useEffect, useMemo, useState } from 'react';
import { useRetries } from '../app/http/useRetries';
import { isHexColor } from '../app/isHexColor';
import { localLogger } from '../app/log/localLogger';
import { readSharedText, writeSharedText } from '../app/sharedText';
import { loadPcDynamicBackgroundCatalog } from './dynamicBackgroundCatalog';
import type { DynamicBackgroundItem } from './dynamicBackgroundItem';
import {
  type LoadedDynamicBackground,
  loadDynamicBackgroundResource,
  releaseDynamicBackgroundResource,
} from './loadedBackground';
import {
  BUILTIN_SOLID_BACKGROUNDS,
  createSolidBackground,
  getBuiltinSolidColor,
  isLightSolidBackground,
} from './solidBackgrounds';

/** Holds the chosen item's `animationId`. */
const CHOICE_KEY = 'brisquel.dynamic-background.selected.v2.pc';
const COLOR_KEY = 'brisquel.dynamic-background.color.pc';

export const CUSTOM_SOLID_BACKGROUND_ID = 'builtin-solid-custom';

export const createCustomSolidBackground = (color: string): DynamicBackgroundItem => ({
  ...createSolidBackground(color, '自定义颜色'),
  id: CUSTOM_SOLID_BACKGROUND_ID,
  animationId: CUSTOM_SOLID_BACKGROUND_ID,
});

export function readCustomSolidBackgrounds(): readonly DynamicBackgroundItem[] {
  const color = readSharedText(COLOR_KEY);
  return isHexColor(color) ? [createCustomSolidBackground(color)] : [];
}

export interface FullscreenBackground {
  readonly items: readonly DynamicBackgroundItem[];
  /** -1 when none is chosen: each layout then has its own. */
  readonly index: number;
  readonly chosen: boolean;
  /** The last one stays until the next one is there. */
  readonly loaded: LoadedDynamicBackground | null;
  readonly selectBackground: (position: number) => void;
  readonly clear: () => void;
}

/** What the user has put behind everything in full screen. */
export const FullscreenDynamicBackgroundContext = createContext<FullscreenBackground>({
  items: [],
  index: -1,
  chosen: false,
  loaded: null,
  selectBackground() {},
  clear() {},
});

const NONE: readonly DynamicBackgroundItem[] = [];

/** Plain colours at once, the server's backgrounds as soon as they are there. */
function useOfferedBackgrounds(isEnabled: boolean): readonly DynamicBackgroundItem[] {
  const [own, setOwn] = useState(NONE);
  const [listed, setListed] = useState<readonly DynamicBackgroundItem[] | null>(null);
  const [hasFailed, setFailed] = useState(false);
  const retries = useRetries(isEnabled && hasFailed);
  useEffect(() => {
    if (isEnabled) setOwn(readCustomSolidBackgrounds());
    else setListed(null);
  }, [isEnabled]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: every retry asks again
  useEffect(() => {
    if (!isEnabled) return;
    let isCurrent = true;
    loadPcDynamicBackgroundCatalog().then(
      ({ items }) => {
        if (!isCurrent) return;
        setListed(items);
        setFailed(false);
      },
      (error) => {
        localLogger.warn('dynamic-background', 'catalog failed', error);
        if (isCurrent) setFailed(true);
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [isEnabled, retries]);
  return useMemo(
    () => (isEnabled ? [...BUILTIN_SOLID_BACKGROUNDS, ...(listed ?? NONE), ...own] : NONE),
    [isEnabled, listed, own],
  );
}

/** The background as it can be played. Whoever shows it releases it. */
function useLoadedBackground(item: DynamicBackgroundItem | null): LoadedDynamicBackground | null {
  const [loaded, setLoaded] = useState<LoadedDynamicBackground | null>(null);
  const [failed, setFailed] = useState<DynamicBackgroundItem | null>(null);
  const retries = useRetries(item !== null && failed === item);
  // biome-ignore lint/correctness/useExhaustiveDependencies: every retry loads again
  useEffect(() => {
    if (!item) {
      setLoaded(null);
      return;
    }
    let isCurrent = true;
    loadDynamicBackgroundResource(item).then(
      (resource) => {
        if (!isCurrent) return releaseDynamicBackgroundResource(resource);
        setLoaded(resource);
        setFailed(null);
      },
      (error) => {
        localLogger.warn('dynamic-background', 'load failed', error);
        if (isCurrent) setFailed(item);
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [item, retries]);
  return item && loaded;
}

/** For a window in full screen: the choice, which holds for the next one as well. */
export function useFullscreenDynamicBackground(isEnabled: boolean): FullscreenBackground {
  const items = useOfferedBackgrounds(isEnabled);
  const [chosenId, setChosenId] = useState<string | null>(null);
  useEffect(() => {
    if (isEnabled) setChosenId(readSharedText(CHOICE_KEY));
  }, [isEnabled]);

  const choose = useCallback((id: string | null) => {
    writeSharedText(CHOICE_KEY, id);
    setChosenId(id);
  }, []);
  const index = chosenId === null ? -1 : items.findIndex(({ animationId }) => animationId === chosenId);
  const loaded = useLoadedBackground(items[index] ?? null);
  return useMemo(
    () => ({
      items,
      index,
      chosen: index >= 0,
      loaded,
      selectBackground(position) {
        const item = items[position];
        if (item) choose(item.animationId);
      },
      clear: () => choose(null),
    }),
    [items, index, loaded, choose],
  );
}

/** Of what is drawn over a background: dark texts are read on a light ground. */
export function toneOver(shown: LoadedDynamicBackground | null): 'light' | 'ink' {
  if (!shown) return 'light';
  const { item } = shown;
  const isLight = getBuiltinSolidColor(item) ? isLightSolidBackground(item) : item.file.previewBackground === 'light';
  return isLight ? 'ink' : 'light';
}
