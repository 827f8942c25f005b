/*
 * Renders the bar's buttons for full screen, display, night dimming and the hour cycle. The first
 * two only send a message over the desktop bridge, while the others write to the preferences
 * through update and show the result when new prefs come in. The hour buttons appear only with
 * hasHours and can be pressed only with writesHours.
 */
import { useTranslation } from 'react-i18next';
import type { BedsidePreferences } from '../bedsidePrefs';
import { BedsideButton } from './BedsideButton';
import { PanelIcon } from './PanelIcon';
import { Switch } from './Switch';
import { useClockDisplayInfo } from './useClockDisplayInfo';

interface Props {
  readonly prefs: BedsidePreferences;
  /** The bedside writes the time somewhere, if not in everything that it can show. */
  readonly hasHours: boolean;
  /** It does so now. */
  readonly writesHours: boolean;
}

/**
 * Each number is the key and the text of one button. Exactly one of them is pressed: with hour12
 * false, 12 compares false with true and 24 compares false with false, so 24 is on.
 */
const CYCLES = [12, 24] as const;

/** Out of full screen, to another display, into the night, and how the hours are counted. */
export function BedsideSessionControls({ prefs: { dim, hour12, update }, hasHours, writesHours }: Props) {
  const { t } = useTranslation();
  // Null until an answer has come; the count is then taken as 1, which keeps the display button
  // disabled.
  const display = useClockDisplayInfo();
  // An empty label also falls back to the numbered name, hence || and not ??. The index starts at
  // 0, so index 0 reads as display 1.
  const displayName = display?.label || t('显示器 {{index}}', { index: (display?.index ?? 0) + 1 });
  const cycleName = (hours: number) => t('{{hours}} 小时制', { hours });
  // Undefined without a desktop bridge, in which case the optional calls below do nothing.
  const ipc = globalThis.desktopBridge?.ipc;
  return (
    <>
      <BedsideButton
        label={t('退出全屏')}
        detail={t('点击或按 Esc')}
        onClick={() => ipc?.sendMessage('emoji-pack-toggle-fullscreen')}
      >
        <kbd>Esc</kbd>
      </BedsideButton>
      <BedsideButton
        label={t('显示器')}
        detail={displayName}
        disabled={(display?.count ?? 1) < 2}
        onClick={() => ipc?.sendMessage('emoji-pack-display-menu')}
      >
        <PanelIcon name="monitor" />
        <span className="bedside-bar-name">{displayName}</span>
      </BedsideButton>
      <BedsideButton
        label={t('夜间变暗')}
        detail={t(dim ? '开' : '关')}
        aria-pressed={dim}
        onClick={() => update({ dim: !dim })}
      >
        <PanelIcon name="moon" />
        <Switch on={dim} />
      </BedsideButton>
      {hasHours && (
        // biome-ignore lint/a11y/useSemanticElements: a fieldset is made for forms
        <div role="group" aria-label={t('时间制')} className="bedside-bar-cycles">
          {CYCLES.map((hours) => (
            <BedsideButton
              key={hours}
              label={cycleName(hours)}
              tipLabel={t('时间制')}
              detail={cycleName(hour12 ? 12 : 24)}
              aria-pressed={hour12 === (hours === 12)}
              disabled={!writesHours}
              onClick={() => update({ hour12: hours === 12 })}
            >
              <span>{hours}</span>
            </BedsideButton>
          ))}
        </div>
      )}
    </>
  );
}
