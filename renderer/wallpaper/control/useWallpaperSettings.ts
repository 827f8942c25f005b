import { useEffect, useRef, useState } from 'react';
import type { DesktopWallpaperSettings } from '../../../shared/channels';
import { USUAL_WALLPAPER_SETTINGS } from '../../../shared/wallpaperSettings';
import { localLogger } from '../../app/log/localLogger';

const ipc = () => globalThis.desktopBridge?.ipc;

interface WallpaperSettings {
  readonly settings: DesktopWallpaperSettings;
  /** Being read or saved: nothing can be changed meanwhile. */
  readonly busy: boolean;
  readonly toggle: (key: keyof DesktopWallpaperSettings) => void;
}

/** Shows a change at once, and takes it back when it can't be saved. */
export function useWallpaperSettings(): WallpaperSettings {
  const [settings, setSettings] = useState<DesktopWallpaperSettings>(USUAL_WALLPAPER_SETTINGS);
  const [busy, setBusy] = useState(true);
  const isBusy = useRef(true);

  const settle = (next?: DesktopWallpaperSettings) => {
    isBusy.current = false;
    setBusy(false);
    if (next) setSettings(next);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: read once; later answers come with the changes
  useEffect(() => {
    Promise.resolve(ipc()?.invoke('desktop-wallpaper-get-settings')).then(settle, (error) => {
      localLogger.warn('desktop-wallpaper', 'settings load failed', error);
      settle();
    });
  }, []);

  const toggle = (key: keyof DesktopWallpaperSettings) => {
    if (isBusy.current) return;
    isBusy.current = true;
    setBusy(true);
    const change = { [key]: !settings[key] };
    setSettings({ ...settings, ...change });
    Promise.resolve(ipc()?.invoke('desktop-wallpaper-set-settings', change)).then(settle, (error) => {
      localLogger.warn('desktop-wallpaper', 'settings save failed', error);
      settle(settings);
    });
  };
  return { settings, busy, toggle };
}
