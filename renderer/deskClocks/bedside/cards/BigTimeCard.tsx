/*
 * Draws the big time card as plain React elements, without a plugin. It takes the time from useNow
 * with a step of one minute and formats it in the user's language. The world of the clock chooses
 * between two contents: time and caption, or weekday and day. The same choice goes through textOf
 * to CardFrame, so the room kept for the text matches what is written in it.
 */
import { useTranslation } from 'react-i18next';
import { formatWorldNo } from '../../../app/kit';
import { TabularDigits } from '../../../app/kit/TabularDigits';
import { useNow } from '../../../app/motion/useNow';
import type { DisplayWorld } from '../../worlds/displayWorld';
import { formatBedsideDate, formatBedsideTime, meridiemOf } from './bedsideTime';
import { CardFrame } from './CardFrame';
import { bigTimeCard, textOf } from './sideCard';
import './BigTimeCard.css';

interface Props {
  readonly world: DisplayWorld | null;
  readonly hour12: boolean;
  readonly scale: number;
}

const MINUTE_MS = 60_000;

/** The time in large digits, or the date beside a clock that shows digits itself. */
export function BigTimeCard({ world, hour12, scale }: Props) {
  const { t, i18n } = useTranslation();
  const now = useNow(true, MINUTE_MS);
  const { weekday, day } = formatBedsideDate(now, i18n.language);
  // The digits carry no AM or PM, so with hour12 the caption adds it. In the last line the Set
  // merges a title and an English name that are the same, the filter drops empty ones, and a null
  // number leaves out the NO. part.
  return (
    <CardFrame text={textOf(bigTimeCard, world?.ownDigits ?? false)} scale={scale}>
      <div className="bq-big-time">
        <p className="bq-big-time-small">
          {now.toLocaleDateString('en', { weekday: 'long' })}
          <span className="bq-big-time-slash">/</span>
          {day}
        </p>
        {world?.ownDigits ? (
          <>
            <p className="bq-big-time-date">
              {weekday}
              <br />
              {day}
            </p>
            <p className="bq-big-time-caption">{t('钟面自带时间 · 这里显示日期')}</p>
          </>
        ) : (
          <>
            <p className="bq-big-time-digits">
              <TabularDigits text={formatBedsideTime(now, hour12)} />
            </p>
            <p className="bq-big-time-caption">{[weekday, day, ...(hour12 ? [meridiemOf(now)] : [])].join(' · ')}</p>
          </>
        )}
        {world && (
          <p className="bq-big-time-small bq-big-time-world">
            {world.worldNo !== null && `NO.${formatWorldNo(world.worldNo)} / `}
            {[...new Set([world.title, world.nameEn])].filter(Boolean).join(' · ')}
          </p>
        )}
      </div>
    </CardFrame>
  );
}
