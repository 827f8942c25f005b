import { useTranslation } from 'react-i18next';
import type { FlySettings } from '../../../shared/channels';
import { REMINDER_NAME } from '../../../shared/restReminder/flyStyles';
import { MonoLabel } from '../../app/kit';
import { useAnimationChoices } from '../status/useAnimationChoices';
import { FlySizeSlider } from './FlySizeSlider';
import './AnimationAdjustments.css';

interface Props {
  readonly draft: FlySettings;
  readonly appearance: (patch: Partial<FlySettings>) => void;
}

const LEAST_SECONDS = 5;
const MOST_SECONDS = 60;
const STEP_SECONDS = 5;

function CoverDuration({ draft: { restScene, digSeconds }, appearance }: Props) {
  const { t } = useTranslation();
  const { name } = useAnimationChoices();
  const step = (by: number) =>
    appearance({ digSeconds: Math.min(MOST_SECONDS, Math.max(LEAST_SECONDS, digSeconds + by)) });
  return (
    <div className="bq-cover-duration">
      <h3>{t('{{name}}调整', { name: name(restScene) })}</h3>
      <div>
        <MonoLabel>{t('覆盖时长')}</MonoLabel>
        <small>
          {LEAST_SECONDS}–{MOST_SECONDS} {t('秒')}
        </small>
      </div>
      <button
        type="button"
        aria-label={t('减少覆盖时长')}
        disabled={digSeconds <= LEAST_SECONDS}
        onClick={() => step(-STEP_SECONDS)}
      >
        −
      </button>
      <output>{t('{{seconds}} 秒', { seconds: digSeconds })}</output>
      <button
        type="button"
        aria-label={t('增加覆盖时长')}
        disabled={digSeconds >= MOST_SECONDS}
        onClick={() => step(STEP_SECONDS)}
      >
        +
      </button>
    </div>
  );
}

/** What can be tuned about the chosen animation. */
export function AnimationAdjustments({ draft, appearance }: Props) {
  const { t } = useTranslation();
  return (
    <div className="bq-adjustments">
      {draft.mode === 'fish' ? (
        <FlySizeSlider
          value={draft.scalePercent}
          name={t(REMINDER_NAME)}
          onChange={(scalePercent) => appearance({ scalePercent })}
        />
      ) : (
        <CoverDuration draft={draft} appearance={appearance} />
      )}
      <p>{t('上方为效果预览；点「全屏预览」可在桌面上看 30 秒。')}</p>
    </div>
  );
}
