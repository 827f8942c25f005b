/*
 * Draws a round dial over a visually hidden range input, which gives it its keyboard and screen
 * reader support. Pointer positions and keys are both turned into a radius and handed to
 * `onChange`; the dial keeps no value itself, so knob and filled scale follow the `value` that
 * comes back.
 */
import { type PointerEvent, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useHeldPointer } from '../toolbar/useHeldPointer';
import { angleOf, dialPoint, radiusFromKey, radiusFromPoint, SCALE_END } from './radiusDial';
import './CornerRadiusDial.css';

const TRACK = 80;
/** Of the dial's width: there the number stands. */
const DEAD_CENTER = 0.22;

/** Degrees between two ticks. */
const TICK = 7.5;

/** The scale from its beginning; its dashes are the ticks. */
function Scale({ to }: { readonly to: number }) {
  const [start, end] = [dialPoint(-SCALE_END, TRACK), dialPoint(to, TRACK)];
  const way = to + SCALE_END;
  // The flag picks the longer arc once more than half a circle is covered.
  const arc = `A${TRACK} ${TRACK} 0 ${way > 180 ? 1 : 0} 1 ${end.x} ${end.y}`;
  // The path's length is declared in ticks, so the dashes keep their spacing however far it
  // reaches: 150 degrees count as 20 units.
  return <path d={`M${start.x} ${start.y}${arc}`} pathLength={way / TICK} />;
}

interface Props {
  readonly value: number;
  readonly max: number;
  readonly onChange: (radius: number) => void;
}

/** A slider around the number that it sets. */
export function CornerRadiusDial({ value, max, onChange }: Props) {
  const { t } = useTranslation();
  const slider = useRef<HTMLInputElement>(null);

  const turnTo = ({ currentTarget, clientX, clientY }: PointerEvent, previous?: number) => {
    const { x, y, width, height } = currentTarget.getBoundingClientRect();
    const [dx, dy] = [clientX - x - width / 2, clientY - y - height / 2];
    // Near the centre a tiny movement would swing the angle widely, so it is ignored: on a dial
    // 200 pixels wide, within 44 pixels.
    if (Math.hypot(dx, dy) >= DEAD_CENTER * width) onChange(radiusFromPoint(dx, dy, max, previous));
  };
  const hand = useHeldPointer({
    start(event) {
      slider.current?.focus();
      turnTo(event);
    },
    // Only a drag passes the previous value, which holds it at the end it came from while it
    // crosses the gap. A press may go to either end.
    move: (event) => turnTo(event, value),
    end: () => {},
  });

  const angle = angleOf(value, max);
  const knob = dialPoint(angle, TRACK);
  return (
    <div className="bq-radius-dial" {...hand}>
      <input
        ref={slider}
        type="range"
        className="bq-sr-only"
        aria-label={t('圆角大小')}
        aria-valuetext={t('{{value}} 像素', { value })}
        min={0}
        max={max}
        value={value}
        onChange={(event) => onChange(event.currentTarget.valueAsNumber)}
        onKeyDown={(event) => {
          const next = radiusFromKey(event.key, value, max);
          if (next === null) return;
          // Stops the range input from also taking its own step for the same key.
          event.preventDefault();
          onChange(next);
        }}
      />
      <svg viewBox="-2 -2 204 204" aria-hidden="true">
        <Scale to={SCALE_END} />
        {value > 0 && <Scale to={angle} />}
        <circle cx={knob.x} cy={knob.y} r="6" />
      </svg>
    </div>
  );
}
