/*
 * Fills the window with one background, a sample clock and the panel to tune and apply it. Tuning
 * yields two items: one for the live picture, and one that is handed out with the scope on apply.
 * The scope is state of this dialog, filled once from the props and then changed through the
 * panel. Whether applying is possible is worked out anew with each render from support, displays
 * and a running apply.
 */
import { ArrowLeft } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { DesktopWallpaperDisplay, DesktopWallpaperScope, DesktopWallpaperStatus } from '../../../shared/channels';
import { formatWorldNo, MonoLabel } from '../../app/kit';
import type { TextKey } from '../../app/languages/resources';
import { useDialogFocus } from '../../app/motion/useDialogFocus';
import type { DynamicBackgroundItem } from '../dynamicBackgroundItem';
import { useWallpaperTuning } from '../tuning/useWallpaperTuning';
import { LivePicture } from './LivePicture';
import { WallpaperPreviewClock } from './WallpaperPreviewClock';
import { WallpaperSidePanel } from './WallpaperSidePanel';
import './WallpaperPreviewDialog.css';

interface Props {
  readonly item: DynamicBackgroundItem;
  readonly number: number;
  readonly categoryLabel: string;
  /** It plays on the desktop. */
  readonly active: boolean;
  readonly supported: boolean;
  /**
   * False while the check is still running; what supported says counts only after that.
   */
  readonly supportReady: boolean;
  readonly applying: boolean;
  readonly displays: readonly DesktopWallpaperDisplay[];
  readonly initialScope?: DesktopWallpaperScope;
  /** The values with which it plays already. */
  readonly initialParams?: DynamicBackgroundItem['defaultParams'];
  readonly lockScreen?: DesktopWallpaperStatus['lockScreen'];
  readonly onApply: (item: DynamicBackgroundItem, scope: DesktopWallpaperScope) => void;
  readonly onClose: () => void;
}

/** What was chosen last, as far as this background can do it. */
function startScope({ item, initialScope, lockScreen }: Props): DesktopWallpaperScope {
  // Stays chosen only if it was chosen before, this is a video and the system supports it. In
  // other cases the key is left out of the scope and not set to false.
  const isLock = initialScope?.dynamicLockScreen && item.resourceType === 'video' && lockScreen?.supported;
  // Null means all displays, and so do missing ids. Given ids are copied, so the scope has an
  // array of its own.
  return {
    displayIds: initialScope?.displayIds ? [...initialScope.displayIds] : null,
    ...(isLock && { dynamicLockScreen: true }),
  };
}

/**
 * The first reason that holds is the one shown, so the order matters. The support check has to
 * come first, or an unfinished one would read as not available. Only when nothing stands in the
 * way does it matter whether the background plays already.
 */
function buttonTextOf({ supportReady, supported, applying, active }: Props, hasDisplay: boolean): TextKey {
  if (!supportReady) return '正在检测系统支持';
  if (!supported) return '当前不可用';
  if (!hasDisplay) return '未检测到目标显示器';
  if (applying) return '正在应用…';
  return active ? '更新应用范围' : '设为壁纸';
}

/** One background over the whole window, with everything that can be done with it. */
export function WallpaperPreviewDialog(props: Props) {
  const { t } = useTranslation();
  const { item, categoryLabel, displays, applying, supported, supportReady, onClose } = props;
  // The hook also gets the way to close, the same one that the back button uses.
  const dialog = useDialogFocus<HTMLDivElement>(false, onClose);
  const tuning = useWallpaperTuning(item, props.initialParams);
  // Passed as a function, so it runs for the first render only, and later props don't overwrite
  // what the user has chosen.
  const [scope, setScope] = useState(() => startScope(props));
  // A new list may no longer hold it.
  const [number] = useState(props.number);
  // True if at least one chosen display is connected. With null any display will do, but an empty
  // list still gives false. With [2] chosen and only display 1 there it is false, and the button
  // is disabled.
  const hasDisplay = displays.some(({ id }) => scope.displayIds?.includes(id) ?? true);
  return (
    <div
      ref={dialog}
      className="bq-preview"
      data-system={globalThis.desktopBridge?.platform}
      role="dialog"
      aria-modal="true"
      aria-label={t('预览壁纸')}
      tabIndex={-1}
    >
      <LivePicture item={item} tuned={tuning.previewItem} />
      <div className="bq-preview-things">
        <WallpaperPreviewClock />
        <button type="button" className="bq-preview-close bq-no-drag" aria-label={t('关闭壁纸预览')} onClick={onClose}>
          <ArrowLeft size={18} aria-hidden />
          {t('壁纸')} · {categoryLabel}
        </button>
        <MonoLabel className="bq-preview-badge">{t('预览 · 实时渲染 · 钟会浮在壁纸前面')}</MonoLabel>
        <div className="bq-preview-caption">
          <MonoLabel>
            No.{formatWorldNo(number, 2)} · {categoryLabel}
          </MonoLabel>
          <MonoLabel>
            {t(item.resourceType === 'video' ? '视频壁纸' : '动态壁纸')} · {t('30 FPS 低功耗')}
          </MonoLabel>
        </div>
        <WallpaperSidePanel
          resourceType={item.resourceType}
          tuning={tuning}
          displays={displays}
          scope={scope}
          lockScreen={props.lockScreen}
          onScopeChange={setScope}
          busy={applying || !supportReady}
          pending={applying}
          unavailable={!supportReady || !supported || applying || !hasDisplay}
          buttonText={t(buttonTextOf(props, hasDisplay))}
          active={props.active}
          supported={supported}
          onApply={() => props.onApply(tuning.tunedItem, scope)}
        />
      </div>
    </div>
  );
}
