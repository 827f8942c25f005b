import { useTranslation } from 'react-i18next';
import { isCalendar } from '../../../shared/clockTypes';
import { useNow } from '../../app/motion/useNow';

const MINUTE_MS = 60_000;

interface Props {
  readonly clockType: string | null | undefined;
  /** Null for the computer's. */
  readonly timeZone: string | null;
}

/** What the clock's picture shows, for a screen reader. */
export function SpokenTime({ clockType, timeZone }: Props) {
  const { language } = useTranslation().i18n;
  const now = useNow(true, MINUTE_MS);
  const options: Intl.DateTimeFormatOptions = isCalendar(clockType)
    ? { dateStyle: 'full' }
    : { timeStyle: 'short', timeZone: timeZone ?? undefined };
  return (
    <time className="bq-sr-only" dateTime={now.toISOString()}>
      {now.toLocaleString(language, options)}
    </time>
  );
}
