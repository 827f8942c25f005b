/*
 * Offers one adjustment, chosen by the draft's mode: the size for fish, the covering time for the
 * rest. Nothing is kept here. A change goes up as a patch through appearance, and the new figure
 * shows once the draft comes back with it.
 */
import { useTranslation } from 'react-i18next';
import type { FlySettings } from '../../../shared/channels';
import { FLY_MAX_COVER_SECONDS, FLY_MIN_COVER_SECONDS } from '../../../shared/restReminder/flySettings';
import { REMINDER_NAME } from '../../../shared/restReminder/flyStyles';
import { MonoLabel } from '../../app/kit';
import { StepButton } from '../controls/StepButton';
import { useAnimationChoices } from '../status/useAnimationChoices';
import { FlySizeSlider } from './FlySizeSlider';
import './AnimationAdjustments.css';

interface Props {
  readonly draft: FlySettings;
  /**
   * Takes just the members that change; the caller merges them into its draft.
   */
  readonly appearance: (patch: Partial<FlySettings>) => void;
}

/**
 * Both buttons move by this much, except where a limit is nearer.
 */
const STEP_SECONDS = 5;

function CoverDuration({ draft: { restScene, digSeconds }, appearance }: Props) {
  const { t } = useTranslation();
  const { name } = useAnimationChoices();
  // Clamped after the step, so a figure off the grid of five still lands on the limit: with limits
  // of 5 and 60, 7 − 5 gives 5 and 58 + 5 gives 60.
  const step = (by: number) =>
    appearance({ digSeconds: Math.min(FLY_MAX_COVER_SECONDS, Math.max(FLY_MIN_COVER_SECONDS, digSeconds + by)) });
  return (
    <div className="bq-cover-duration">
      <h3>{t('{{name}}调整', { name: name(restScene) })}</h3>
      <div>
        <MonoLabel>{t('覆盖时长')}</MonoLabel>
        <small>
          {FLY_MIN_COVER_SECONDS}–{FLY_MAX_COVER_SECONDS} {t('秒')}
        </small>
      </div>
      <StepButton
        label={t('减少覆盖时长')}
        isAtEnd={digSeconds <= FLY_MIN_COVER_SECONDS}
        onStep={() => step(-STEP_SECONDS)}
      >
        −
      </StepButton>
      <output>{t('{{seconds}} 秒', { seconds: digSeconds })}</output>
      <StepButton
        label={t('增加覆盖时长')}
        isAtEnd={digSeconds >= FLY_MAX_COVER_SECONDS}
        onStep={() => step(STEP_SECONDS)}
      >
        +
      </StepButton>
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
