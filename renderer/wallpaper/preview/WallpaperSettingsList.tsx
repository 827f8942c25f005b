/*
 * Lists the settings as switches, with a fixed line on power use at the end; values and changes go
 * through the hook, and while it is busy the switches are disabled.
 */
import { useTranslation } from 'react-i18next';
import { Toggle } from '../../app/kit/Toggle';
import { useWallpaperSettings } from '../control/useWallpaperSettings';

const SWITCHES = { autoRestore: '开机后自动恢复', pauseOnFullscreen: '全屏应用时暂停' } as const;
/**
 * Sets the order of the rows and keeps the exact key types, which Object.keys would widen to
 * string.
 */
const KEYS = ['autoRestore', 'pauseOnFullscreen'] as const;

/** What holds for every wallpaper. */
export function WallpaperSettingsList() {
  const { t } = useTranslation();
  const { settings, busy, toggle } = useWallpaperSettings();
  return (
    <ul className="bq-preview-settings" aria-busy={busy}>
      {KEYS.map((key) => (
        <li key={key}>
          <span>{t(SWITCHES[key])}</span>
          <Toggle label={t(SWITCHES[key])} checked={settings[key]} disabled={busy} onChange={() => toggle(key)} />
        </li>
      ))}
      <li>
        <span>{t('耗电')}</span>
        <small>{t('30 FPS · 低功耗')}</small>
      </li>
    </ul>
  );
}
