import { cn } from './cn';
import { knurl } from './knurl';
import './Crown.css';

interface Props {
  /** Edge in px. */
  readonly size?: number;
  readonly className?: string;
}

const KNURL = knurl(26, 45);

/** The knurled crown of a watch, turning while something is on its way. */
export function Crown({ size = 28, className }: Props) {
  return (
    <svg
      className={cn('bq-crown', className)}
      width={size}
      height={size}
      viewBox="-50 -50 100 100"
      aria-hidden="true"
      focusable="false"
    >
      <path className="bq-crown-body" d={KNURL} />
      <circle className="bq-crown-groove" r="34" />
      <circle className="bq-crown-dot" cy="-19" r="8" />
    </svg>
  );
}
