/*
 * Renders month, day and weekday of the current time as a small ornament that screen readers skip.
 * The month is always in English, while the weekday follows the language of the app.
 */
import { useTranslation } from 'react-i18next';
import { useRouteActive } from '../../app/contexts/RouteActiveContext';
import { useNow } from '../../app/motion/useNow';
import './DateTile.css';

const MINUTE_MS = 60_000;

const formats = new Map<string, Intl.DateTimeFormat>();

/** Kept: to make one takes longer than all the rest of a tile. */
function formatOf(language: string, part: 'month' | 'weekday'): Intl.DateTimeFormat {
  // Both parts share one map, so the part belongs in the key: "month en-US" and "weekday en-US"
  // are two formats.
  const key = `${part} ${language}`;
  const format = formats.get(key) ?? new Intl.DateTimeFormat(language, { [part]: 'short' });
  formats.set(key, format);
  return format;
}

/** Today's leaf of a calendar. */
export function DateTile() {
  const { language } = useTranslation().i18n;
  const now = useNow(useRouteActive(), MINUTE_MS);
  return (
    <span className="bq-date-tile" aria-hidden="true">
      <span lang="en">{formatOf('en-US', 'month').format(now)}</span>
      <b>{now.getDate()}</b>
      <span>{formatOf(language, 'weekday').format(now)}</span>
    </span>
  );
}
