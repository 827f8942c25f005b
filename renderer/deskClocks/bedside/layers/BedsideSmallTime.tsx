/*
 * Works out whether layout and overlay call for the small time, then sets the formatted time and
 * date at a fixed spot of the stage, scaled with it.
 */
import { type CSSProperties, useContext } from 'react';
import { useTranslation } from 'react-i18next';
import { useNow } from '../../../app/motion/useNow';
import type { BedsidePrefs } from '../bedsidePrefs';
import { formatBedsideDate, formatBedsideTime } from '../cards/bedsideTime';
import { useBedsideStage } from '../useBedsideStage';
import { LayoutMotionContext } from './LayoutMotion';
import './BedsideSmallTime.css';

const MINUTE_MS = 60_000;

/** Time and date in a corner of "l3", for clocks that don't tell them plainly. */
export function BedsideSmallTime({ prefs: { layout, overlay, hour12 } }: { readonly prefs: BedsidePrefs }) {
  const isShown = layout === 'l3' && overlay === 'time';
  // The hooks run before the early return, since React needs them in the same order whether or not
  // anything is shown.
  const now = useNow(isShown, MINUTE_MS);
  const { scale, originX, originY } = useBedsideStage();
  const { entering } = useContext(LayoutMotionContext);
  const { language } = useTranslation().i18n;
  if (!isShown) return null;
  const { weekday, day } = formatBedsideDate(now, language);
  // With scale 2 and both origins 0, left is 64 and the lower edge lies 730px below the
  // container's top.
  const place = {
    '--unit': `${scale}px`,
    left: originX + 32 * scale,
    bottom: `calc(100% - ${originY + 365 * scale}px)`,
  } as CSSProperties;
  return (
    <div className="bq-bedside-small-time" data-entering={entering} style={place}>
      <time>{formatBedsideTime(now, hour12)}</time>
      <p>{[weekday, day].join(' · ')}</p>
    </div>
  );
}
