/*
 * Keeps the last value beside the new one while the old figure rolls out, then drops it. A changed
 * prop is noticed during render, so the old and new figures appear together in one paint.
 */
import { useState } from 'react';
import { useReducedMotion } from '../../app/motion/reducedMotion';
import './AnimatedNumber.css';

const textOf = (value: number): string => (Number.isFinite(value) ? String(value) : '');

/** A figure that rolls to its next value: upwards when it grows, downwards when it falls. For the eye alone. */
export function AnimatedNumber({ value }: { readonly value: number }) {
  const isStill = useReducedMotion();
  const [roll, setRoll] = useState<{ readonly value: number; readonly left?: number; readonly turn: number }>({
    value,
    turn: 0,
  });
  // Object.is and not ===, since NaN stands for an empty field: NaN !== NaN would set state on
  // each render without end. From 45 to 46 this gives left 45 and the next turn; the new key
  // remounts the spans, which restarts their animation.
  if (!Object.is(roll.value, value)) setRoll({ value, left: roll.value, turn: roll.turn + 1 });
  const { left, turn } = roll;
  const isRolling = left !== undefined && !isStill;
  return (
    <span className="bq-rolling" aria-hidden="true" data-falling={(isRolling && value < left) || undefined}>
      {isRolling && (
        <span key={`left ${turn}`} className="bq-rolling-left" onAnimationEnd={() => setRoll({ value, turn })}>
          {textOf(left)}
        </span>
      )}
      <span key={turn} className={isRolling ? 'bq-rolling-entered' : undefined}>
        {textOf(value)}
      </span>
    </span>
  );
}
