import { Fragment, type ReactNode } from 'react';
import { joined } from './ZhLabelText';

/** Keeps the dots of a label with the parts before them, so that no line begins with one. */
export function keepDots(children: ReactNode): ReactNode {
  const label = joined(children);
  if (typeof label !== 'string') return label;
  const parts = label.split(' · ');
  const last = parts.pop();
  return (
    <>
      {parts.map((part) => (
        <Fragment key={part}>
          <span className="bq-label-part">{part} ·</span>{' '}
        </Fragment>
      ))}
      {last}
    </>
  );
}
