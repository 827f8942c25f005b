/*
 * Draws a reminder status as a clock, a ring, a line of state and a line of detail. While the
 * cycle is stopped the clock shows the work minutes of the draft, so it follows what is being
 * typed; once it runs, the figures come from the status alone.
 */
import { useTranslation } from 'react-i18next';
import type { FlySettings } from '../../../shared/channels';
import { FLY_MAX_WORK_MINUTES } from '../../../shared/restReminder/flySettings';
import { MonoLabel } from '../../app/kit';
import { TabularDigits } from '../../app/kit/TabularDigits';
import { flyPopulation } from '../fish/flyPopulation';
import type { FlyReminder } from '../status/useFlyReminder';
import { formatFlyTime } from './formatFlyTime';
import './FlyStatusRing.css';

type Status = FlyReminder['status'];

interface Props {
  readonly status: Status;
  /** What the next start would use. */
  readonly preview: Pick<FlySettings, 'workMinutes'>;
}

const MINUTE_MS = 60_000;

/**
 * A stopped cycle has no time left to show, so the draft's minutes stand in, clamped to what can
 * be set: 300 shows as 240:00 and 0 as 01:00. An empty field is NaN, which min and max would pass
 * on, so the status's own settings take over.
 */
function shownMs({ phase, remainingMs, settings }: Status, { workMinutes }: Props['preview']): number {
  if (phase !== 'stopped') return remainingMs;
  const minutes = Number.isFinite(workMinutes) ? workMinutes : settings.workMinutes;
  return Math.min(FLY_MAX_WORK_MINUTES, Math.max(1, minutes)) * MINUTE_MS;
}

/**
 * From 0 to 1. With 15 of 45 minutes left it is a third, which shifts the dash by 66.7 of a path
 * length of 100. A duration of 0 is replaced by 1 to avoid dividing by zero.
 */
const remainingShare = ({ phase, remainingMs, phaseDurationMs }: Status): number =>
  phase === 'stopped' ? 1 : Math.min(1, Math.max(0, remainingMs / (phaseDurationMs || 1)));

/**
 * Returns a translation key. The order counts: away hides paused, and both hide the phase, which
 * goes on underneath.
 */
function stateText({ away, paused, phase }: Status) {
  if (away) return '离开中 · 返回后继续';
  if (paused) return '已暂停 · 让节奏慢一点';
  if (phase === 'stopped') return '准备好，就开始吧';
  return phase === 'rest' ? '休息中 · 放下鼠标和键盘' : '专注中 · 距离休息';
}

/**
 * Both bounds belong to the calmer side: 0.65 is still the middle text and 0.2 the mildest.
 */
function livelinessText(intensity: number) {
  if (intensity > 0.65) return '很闹腾';
  return intensity > 0.2 ? '有点急' : '温和活动';
}

/** The time that is left, as a figure and as a ring that closes. */
export function FlyStatusRing({ status, preview }: Props) {
  const { t } = useTranslation();
  const { phase, paused, away, activeMs, intensity, visible, settings } = status;
  const isResting = phase === 'rest';
  const isMoving = phase !== 'stopped' && !paused && !away;
  // Taken from the status and not from the draft, so choosing another look doesn't change what is
  // said of the current cycle.
  const isFish = settings.mode !== 'miner';
  return (
    <div className="bq-reminder-clock" data-phase={phase}>
      <div className="bq-reminder-ring">
        <svg viewBox="0 0 360 360" aria-hidden="true">
          <circle className="bq-reminder-track" cx="180" cy="180" r="164" />
          <circle
            className="bq-reminder-arc"
            cx="180"
            cy="180"
            r="164"
            pathLength="100"
            style={{ strokeDashoffset: 100 * (1 - remainingShare(status)) }}
          />
        </svg>
        <MonoLabel className="bq-reminder-eyebrow">{t(isResting ? 'TAKE A BREAK' : 'TIME TO FOCUS')}</MonoLabel>
        <span
          className="bq-reminder-time bq-number"
          role="timer"
          aria-label={t(isResting ? '休息剩余时间' : '工作剩余时间')}
        >
          <TabularDigits text={formatFlyTime(shownMs(status, preview))} />
        </span>
        <span className="bq-reminder-state" role="status">
          <i data-moving={isMoving || undefined} />
          {t(stateText(status))}
        </span>
      </div>
      <p className="bq-reminder-detail">
        {isResting && isFish
          ? `${t('本轮累计操作 {{time}}', { time: formatFlyTime(activeMs) })} · ${t(livelinessText(intensity))}`
          : t('专注一件事，把休息交给我们。')}
        {/* Behind a whole sentence there is no dot. */}
        {visible && isFish && (isResting ? ' · ' : ' ') + t('当前 {{count}} 只', { count: flyPopulation(status) })}
      </p>
    </div>
  );
}
