import { SlidersHorizontal } from 'lucide-react';
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { TuningControl } from './TuningControl';
import type { WallpaperTuning } from './useWallpaperTuning';
import './TuningSection.css';

interface Props {
  readonly tuning: WallpaperTuning;
  readonly disabled: boolean;
}

const FIRST_CONTROL = '.bq-tuning-control :is(input, select, button)';

/** Everything about a background that can be set to one's taste. */
export function TuningSection({ tuning, disabled }: Props) {
  const { t } = useTranslation();
  const { controls, params, changed, set, reset } = tuning;
  const section = useRef<HTMLElement>(null);
  if (controls.length === 0) return null;
  const resetAll = () => {
    // The button goes dead, and would leave the focus nowhere.
    section.current?.querySelector<HTMLElement>(FIRST_CONTROL)?.focus({ preventScroll: true });
    reset();
  };
  return (
    <section ref={section} className="bq-tuning" aria-label={t('调一调')}>
      <header>
        <SlidersHorizontal size={16} aria-hidden />
        <h3>{t('调一调')}</h3>
        <button type="button" className="bq-tuning-reset" disabled={!changed || disabled} onClick={resetAll}>
          {t('恢复默认')}
        </button>
      </header>
      {controls.map((control) => (
        <TuningControl
          key={control.key}
          control={control}
          value={params[control.key]}
          disabled={disabled}
          onChange={(value) => set(control.key, value)}
        />
      ))}
    </section>
  );
}
