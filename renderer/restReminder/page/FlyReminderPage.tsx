/*
 * Joins the gallery, the preview, the adjustments and the timer around one settings draft. Looks
 * go through appearance and durations through change; start and preview are sent with save, and
 * the other commands go straight to run. What is displayed is the draft fitted to the catalog,
 * while edits are patches to the draft itself. Everything locks until the status is ready and
 * while a command is under way.
 */
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { FlySettings } from '../../../shared/channels';
import { availableSettings } from '../../../shared/restReminder/animations';
import { FLY_BASE_SIZE } from '../../../shared/restReminder/flySettings';
import { cn } from '../../app/kit/cn';
import { LoadingOrbit } from '../../app/kit/LoadingOrbit';
import { useKeptFocus } from '../../app/navigation/useKeptFocus';
import { AnimationGallery } from '../gallery/AnimationGallery';
import { FlyBackgroundWalker } from '../preview/FlyBackgroundWalker';
import { RestStagePreview } from '../preview/RestStagePreview';
import { useCatalog } from '../status/CatalogProvider';
import type { FlyReminder } from '../status/useFlyReminder';
import { AnimationAdjustments } from './AnimationAdjustments';
import { FlyDurations } from './FlyDurations';
import { FlyStatusRing } from './FlyStatusRing';
import { FlyTimerControls } from './FlyTimerControls';
import { useFlySettingsDraft } from './useFlySettingsDraft';
import './FlyReminderPage.css';

/**
 * A key other than fish names a rest scene. Choosing fish leaves restScene out of the patch, so
 * the scene chosen before is still there when the mode goes back to miner.
 */
const choiceOf = (key: string): Partial<FlySettings> =>
  key === 'fish' ? { mode: 'fish' } : { mode: 'miner', restScene: key };

/** Everything about breaks: how they look, when they come, and the button that starts the day. */
export function FlyReminderPage({ status, ready, busy, error, run }: FlyReminder) {
  const { t } = useTranslation();
  const catalog = useCatalog();
  const { draft, validation, save, change, appearance, clearFeedback } = useFlySettingsDraft(status, ready, run);
  const page = useRef<HTMLElement>(null);
  // Locking disables the focused control too, which is why useKeptFocus is told of it.
  const isLocked = !ready || busy;
  useKeptFocus(page, isLocked);

  // For the eye alone: what is sent is the draft, or a choice that can't be had today would be forgotten.
  const shown = catalog || status.preferredSettings ? availableSettings(draft, catalog) : draft;
  // A catalog that is still null is not empty: the comparison is then undefined === 0, and the
  // settings stay on the page.
  const isEmpty = catalog?.animations.length === 0;
  // What is wrong with the draft comes before a failed command.
  const message = validation ?? error;

  // Waits for the choice to be saved and stops if that fails; otherwise the preview could play
  // something other than the card that was pressed. The choice stays in the draft afterwards.
  async function preview(key: string): Promise<void> {
    if (await appearance(choiceOf(key))) await save('preview');
  }

  return (
    <section ref={page} className="bq-reminder" aria-label={t('提醒')}>
      {/* Where screen readers and the Tab key begin. */}
      <h1 className="bq-sr-only">{t('提醒')}</h1>
      <AnimationGallery
        draft={shown}
        status={status}
        disabled={isLocked}
        select={(key) => void appearance(choiceOf(key))}
        preview={preview}
      />
      <div className="bq-reminder-workspace">
        <fieldset className="bq-reminder-settings" aria-label={t('提醒设置')} disabled={isLocked}>
          {isEmpty ? (
            <p className="bq-reminder-empty">{t('暂无数据')}</p>
          ) : (
            <>
              <RestStagePreview
                draft={shown}
                status={status}
                disabled={isLocked}
                preview={preview}
                end={() => void run('end-preview')}
                onFish={(fish) => void appearance({ fish })}
              />
              <AnimationAdjustments draft={shown} appearance={(patch) => void appearance(patch)} />
            </>
          )}
        </fieldset>
        <section className="bq-reminder-timer bq-tone bq-tone--ink" aria-label={t('提醒计时器')}>
          {shown.mode === 'fish' && <FlyBackgroundWalker size={(FLY_BASE_SIZE * shown.scalePercent) / 100} />}
          <FlyStatusRing status={status} preview={shown} />
          <FlyTimerControls
            status={status}
            disabled={isLocked || (isEmpty && status.phase === 'stopped')}
            onStart={() => void save('start')}
            run={(command) => {
              // A complaint about the draft has nothing to do with pausing, skipping or stopping,
              // so it goes before the command runs.
              clearFeedback();
              void run(command);
            }}
          >
            <FlyDurations draft={shown} onChange={change} />
          </FlyTimerControls>
          <p
            className={cn('bq-reminder-feedback', message && 'bq-reminder-feedback--error')}
            role={message || ready ? 'status' : undefined}
          >
            {message || (!ready && <LoadingOrbit size="sm" label={t('正在加载提醒配置…')} />)}
          </p>
        </section>
      </div>
    </section>
  );
}
