import { useTranslation } from 'react-i18next';
import type { DesktopWallpaperScope, DesktopWallpaperStatus } from '../../../shared/channels';
import { LoadingOrbit } from '../../app/kit/LoadingOrbit';

export interface SceneProps {
  readonly value: DesktopWallpaperScope;
  /** Absent until it is known. */
  readonly lockScreen?: DesktopWallpaperStatus['lockScreen'];
  readonly disabled: boolean;
  readonly onChange: (scope: DesktopWallpaperScope) => void;
}

/** The desktop, or the lock screen where the system can move it. */
export function WallpaperSceneSelector({ value, lockScreen, disabled, onChange }: SceneProps) {
  const { t } = useTranslation();
  const { displayIds } = value;
  const isLock = value.dynamicLockScreen === true;
  const isSupported = lockScreen?.supported === true;
  const isChecking = !isSupported && !lockScreen?.reason;
  const obstacle = isSupported ? undefined : lockScreen?.reason;
  const note =
    obstacle ??
    (isLock
      ? t('动态锁屏仅应用到所选显示器，保留现有桌面画面；所选屏幕在系统设置中的壁纸来源会显示 Brisquel。')
      : undefined);
  return (
    <fieldset className="bq-scope-scenes" disabled={disabled}>
      <legend>{t('应用场景')}</legend>
      <div>
        <button
          type="button"
          aria-pressed={!isLock}
          aria-label={t('应用到桌面')}
          onClick={() => onChange({ displayIds })}
        >
          {t('桌面')}
        </button>
        <button
          type="button"
          aria-pressed={isLock}
          aria-label={t('应用到动态锁屏')}
          disabled={!isSupported}
          title={obstacle}
          onClick={() => onChange({ displayIds, dynamicLockScreen: true })}
        >
          {t('动态锁屏')}
        </button>
      </div>
      {isChecking ? (
        <LoadingOrbit size="sm" label={t('正在检测动态锁屏支持')} />
      ) : (
        note && <p className="bq-scope-note">{note}</p>
      )}
    </fieldset>
  );
}
