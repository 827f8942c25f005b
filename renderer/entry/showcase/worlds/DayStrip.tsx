/*
 * Shows the time of day and lets it be dragged, picked from marked moments, paused or handed back
 * to the present. The chosen time lives in the bench as seconds since midnight, with null for the
 * running time. Each control only sends a partial change upwards; the new value returns through
 * the props.
 */
import { Pause, Play } from 'lucide-react';
import { MonoLabel } from '../../../app/kit';
import { TabularDigits } from '../../../app/kit/TabularDigits';
import { useNow } from '../../../app/motion/useNow';
import { zoneWallTime } from '../../../codeClock/format';
import type { BenchProps } from './bench';

/**
 * Seconds since midnight: 10:08:36 is 36000 + 480 + 36 = 36516.
 */
const at = (hour: number, minute: number, second = 0): number => hour * 3600 + minute * 60 + second;

/**
 * 86399, the slider's maximum and also the divisor for the moment buttons. 13:00 is 46800, so its
 * button sits about 54.2% along the strip.
 */
const LAST_SECOND = at(23, 59, 59);

/** Where clocks show their best side, and where they show their worst. */
const MOMENTS = [at(0, 0), at(7, 30), at(10, 8, 36), at(13, 0), at(20, 15), at(23, 11, 11)];

/**
 * Rounds down before padding, so callers may pass fractions: 8.6 becomes "08".
 */
const twoDigits = (value: number): string => String(Math.floor(value)).padStart(2, '0');
/**
 * For 36516 the parts are 10.14 and 608.6 % 60 = 8.6, which gives "10:08".
 */
const hoursOf = (time: number): string => [time / 3600, (time / 60) % 60].map(twoDigits).join(':');

interface Props extends BenchProps {
  /** Calendars show the day that it is. */
  readonly isFixed: boolean;
}

/** The whole day to drag the clocks through. */
export function DayStrip({ bench, onChange, isFixed }: Props) {
  const { timeZone, isPaused } = bench;
  // A fixed strip ignores the chosen time without clearing it, so it applies again once a world
  // that is not fixed is shown.
  const time = isFixed ? null : bench.time;
  // The flag is true only while no time is chosen, since a chosen time does not depend on the
  // present.
  const now = zoneWallTime(useNow(time === null), timeZone ?? undefined);
  // Midnight is 0 and a valid choice, so only null may fall through to the present.
  const shown = time ?? at(now.getHours(), now.getMinutes(), now.getSeconds());
  return (
    <section className="bq-day" aria-label="Time">
      <button
        type="button"
        className="bq-day-pause"
        aria-label="Pause"
        aria-pressed={isPaused}
        onClick={() => onChange({ isPaused: !isPaused })}
      >
        {isPaused ? <Play size={20} /> : <Pause size={20} />}
      </button>
      <div className="bq-day-time">
        <TabularDigits text={`${hoursOf(shown)}:${twoDigits(shown % 60)}`} />
      </div>
      <div className="bq-day-strip">
        <input
          type="range"
          aria-label="Time of day"
          aria-valuetext={hoursOf(shown)}
          min={0}
          max={LAST_SECOND}
          value={shown}
          disabled={isFixed}
          onChange={({ target }) => onChange({ time: target.valueAsNumber })}
        />
        <div className="bq-day-moments">
          {MOMENTS.map((moment) => (
            <button
              key={moment}
              type="button"
              className="bq-day-moment"
              disabled={isFixed}
              style={{ left: `${(moment / LAST_SECOND) * 100}%` }}
              onClick={() => onChange({ time: moment })}
            >
              <MonoLabel>{hoursOf(moment)}</MonoLabel>
            </button>
          ))}
        </div>
      </div>
      <button
        type="button"
        className="bq-day-now"
        aria-pressed={time === null}
        onClick={() => onChange({ time: null })}
      >
        <MonoLabel>Now</MonoLabel>
      </button>
    </section>
  );
}
