/*
 * Draws the crown and the ring around it, and ties the refs from `useCrown` to the wrapper, the
 * button and the ring's circle. While the crown turns, the hook writes the transform and the dash
 * straight to these elements. A new render leaves both alone, since the dash given here is the
 * same constant each time and the button gets no style.
 */
import type { CSSProperties } from 'react';
import { useTranslation } from 'react-i18next';
import { knurl } from '../../app/kit/knurl';
import { RING_LENGTH, RING_RADIUS } from './crownRing';
import type { CrownParts } from './useCrown';
import './CrownButton.css';

/**
 * Made once for the module: no prop goes into it, and the viewBox scales it to any size.
 */
const RIM = knurl(44, 46.6);

interface Props extends CrownParts {
  /** Middle in stage units. */
  readonly x: number;
  readonly y: number;
  readonly size?: number;
}

/** The crown that draws today's world; `useCrown` turns it. */
export function CrownButton({ x, y, size = 120, wrapRef, buttonRef, ringRef }: Props) {
  const { t } = useTranslation();
  // Turns the middle into a corner: at x 400 and size 120, left is 340. The style sheet gets the
  // size through `--cs`.
  const place: CSSProperties & { '--cs': string } = { left: x - size / 2, top: y - size / 2, '--cs': `${size}px` };
  return (
    <div ref={wrapRef} className="bq-st-crw bq-no-drag" style={place}>
      <i className="bq-st-crw__track" />
      <svg className="bq-st-crw__ring" viewBox="0 0 100 100" aria-hidden="true" focusable="false">
        <circle
          ref={ringRef}
          cx="50"
          cy="50"
          r={RING_RADIUS}
          strokeWidth="3.2"
          strokeDasharray={`0 ${RING_LENGTH.toFixed(1)}`}
        />
      </svg>
      <button ref={buttonRef} type="button" className="bq-st-crown" aria-label={t('拧一下表冠，换一个小世界')}>
        <svg viewBox="-50 -50 100 100" aria-hidden="true" focusable="false">
          <path className="bq-st-crown__rim" d={RIM} />
          <circle className="bq-st-crown__flutes" r="43.4" />
          <circle className="bq-st-crown__edge" r="39.4" />
          <circle className="bq-st-crown__cap" r="37.6" />
          <circle className="bq-st-crown__groove" r="29" />
          <circle className="bq-st-crown__dot" cy="-20" r="5.6" />
        </svg>
      </button>
      <i className="bq-st-crw__light" />
    </div>
  );
}
