/*
 * Gathers what can be set for a background: its own values, its displays, the general settings and
 * the button that applies it. The choices aren't kept here; they come in as props and go out
 * through callbacks or the tuning object. Three flags say how far things are held up: pending
 * locks tuning and displays, busy puts a crown in place of the button's text, and unavailable
 * disables the button.
 */
import { Check, ChevronDown, MonitorUp } from 'lucide-react';
import { useId, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { DesktopWallpaperDisplay, DesktopWallpaperScope, DesktopWallpaperStatus } from '../../../shared/channels';
import { Button, Crown } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { useKeptFocus } from '../../app/navigation/useKeptFocus';
import type { DynamicBackgroundItem } from '../dynamicBackgroundItem';
import { WallpaperDisplayPicker } from '../scope/WallpaperDisplayPicker';
import { TuningSection } from '../tuning/TuningSection';
import type { WallpaperTuning } from '../tuning/useWallpaperTuning';
import { WallpaperSettingsList } from './WallpaperSettingsList';
import './WallpaperSidePanel.css';

interface Props {
  readonly resourceType: DynamicBackgroundItem['resourceType'];
  readonly tuning: WallpaperTuning;
  readonly displays: readonly DesktopWallpaperDisplay[];
  readonly scope: DesktopWallpaperScope;
  readonly lockScreen?: DesktopWallpaperStatus['lockScreen'];
  readonly onScopeChange: (scope: DesktopWallpaperScope) => void;
  /** Something is under way, or nobody knows yet what can be done. */
  readonly busy: boolean;
  /**
   * An apply is running. Unlike busy it stays false during the support check, so values and
   * displays can be chosen meanwhile.
   */
  readonly pending: boolean;
  /**
   * Goes further than busy: it also holds when the system can't do it or none of the chosen
   * displays is connected.
   */
  readonly unavailable: boolean;
  /**
   * Already translated. While the button is disabled, it is also the text of the hidden status.
   */
  readonly buttonText: string;
  readonly active: boolean;
  /**
   * Where this is false the general settings are left out, while tuning and the choice of displays
   * stay.
   */
  readonly supported: boolean;
  readonly onApply: () => void;
}

export function WallpaperSidePanel(props: Props) {
  const { t } = useTranslation();
  const { tuning, busy, pending, unavailable, active, buttonText } = props;
  const reason = useId();
  const footer = useRef<HTMLElement>(null);
  // The button is disabled while an apply runs, and an element that is disabled can lose the
  // focus; hence the hook gets the footer around it along with pending.
  useKeptFocus(footer, pending);
  return (
    <aside className="bq-preview-panel bq-no-drag">
      <TuningSection tuning={tuning} disabled={pending} />
      {tuning.controls.length > 0 && <hr />}
      <WallpaperDisplayPicker
        displays={props.displays}
        value={props.scope}
        resourceType={props.resourceType}
        lockScreen={props.lockScreen}
        disabled={pending}
        onChange={props.onScopeChange}
      />
      {props.supported && <WallpaperSettingsList />}
      <footer ref={footer}>
        <ChevronDown className="bq-preview-more" size={20} strokeWidth={2.5} aria-hidden />
        <Button
          aria-label={t('应用到桌面')}
          aria-describedby={reason}
          disabled={unavailable}
          icon={busy ? <Crown size={18} /> : active ? <Check size={18} /> : <MonitorUp size={18} />}
          onClick={props.onApply}
        >
          <span className={cn(busy && 'bq-sr-only')}>{buttonText}</span>
        </Button>
        {/* The button's own text, which is covered by its name, says why it's dead. */}
        <span id={reason} role="status" className="bq-sr-only">
          {unavailable && buttonText}
        </span>
        <p>{t('只改 Brisquel 的桌面层，不动系统壁纸；停止后回到原来的桌面。')}</p>
      </footer>
    </aside>
  );
}
