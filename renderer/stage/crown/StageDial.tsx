import type { CSSProperties, RefObject } from 'react';
import { MonoLabel } from '../../app/kit';
import './StageDial.css';

const TICKS = Array.from({ length: 60 }, (_, index) => index);

interface Props {
  /** Middle in stage units. */
  readonly cx: number;
  readonly cy: number;
  /** The ticks, which turn while the crown is wound: a drawing of their own, so that no turn paints them again. */
  readonly ticksRef: RefObject<SVGSVGElement | null>;
}

/** The dial that today's world comes from, over the sun that rises behind the crown. */
export function StageDial({ cx, cy, ticksRef }: Props) {
  const middle: CSSProperties = { left: cx, top: cy };
  return (
    <>
      <i className="bq-st-sun" style={{ left: cx - 500 }} />
      <div className="bq-st-dial" style={middle}>
        <svg
          ref={ticksRef}
          className="bq-st-dial__ticks"
          viewBox="-280 -280 560 560"
          aria-hidden="true"
          focusable="false"
        >
          {TICKS.map((tick) => {
            const isLong = tick % 5 === 0;
            return (
              <rect
                key={tick}
                className={isLong ? 'bq-st-dial__five' : undefined}
                x={isLong ? -2.5 : -1.2}
                y="-262"
                width={isLong ? 5 : 2.4}
                height={isLong ? 24 : 11}
                rx="1"
                transform={`rotate(${6 * tick + 3})`}
              />
            );
          })}
        </svg>
      </div>
      <div className="bq-st-slot" style={middle} aria-hidden="true">
        <b>?</b>
        <MonoLabel>No.???</MonoLabel>
      </div>
    </>
  );
}
