/*
 * Pairs two steppers with the work and rest minutes of a draft held by the parent. The group has a
 * label of its own because it sits in a fieldset that locks more than the durations.
 */
import { useTranslation } from 'react-i18next';
import type { FlySettings } from '../../../shared/channels';
import { FLY_MAX_REST_MINUTES, FLY_MAX_WORK_MINUTES } from '../../../shared/restReminder/flySettings';
import { DurationStepper } from './DurationStepper';

interface Props {
  readonly draft: FlySettings;
  /**
   * Carries one of the two members at a time, so the other keeps its value. The minutes may be NaN
   * or out of range while someone types.
   */
  readonly onChange: (minutes: Partial<Pick<FlySettings, 'workMinutes' | 'restMinutes'>>) => void;
}

/** How long people work, and how long they rest. */
export function FlyDurations({ draft: { workMinutes, restMinutes }, onChange }: Props) {
  const { t } = useTranslation();
  return (
    // biome-ignore lint/a11y/useSemanticElements: the fieldset around it tells what is locked
    <div className="bq-durations" role="group" aria-label={t('专注与休息时长')}>
      <DurationStepper
        label={t('专注时长')}
        value={workMinutes}
        max={FLY_MAX_WORK_MINUTES}
        onChange={(minutes) => onChange({ workMinutes: minutes })}
      />
      <DurationStepper
        label={t('休息时长')}
        value={restMinutes}
        max={FLY_MAX_REST_MINUTES}
        onChange={(minutes) => onChange({ restMinutes: minutes })}
      />
    </div>
  );
}
