/*
 * Shows the time in one city and how far that is from home, with buttons to apply it, to search
 * and to go back. It keeps no state of its own: the texts follow from `city`, `local` and `now`,
 * so the time moves on only when the parent passes a new `now`.
 */
import { RotateCcw, Search } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { TabularDigits } from '../../app/kit/TabularDigits';
import type { CityEntry } from './cityList';
import { diffText, utc } from './zoneTexts';
import { dayShift, localTime } from './zoneTime';
import './TimeZonePill.css';

interface Props {
  readonly city: CityEntry;
  /** The computer's own. */
  readonly local: CityEntry;
  readonly now: number;
  readonly desk: boolean;
  /** It has been chosen. */
  readonly flash: boolean;
  readonly apply: () => void;
  readonly search: () => void;
  /** Back to the computer's zone; none for a clock that is there. */
  readonly reset?: () => void;
}

/** What time it is in the city under the hand. */
export function TimeZonePill({ city, local, now, desk, flash, apply, search, reset }: Props) {
  const { t } = useTranslation();
  // Falsy where there is no shift to name; then no word stands before the time.
  const shift = dayShift(city.zone, local.zone, now);
  // The system's entry gets words, not a number: another city with the same offset also differs by
  // 0, yet doesn't follow the system.
  const difference = city.system ? t('跟随系统') : diffText(city.offset - local.offset, t);
  const place = city.system ? t('本地时间') : utc(city.offset);
  const detail = desk ? difference : `${difference} · ${place}`;
  // Also goes into the description, because the button's aria-label replaces its content for a
  // screen reader and doesn't contain the time.
  const time = localTime(city.zone, now);
  return (
    <>
      <button
        type="button"
        className="bq-zone-time"
        data-flash={flash}
        title={t('应用')}
        aria-label={`${t('应用')} · ${city.name} · ${detail}`}
        aria-description={shift ? `${t(shift)} ${time}` : time}
        onClick={apply}
      >
        <b>
          {shift && <em>{t(shift)} </em>}
          <TabularDigits text={time} />
        </b>
        <span>{detail}</span>
      </button>
      <div className="bq-zone-actions">
        <button type="button" title={t('其他时区')} onClick={search}>
          <Search size={14} />
          {t('其他时区')}
          <kbd>/</kbd>
        </button>
        {reset && (
          <button type="button" title={t('恢复系统时区')} aria-label={t('恢复系统时区')} onClick={reset}>
            <RotateCcw size={14} />
          </button>
        )}
      </div>
    </>
  );
}
