import type { ReactNode } from 'react';
import { joined } from './ZhLabelText';

const DOT = ' · ';

/** Keeps the dots of a label with the parts before them, so that no line begins with one. */
export function keepDots(children: ReactNode): ReactNode {
  const label = joined(children);
  if (typeof label !== 'string' || !label.includes(DOT)) return label;
  const end = label.indexOf(DOT);
  return (
    <>
      <span className="bq-label-part">{label.slice(0, end)} ·</span> {keepDots(label.slice(end + DOT.length))}
    </>
  );
}
