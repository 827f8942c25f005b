import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { DesktopWallpaperDisplay, DesktopWallpaperScope, DesktopWallpaperStatus } from '../../../shared/channels';
import { followMain } from '../../app/followMain';
import { localLogger } from '../../app/log/localLogger';
import type { DynamicBackgroundItem } from '../dynamicBackgroundItem';
import { translateWallpaperMessage } from '../translateWallpaperMessage';
import { toDesktopWallpaperSelection } from './toDesktopWallpaperSelection';

/** Texts are in the interface language. */
export interface DesktopWallpaperControl extends Omit<DesktopWallpaperStatus, 'lockScreen'> {
  /** Absent until it is known. */
  readonly lockScreen?: DesktopWallpaperStatus['lockScreen'];
  /** Status and displays have been read, or can't be. */
  readonly ready: boolean;
  /** Something is being applied or stopped. */
  readonly pending: boolean;
  readonly displays: readonly DesktopWallpaperDisplay[];
  /** Displays come and go without a word while no wallpaper plays. */
  readonly readDisplays: () => void;
  readonly apply: (item: DynamicBackgroundItem, scope: DesktopWallpaperScope) => Promise<void>;
  readonly stop: () => Promise<void>;
}

const UNKNOWN: Omit<DesktopWallpaperStatus, 'lockScreen'> = { supported: false, active: false };

const translated = (text: string | undefined) => (text ? translateWallpaperMessage(text) : undefined);

const ipc = () => globalThis.desktopBridge?.ipc;

/** The displays as they were last read; a failure says nothing of them. */
function useDisplays(enabled: boolean) {
  const [displays, setDisplays] = useState<readonly DesktopWallpaperDisplay[]>([]);
  const [isRead, setRead] = useState(false);
  const lastRead = useRef(0);
  const readDisplays = useCallback(async () => {
    lastRead.current += 1;
    const own = lastRead.current;
    const isCurrent = () => own === lastRead.current;
    try {
      const answer = (await ipc()?.invoke('desktop-wallpaper-get-displays')) ?? [];
      if (isCurrent()) setDisplays(answer);
    } catch (error) {
      localLogger.warn('desktop-wallpaper', 'display list failed', error);
    }
    if (isCurrent()) setRead(true);
  }, []);
  useEffect(() => {
    if (!enabled) return;
    readDisplays();
    return () => {
      lastRead.current += 1;
    };
  }, [enabled, readDisplays]);
  return { displays, isRead, readDisplays };
}

/** What plays on the desktop, and the way to change it. */
export function useDesktopWallpaperControl(enabled: boolean): DesktopWallpaperControl {
  const { i18n } = useTranslation();
  const [status, setStatus] = useState<DesktopWallpaperStatus | null>(null);
  const [isStatusRead, setStatusRead] = useState(false);
  const [pending, setPending] = useState(false);
  const { displays, isRead, readDisplays } = useDisplays(enabled);

  useEffect(() => {
    if (!enabled) return;
    return followMain(
      'desktop-wallpaper-status-changed',
      (messages) => messages.invoke('desktop-wallpaper-get-status'),
      (told) => {
        setStatus(told);
        setStatusRead(true);
        readDisplays();
      },
      (error) => {
        localLogger.warn('desktop-wallpaper', 'status failed', error);
        setStatusRead(true);
      },
    );
  }, [enabled, readDisplays]);

  const change = useCallback(async (ask: () => Promise<DesktopWallpaperStatus> | undefined) => {
    setPending(true);
    try {
      const answer = await ask();
      if (answer) setStatus(answer);
    } finally {
      setPending(false);
    }
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the texts follow the language
  return useMemo(() => {
    const { reason, error } = status ?? UNKNOWN;
    const lockScreen = status?.lockScreen;
    return {
      ...(status ?? UNKNOWN),
      reason: translated(reason),
      error: translated(error),
      lockScreen: lockScreen && { ...lockScreen, reason: translated(lockScreen.reason) },
      ready: isStatusRead && isRead,
      pending,
      displays,
      readDisplays,
      apply: (item, scope) =>
        change(() => ipc()?.invoke('desktop-wallpaper-apply', toDesktopWallpaperSelection(item, scope))),
      stop: () => change(() => ipc()?.invoke('desktop-wallpaper-stop')),
    };
  }, [status, isStatusRead, isRead, pending, displays, readDisplays, change, i18n.language]);
}
