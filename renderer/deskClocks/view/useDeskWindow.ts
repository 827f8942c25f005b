import { useRef } from 'react';
import { useFullscreenRequest } from '../fullscreen/useFullscreenRequest';
import type { DeskWindowControls } from '../toolbar/DeskWindowControls';
import { useClickThrough } from '../toolbar/useClickThrough';
import { useClockHover } from '../toolbar/useClockHover';
import { useDeskClockPreferences } from '../toolbar/useDeskClockPreferences';
import { useFullscreenShortcut } from '../toolbar/useFullscreenShortcut';
import { useWindowPin } from '../toolbar/useWindowPin';
import type { DisplayWorld } from '../worlds/displayWorld';
import { useBreatheSwap } from '../worlds/useBreatheSwap';
import { useClockWindowSize } from '../worlds/useClockWindowSize';

interface Options {
  readonly isFullscreen: boolean;
  readonly world: DisplayWorld | null;
  /** False for the world that leaves. */
  readonly active: boolean;
  readonly canFullscreen: boolean;
  readonly hasDialog: boolean;
}

const send = (channel: 'emoji-pack-open-in-app' | 'emoji-pack-close-window') => () =>
  globalThis.desktopBridge?.ipc.sendMessage(channel);

const viewInApp = send('emoji-pack-open-in-app');
const close = send('emoji-pack-close-window');

/** One clock window, as its toolbar and its menu see it. */
export function useDeskWindow(options: Options): DeskWindowControls {
  const { isFullscreen, world, active, canFullscreen, hasDialog } = options;
  const toolbarRef = useRef<HTMLDivElement>(null);
  const leftByKeyboard = useRef(false);
  const { size, select: selectSize } = useClockWindowSize();
  const { pinned, togglePin } = useWindowPin();
  const { preferences, setPreferences } = useDeskClockPreferences();
  const { clickThrough } = preferences;
  const onDesk = active && !isFullscreen;
  const hovered = useClockHover(onDesk, toolbarRef);
  const altHeld = useClickThrough({
    enabled: onDesk,
    clickThrough,
    hovered,
    hasDialog,
    toolbarRef,
    decorWorld: canFullscreen ? null : world,
  });
  const requestFullscreen = useFullscreenRequest(isFullscreen, active && canFullscreen);
  useFullscreenShortcut(!onDesk || !canFullscreen, requestFullscreen);
  const swapWorld = useBreatheSwap(world?.id, active && canFullscreen && (isFullscreen || hovered));

  return {
    toolbarRef,
    leftByKeyboard,
    size,
    selectSize,
    pinned,
    togglePin,
    ...preferences,
    toggleLock: () => setPreferences((current) => ({ ...current, locked: !current.locked })),
    toggleClickThrough: () => setPreferences((current) => ({ ...current, clickThrough: !current.clickThrough })),
    setOpacity: (opacity) => setPreferences((current) => ({ ...current, opacity })),
    altHeld,
    hovered,
    canFullscreen,
    requestFullscreen,
    swapWorld,
    viewInApp,
    close,
  };
}
