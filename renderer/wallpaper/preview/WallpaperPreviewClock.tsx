/*
 * Draws an analogue clock in a view box of 100 by 100 around the centre 50, 50. The current time
 * is turned into three angles, and each angle with its length gives the outer end of a hand.
 */
import { useRouteActive } from '../../app/contexts/RouteActiveContext';
import { useNow } from '../../app/motion/useNow';

const TICKS = Array.from({ length: 12 }, (_, hour) => hour);

interface Hand {
  readonly name: 'hour' | 'minute' | 'second';
  /** Clockwise from twelve, in degrees. */
  readonly angle: number;
  /**
   * In units of the view box, where the face has a radius of 46. Sine goes to x, and cosine is
   * taken from y because y grows downwards: 22 at 90 degrees ends at 72, 50.
   */
  readonly length: number;
}

/**
 * Seconds move the minute hand and minutes the hour hand, so neither jumps from mark to mark. At
 * 15:30:00 the hour hand stands at 30 * (3 + 0.5) = 105 degrees and the minute hand at 180.
 */
function handsAt(now: Date): readonly Hand[] {
  const seconds = now.getSeconds();
  const minutes = now.getMinutes() + seconds / 60;
  return [
    { name: 'hour', angle: 30 * ((now.getHours() % 12) + minutes / 60), length: 22 },
    { name: 'minute', angle: 6 * minutes, length: 32 },
    { name: 'second', angle: 6 * seconds, length: 36 },
  ];
}

/** Shows how a clock looks in front of a background. */
export function WallpaperPreviewClock() {
  const now = useNow(useRouteActive());
  return (
    <svg className="bq-preview-clock" viewBox="0 0 100 100" aria-hidden="true" focusable="false">
      <circle className="bq-preview-clock-face" cx="50" cy="50" r="46" />
      {TICKS.map((hour) => (
        <line
          key={hour}
          className="bq-preview-clock-tick"
          x1="50"
          y1="9"
          x2="50"
          y2={hour % 3 === 0 ? 16 : 13}
          strokeWidth={hour % 3 === 0 ? 2.4 : 1.4}
          transform={`rotate(${30 * hour} 50 50)`}
        />
      ))}
      {handsAt(now).map(({ name, angle, length }) => (
        <line
          key={name}
          className={`bq-preview-clock-${name}`}
          x1="50"
          y1="50"
          x2={50 + length * Math.sin((angle * Math.PI) / 180)}
          y2={50 - length * Math.cos((angle * Math.PI) / 180)}
        />
      ))}
      <circle className="bq-preview-clock-pin" cx="50" cy="50" r="2.6" />
    </svg>
  );
}
