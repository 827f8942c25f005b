import { createContext, useCallback, useMemo, useSyncExternalStore } from 'react';
import { onSharedTextChange, readSharedText, writeSharedText } from '../../../app/sharedText';

const CHOICE_KEY = 'brisquel.dynamic-background.selected.v2.pc';
const COLOR_KEY = 'brisquel.dynamic-background.color.pc';

/** Of what is drawn over the background. */
export type Tone = 'light' | 'ink';

export interface FullscreenBackgroundItem {
  readonly animationId: string;
  /** Key of its text. */
  readonly name: '纯黑' | '纯白' | '自定义颜色';
  /** Fills the screen. */
  readonly color: string;
}

export interface FullscreenBackground {
  readonly items: readonly FullscreenBackgroundItem[];
  /** -1 when none is chosen: each layout then has its own. */
  readonly index: number;
  readonly selectBackground: (position: number) => void;
  readonly clear: () => void;
}

/** What the user has put behind everything in full screen. */
export const FullscreenDynamicBackgroundContext = createContext<FullscreenBackground>({
  items: [],
  index: -1,
  selectBackground() {},
  clear() {},
});

const SOLIDS: readonly FullscreenBackgroundItem[] = [
  { animationId: 'builtin-solid-000000', name: '纯黑', color: '#000000' },
  { animationId: 'builtin-solid-ffffff', name: '纯白', color: '#ffffff' },
];

const ownItem = (color: string): FullscreenBackgroundItem => ({
  animationId: 'builtin-solid-custom',
  name: '自定义颜色',
  color,
});

const listeners = new Set<() => void>();

function subscribe(listener: () => void): () => void {
  const stops = [CHOICE_KEY, COLOR_KEY].map((key) => onSharedTextChange(key, listener));
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    for (const stop of stops) stop();
  };
}

function choose(animationId: string | null): void {
  writeSharedText(CHOICE_KEY, animationId);
  for (const listener of listeners) listener();
}

export function useFullscreenDynamicBackground(active: boolean): FullscreenBackground {
  const chosen = useSyncExternalStore(subscribe, () => readSharedText(CHOICE_KEY));
  const color = useSyncExternalStore(subscribe, () => readSharedText(COLOR_KEY)) ?? '';
  const items = useMemo(() => {
    if (!active) return [];
    return /^#[\da-f]{6}$/i.test(color) ? [...SOLIDS, ownItem(color)] : SOLIDS;
  }, [active, color]);
  const selectBackground = useCallback(
    (position: number) => {
      const item = items[position];
      if (item) choose(item.animationId);
    },
    [items],
  );
  return useMemo(
    () => ({
      items,
      index: items.findIndex(({ animationId }) => animationId === chosen),
      selectBackground,
      clear: () => choose(null),
    }),
    [items, chosen, selectBackground],
  );
}

const LIGHTEST_DARK = 150;

/** Dark texts are read on a light ground. */
export function toneOver({ items, index }: FullscreenBackground): Tone {
  const value = Number.parseInt((items[index]?.color ?? '#000000').slice(1), 16);
  const luma = 0.299 * (value >> 16) + 0.587 * ((value >> 8) & 255) + 0.114 * (value & 255);
  return luma >= LIGHTEST_DARK ? 'ink' : 'light';
}
