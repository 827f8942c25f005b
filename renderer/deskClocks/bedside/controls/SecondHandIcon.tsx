/*
 * Draws a little clock or stopwatch and turns its hand on each animation frame, to the angle that
 * calculateSecondHandRotation gives for the present time. The angle is written straight to the SVG
 * path through a ref, so the frames cause no React renders.
 */
import { useEffect, useRef } from 'react';
import type { SecondHandMovement } from '../../../codeClock/format';
import { calculateSecondHandRotation } from '../../../codeClock/secondHandMovement';

interface Props {
  readonly movement: SecondHandMovement;
  readonly small?: boolean;
  readonly running?: boolean;
}

const StopWatch = () => (
  <>
    <circle cx="12" cy="13.5" r="8.5" strokeWidth="1.8" />
    <path d="M12 5V2.6M9.8 2.6h4.4M18.6 6.4l1.4-1.4" strokeWidth="1.8" />
  </>
);

/**
 * Twelve marks, 30 degrees apart; those at 0, 90, 180 and 270 are twice as thick as the others.
 */
const Dial = () => (
  <>
    <circle cx="12" cy="12" r="11" strokeWidth="0.8" opacity="0.3" />
    {Array.from({ length: 12 }, (_, hour) => hour * 30).map((angle) => (
      <path
        key={angle}
        d="M12 2.6v1.6"
        strokeWidth={angle % 90 === 0 ? 1.4 : 0.7}
        transform={`rotate(${angle} 12 12)`}
      />
    ))}
    <circle cx="12" cy="12" r="1.2" fill="currentcolor" stroke="none" />
  </>
);

/** A hand that moves as the movement would move it. */
export function SecondHandIcon({ movement, small = false, running = true }: Props) {
  const hand = useRef<SVGPathElement>(null);
  useEffect(() => {
    // Without a loop the hand stays at the angle it had last, or upright if it has never turned.
    if (!running) return;
    let frame = 0;
    const turn = () => {
      hand.current?.setAttribute('transform', `rotate(${calculateSecondHandRotation(new Date(), movement)} 12 12)`);
      frame = requestAnimationFrame(turn);
    };
    // Sets the first angle at once and starts the loop, in which each turn asks for the next.
    turn();
    // frame holds the latest request, so cancelling it ends the loop on unmount, and before
    // another movement starts its own.
    return () => cancelAnimationFrame(frame);
  }, [movement, running]);
  // The stopwatch is centred on y 13.5, so its hand turns about 12, 12 inside a group that is
  // moved down by 1.5.
  const size = small ? 22 : 40;
  return (
    <svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      fill="none"
      stroke="currentcolor"
      strokeLinecap="round"
      aria-hidden="true"
    >
      {small ? <StopWatch /> : <Dial />}
      <g transform={small ? 'translate(0 1.5)' : undefined}>
        <path ref={hand} d={small ? 'M12 12V6.8' : 'M12 13.6V4.6'} stroke="#ff5b1f" strokeWidth={small ? 1.8 : 1.1} />
      </g>
    </svg>
  );
}
