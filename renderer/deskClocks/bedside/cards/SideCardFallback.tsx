/*
 * Writes the time, or weekday and date beside a clock with digits of its own, where a plugin card
 * has failed. The texts come from bedsideTime, and CardFrame places and scales them within a fixed
 * text area. The height at which they stand follows the visible box of the clock's world.
 */
import { useTranslation } from 'react-i18next';
import { TabularDigits } from '../../../app/kit/TabularDigits';
import { useAutoFitText } from '../../../app/kit/useAutoFitText';
import { useNow } from '../../../app/motion/useNow';
import type { DisplayWorld } from '../../worlds/displayWorld';
import { clockFrame, visibleCenterY } from '../canvas';
import { worldName } from '../worldLook';
import { formatBedsideDate, formatBedsideTime } from './bedsideTime';
import { CardFrame } from './CardFrame';
import './SideCardFallback.css';

interface Props {
  readonly world: DisplayWorld | null;
  readonly hour12: boolean;
  readonly scale: number;
}

const MINUTE_MS = 60_000;
/**
 * A scale of 1 leaves the l1 square at y 30 with size 332. The card's frame starts at the top of
 * the canvas and is equally high, so a y on the canvas is also a y in the card: without a world,
 * top is 30 + 332 / 2 = 196.
 */
const CLOCK = clockFrame('l1', 'black', false, 1);
const TEXT = { left: 14, width: 352, height: 230 };

/** Time or date beside the clock, in place of a card that can't be shown. */
export function SideCardFallback({ world, hour12, scale }: Props) {
  const { t, i18n } = useTranslation();
  const now = useNow(true, MINUTE_MS);
  const { weekday, day } = formatBedsideDate(now, i18n.language);
  const hasDigits = world?.ownDigits ?? false;
  const name = t('床头模式');
  // "28 de mar." is half as long again as the card is wide.
  const date = useAutoFitText<HTMLParagraphElement>(day, hasDigits, 132, 60, 1, 1);
  // Level with what can be seen of the clock.
  const place = { top: visibleCenterY(CLOCK, world?.frame ?? null), left: TEXT.left, width: TEXT.width };
  // Beside digits the label is the name alone, since weekday and day have lines of their own;
  // otherwise it carries all three, as the figures are then the time.
  return (
    <CardFrame text={TEXT} scale={scale}>
      <div className="bq-side-card-fallback" data-digits={hasDigits} style={place}>
        <p className="bq-side-card-fallback-label">{hasDigits ? name : [weekday, day, name].join(' · ')}</p>
        {hasDigits && <p className="bq-side-card-fallback-weekday">{weekday}</p>}
        <p ref={date} className="bq-side-card-fallback-figures">
          {hasDigits ? day : <TabularDigits text={formatBedsideTime(now, hour12)} />}
        </p>
        <p className="bq-side-card-fallback-name">{worldName(world)}</p>
      </div>
    </CardFrame>
  );
}
