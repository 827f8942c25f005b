/*
 * Turns the phase and the paused flag into the buttons that make sense now. The main button does
 * one of three things: it starts a stopped cycle, pauses a going one and resumes a paused one.
 * Skip and stop exist only while there is a cycle. One fieldset holds the buttons and the
 * durations, so disabled locks them together.
 */
import { Pause, Play, SkipForward, Square } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { ReminderCommand } from '../../../shared/channels';
import { Button } from '../../app/kit';
import type { FlyReminder } from '../status/useFlyReminder';
import './FlyTimerControls.css';

interface Props {
  readonly status: Pick<FlyReminder['status'], 'phase' | 'paused'>;
  /**
   * Gets pause, resume, skip or stop from here, never start.
   */
  readonly run: (command: ReminderCommand) => void;
  readonly disabled: boolean;
  /**
   * Apart from run because a start has to take the draft's settings with it, which this component
   * doesn't know.
   */
  readonly onStart: () => void;
  /** The durations. */
  readonly children: ReactNode;
}

/** Starts the cycle of work and breaks, and leads it. */
export function FlyTimerControls({ status: { phase, paused }, run, disabled, onStart, children }: Props) {
  const { t } = useTranslation();
  // True while paused as well: the cycle still exists and can be skipped or stopped.
  const isRunning = phase !== 'stopped';
  // Decides icon and label; the click handler must stay in step with it.
  const isGoing = isRunning && !paused;
  return (
    <fieldset className="bq-timer-controls" disabled={disabled}>
      {children}
      <div className="bq-timer-buttons">
        <Button
          icon={isGoing ? <Pause fill="currentColor" strokeWidth={0} /> : <Play fill="currentColor" strokeWidth={0} />}
          onClick={() => (isRunning ? run(paused ? 'resume' : 'pause') : onStart())}
        >
          {isGoing ? t('暂停') : t(isRunning ? '继续' : '开始专注')}
        </Button>
        {isRunning && (
          <>
            <Button variant="outline" icon={<SkipForward />} onClick={() => run('skip')}>
              {t('跳过')}
            </Button>
            <Button
              className="bq-timer-stop"
              variant="outline"
              icon={<Square />}
              aria-label={t('停止')}
              title={t('停止')}
              onClick={() => run('stop')}
            />
          </>
        )}
      </div>
      <p className="bq-timer-notes">
        <span>{t('自动循环 · 修改在下一轮生效')}</span>
        <span>{t('关闭主窗口，提醒也会照常进行')}</span>
      </p>
    </fieldset>
  );
}
