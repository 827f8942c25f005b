/*
 * Holds which plain colour fills the full screen, as two shared settings: the id of the chosen
 * item and a colour of the user's own. The hook builds the list from the fixed colours and the own
 * one, then finds the chosen id in it. `toneOver` derives from the same value whether light or
 * dark writing goes on top.
 */
import { createContext, useCallback, useMemo } from 'react';
import { persistSetting, type SharedSetting, useSetting } from '../../../app/sharedSetting';

/** The chosen item's `animationId`. */
const choiceSetting: SharedSetting<string | null> = {
  key: 'brisquel.dynamic-background.selected.v2.pc',
  // Any text passes. An id that is not in the list gives index -1, as if nothing were chosen.
  parse: (text) => text,
};

const ownColorSetting: SharedSetting<string | null> = {
  key: 'brisquel.dynamic-background.color.pc',
  // Takes only '#' and six hex digits, the form that `toneOver` can split into channels: '#fff'
  // becomes null.
  parse: (text) => (text && /^#[\da-f]{6}$/i.test(text) ? text : null),
};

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

/**
 * One fixed id whatever the colour, so the item stays chosen when the colour changes.
 */
const ownItem = (color: string): FullscreenBackgroundItem => ({
  animationId: 'builtin-solid-custom',
  name: '自定义颜色',
  color,
});

/**
 * While inactive the list is empty: the index is -1 and selecting does nothing, but `clear` still
 * works.
 */
export function useFullscreenDynamicBackground(active: boolean): FullscreenBackground {
  const chosen = useSetting(choiceSetting);
  const ownColor = useSetting(ownColorSetting);
  const items = useMemo(() => {
    if (!active) return [];
    // The own colour comes last, so the positions 0 and 1 of the fixed ones never shift.
    return ownColor ? [...SOLIDS, ownItem(ownColor)] : SOLIDS;
  }, [active, ownColor]);
  const selectBackground = useCallback(
    (position: number) => {
      const item = items[position];
      if (item) persistSetting(choiceSetting, item.animationId);
    },
    [items],
  );
  return useMemo(
    () => ({
      items,
      index: items.findIndex(({ animationId }) => animationId === chosen),
      selectBackground,
      clear: () => persistSetting(choiceSetting, null),
    }),
    [items, chosen, selectBackground],
  );
}

const LIGHTEST_DARK = 150;

/** Dark texts are read on a light ground. */
export function toneOver({ items, index }: FullscreenBackground): Tone {
  // With index -1 there is no item and black counts, which gives 'light'. White has luma 255 and
  // gives 'ink'; '#00ff00' reaches 0.587 × 255 = 149.685, just under the limit, and gives 'light'.
  const value = Number.parseInt((items[index]?.color ?? '#000000').slice(1), 16);
  const luma = 0.299 * (value >> 16) + 0.587 * ((value >> 8) & 255) + 0.114 * (value & 255);
  return luma >= LIGHTEST_DARK ? 'ink' : 'light';
}
