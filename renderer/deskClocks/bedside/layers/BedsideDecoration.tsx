/*
 * Draws one of three surroundings for the clock: a line with the date, large outlined digits, or a
 * ring for the seconds. Each is a component with its own useNow, so only the one on show follows
 * the time. The two texts leave out the time for a world with ownDigits.
 */
import { useTranslation } from 'react-i18next';
import { formatWorldNo } from '../../../app/kit';
import { TabularDigits } from '../../../app/kit/TabularDigits';
import { useReducedMotion } from '../../../app/motion/reducedMotion';
import { useNow } from '../../../app/motion/useNow';
import type { DisplayWorld } from '../../worlds/displayWorld';
import type { BedsideBackground } from '../bedsidePrefs';
import { formatBedsideDate, formatBedsideTime } from '../cards/bedsideTime';
import { outlineColor, worldName } from '../worldLook';
import './BedsideDecoration.css';

interface Props {
  readonly world: DisplayWorld | null;
  readonly background: BedsideBackground;
  readonly hour12: boolean;
}

/**
 * Enough for both texts, which show nothing finer than minutes.
 */
const MINUTE_MS = 60_000;

function DateLine({ world, hour12 }: Omit<Props, 'background'>) {
  const now = useNow(true, MINUTE_MS);
  const { weekday, day } = formatBedsideDate(now, useTranslation().i18n.language);
  // Without a world the time is included, as it is for one without ownDigits; otherwise only
  // weekday and day are joined.
  const parts = [...(world?.ownDigits ? [] : [formatBedsideTime(now, hour12)]), weekday, day];
  return <p className="bq-bedside-date-line">{parts.join(' · ')}</p>;
}

/** The time in digits so large that the clock stands before them. */
function OutlinedDigits({ world, hour12 }: Omit<Props, 'background'>) {
  const now = useNow(true, MINUTE_MS);
  // Month and day stand in for the time when the world has ownDigits. getMonth counts from 0, so 5
  // March reads 3/5.
  const text = world?.ownDigits ? `${now.getMonth() + 1}/${now.getDate()}` : formatBedsideTime(now, hour12);
  return (
    <>
      <p className="bq-bedside-outline" style={{ WebkitTextStrokeColor: outlineColor(world?.primaryColor ?? null) }}>
        <TabularDigits text={text} />
      </p>
      {typeof world?.worldNo === 'number' && (
        <p className="bq-bedside-mark bq-bedside-mark--number">No.{formatWorldNo(world.worldNo)}</p>
      )}
      <p className="bq-bedside-mark bq-bedside-mark--name">{worldName(world)}</p>
    </>
  );
}

/** An arc that goes round once a minute, a step each second. */
function SecondsRing() {
  const isStill = useReducedMotion();
  const now = useNow(!isStill);
  // Six degrees a second, less 90 because an SVG circle's outline begins at three o'clock: second
  // 0 gives -90, the top, and second 15 gives 0, the right. With reduced motion it rests at the
  // top. A pathLength of 60 makes the dash of 3 as long as three seconds.
  const angle = isStill ? -90 : now.getSeconds() * 6 - 90;
  return (
    <svg className="bq-bedside-ring" viewBox="0 0 350 350" fill="none" aria-hidden="true">
      <circle cx="175" cy="175" r="173" stroke="currentcolor" opacity="0.12" />
      <circle
        cx="175"
        cy="175"
        r="173"
        stroke="#ff5b1f"
        strokeWidth="2"
        pathLength="60"
        strokeDasharray="3 57"
        transform={`rotate(${angle} 175 175)`}
      />
    </svg>
  );
}

/** What stands around the clock of "l2". */
export function BedsideDecoration({ background, ...props }: Props) {
  // The ring takes no props and serves each background other than black and outline.
  if (background === 'black') return <DateLine {...props} />;
  return background === 'outline' ? <OutlinedDigits {...props} /> : <SecondsRing />;
}
